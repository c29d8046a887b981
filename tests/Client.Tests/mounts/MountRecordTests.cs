/*
 * Fills mount ranks and dyes from short documents, writes them to a stream in memory, rewinds it
 * and reads a copy back. No client is launched. In both tests the stream's position must equal its
 * length at the end, which proves that reading takes exactly the bytes that writing made.
 */
using System.Xml.Linq;
using Engine;
using Xunit;

namespace Client.Tests;

public class MountRecordTests
{
    /// <summary>
    /// The same two bundles give "first" through loadXML and "last" through loadXMLFromXElement. An
    /// empty horseId and the missing skillNum and maxLevel all become 0.
    /// </summary>
    [Fact]
    public void A_rank_takes_the_first_model_of_one_kind_of_document_and_the_last_of_the_other()
    {
        const string Text = """<rank id="3" horseId="" nick="Stag" name="Old stag" starNum="5"><assBundle path="a" assetName="first"/><assBundle path="b" assetName="last"/></rank>""";
        HorseRankVo first = new(), last = new(), copy = new();
        first.loadXML(ConfigXml.Parse(Text));
        last.loadXMLFromXElement(XElement.Parse(Text.Replace("horseId=\"\"", "")));
        var stream = new MemoryStream();
        last.serialize(new(stream));
        stream.Position = 0;
        copy.unSerialize(new(stream));
        Assert.Equal((3, 0, "Stag", 0, 5, 0, "first"), (first.id, first.horseId, first.nick, first.skillNum, first.starNum, first.maxLevel, first.pathVo.assetName));
        Assert.Equal((3, "Old stag", 5, "b", "last", stream.Length), (copy.id, copy.name, copy.starNum, copy.pathVo.assBundlePath, copy.pathVo.assetName, stream.Position));
    }

    /// <summary>
    /// Entries that aren't numbers become 0 and keep their place: "12;none;5" gives 12, 0, 5, and a
    /// needPropId of "x" gives 0. "a,b" is split, so index 1 is "b".
    /// </summary>
    [Fact]
    public void Dyes_come_back_from_the_stream_as_the_document_has_them()
    {
        var dye = new DyeConfigVo(ConfigXml.Parse(
            """<dye id="1" type="1" huanhuaId="7" defaultColor="4fc3b0"><element id="2" name="Rose" color="ff0000" model="12;none;5" needPropId="x" propertyIds="a,b"/></dye>"""));
        var stream = new MemoryStream();
        dye.serialize(new(stream));
        stream.Position = 0;
        var rose = new DyeConfigVo(new BinaryReader(stream)).getElement(0)!;
        Assert.Equal([12, 0, 5], rose.models!);
        Assert.Equal((7, "Rose", Color.Red, 0u, "b", stream.Length), (rose.huanhuaId, rose.name, rose.color, rose.needPropId, rose.propertyIds[1], stream.Position));
    }
}
