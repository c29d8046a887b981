/*
 * Exercises SubPackageRecord, which notes at what player level a bundle is first needed and sorts
 * bundles into packages by level range. Ranges are parsed first, then files are pushed with their
 * level, and the result is saved, reloaded and grouped. The second test goes through real loading:
 * BeginRecord turns on EngineConfig.recordAbLoad, a resource is loaded, and endRecord turns it off
 * and leaves the record on disk for Propose. SubPackageRecord is called statically, so the steps
 * build on each other.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class PackageRecordTests : GameTest
{
    static bool Push(string path, uint level) => SubPackageRecord.pushItem(path, level, 1, "me", true);

    [Fact]
    public void The_lowest_level_counts_and_decides_about_the_package()
    {
        // A range's place is its package id: the empty second slot keeps 21-30 at id 3, and the
        // unreadable x-y is dropped.
        SubPackageRecord.getPackageAttribute("1-10;;21-30;x-y;");
        // True means that the record changed: 12 is new, 8 is lower, 15 is higher and ignored.
        Assert.Equal([true, true, false], new uint[] { 12, 8, 15 }.Select(level => Push("a.ab", level)));
        Push("b.ab", 25);
        SubPackageRecord.SaveToRecordXml();
        // Pushed after saving, so loading the saved record has to drop it again.
        Push("c.ab", 1);
        SubPackageRecord.loadFromRecordXml();
        Assert.Equal("1-10;;21-30;", SubPackageRecord.savePackageAttribute());
        // Level 99 lies in no range and falls back to package 1.
        Assert.Equal((1u, 3u, 1u), (SubPackageRecord.getSubPackageIdByLevel(5), SubPackageRecord.getSubPackageIdByLevel(21), SubPackageRecord.getSubPackageIdByLevel(99)));
        var packages = SubPackageRecord.subPackageItems(null);
        Assert.Equal([("a.ab", 8u)], packages[1].Select(b => (b.Key, b.Value)));
        Assert.Equal([("b.ab", 25u)], packages[3].Select(b => (b.Key, b.Value)));
        SubPackageRecord.savetoResourcePackageAutoXml(packages);
        Assert.Contains("""<package id="3" level="21-30">""", File.ReadAllText(SubPackageRecord.getResourcePackageAutoXmlPath()));
        Assert.Equal(2, Complaints.Count);
    }

    [Fact]
    public void Recording_hears_what_is_loaded_and_saves_it_at_the_end()
    {
        AppConst.CollectResOnlyInGame = false;
        SubPackageManager.getInstance().registerAb(1, "assets@resources@stream@json.ab", 1, true);
        foreach (var (package, level) in new (byte, ushort)[] { (1, 1), (2, 30) })
            DownloadManager.getInstance().serverVersionFile.updateItem(new GameVersionFileItem { filename = $"{package}.ab", packageId = package, level = level });
        Assert.False(SubPackageRecord.Propose());
        SubPackageRecord.BeginRecord();
        AssetGameObjectProxy.Create().LoadRes("stream/json/a", GameAssetType.GameAsset_Stream, null, "", false, true);
        Assert.True(EngineConfig.recordAbLoad);
        SubPackageRecord.endRecord();
        Assert.False(EngineConfig.recordAbLoad);
        Assert.Contains("assets@resources@stream@json.ab", File.ReadAllText(SubPackageRecord.getPackRecordXml()));
        Assert.True(SubPackageRecord.Propose());
        // The range starts at 30, the level of the entry in package 2, and the element is empty
        // because nothing recorded belongs there.
        Assert.Contains("""<package id="2" level="30-999" />""", File.ReadAllText(SubPackageRecord.getResourcePackageAutoXmlPath()));
    }
}
