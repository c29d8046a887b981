/*
 * Describes displayable models and the table that finds them. A ModeBaseVo can be filled in three
 * ways: Read takes a table row, fromXML runs Fields over an element's attributes and then reads
 * its child elements, and fromXMLElement reads an XElement embedded in another record. Each model
 * owns three ModPathVo objects, which these routes fill in place and never replace. GameTblManager
 * holds the table rows under one number made of horseId and type, and looks them up by the same
 * formula.
 */
using System.Xml;
using System.Xml.Linq;

namespace Client;

/// <summary>
/// Counting starts at 1, so a ModeBaseVo whose followMode was never read holds 0, which equals
/// neither member.
/// </summary>
[LuaVisible]
public enum EFollowMode
{
    Normal_Follow = 1,
    Lock_Follow = 2,
}

/// <summary>Where one model of a <see cref="ModeBaseVo"/> lies and what it hangs on.</summary>
[LuaVisible]
public sealed class ModPathVo : IStreamRecord
{
    public string assBundlePath = "";
    public string assetName = "";
    public string attachBone = "";
    public int forbitRotation;

    [LuaHidden]
    public void fromXML(XmlElement xml) => Fields(new(xml));

    /// <summary>
    /// Assigns all four fields on each call, so a second call on the same object leaves nothing of
    /// the first. A missing attribute gives an empty string or 0, while a forbitRotation that is no
    /// integer makes the cast throw a FormatException.
    /// </summary>
    [LuaHidden]
    public void fromXMLElement(XElement xml)
    {
        assBundlePath = (string?)xml.Attribute("path") ?? "";
        assetName = (string?)xml.Attribute("assetName") ?? "";
        attachBone = (string?)xml.Attribute("attachBone") ?? "";
        forbitRotation = (int?)xml.Attribute("forbitRotation") ?? 0;
    }

    /// <summary>
    /// The fourth field passes a lambda instead of a name because its XML attribute is optional and
    /// needs a fallback. Keep the order of the calls: a source that is read in sequence hands out
    /// its values in this order.
    /// </summary>
    public void Fields(StreamFields s)
    {
        s.Field(ref assBundlePath, "path");
        s.Field(ref assetName, "assetName");
        s.Field(ref attachBone, "attachBone");
        s.Field(ref forbitRotation, xml => xml.IntOr("forbitRotation"));
    }
}

/// <summary>A displayable model that is no body: a mount, a wing, a magic weapon, an effect body.</summary>
[LuaVisible]
public sealed class ModeBaseVo : TableRow, IStreamRecord
{
    public uint modelId;
    public uint type;
    public uint horseId;
    public float offsetX;
    public float offsetY;
    public float offsetZ;
    public float meshScale;
    public float meshScaleUI;
    public float showMeshScale;
    public float huanHuaScale;
    public Vector3 rotation;
    public float floorHeight;
    public float headHeight;
    public float showX;
    public float showY;
    public ModPathVo pathVo = new();
    public ModPathVo pathVoScence = new();
    public ModPathVo pathVoShow = new();
    public string nameStr = "";
    public string name = "";
    public uint tjsxPerson;
    public int birthMacigeId;
    public float topUIX;
    public float topUIY;
    public float topUIMeshScale;
    public int modelLightId;
    public int rotateSpeed;
    public EFollowMode followMode;
    public int soundID;
    public string attachBone2 = "";

    /// <summary>
    /// Puts type first, so type 7 with horseId 12 gives "7_12". This is not the key of Mode_c_Dict,
    /// which is a number with horseId in front.
    /// </summary>
    public string getKey() => $"{type}_{horseId}";

    protected override void Read(RowFields row)
    {
        type = row.UInt(nameof(type));
        horseId = row.UInt(nameof(horseId));
        nameStr = row.Text(nameof(nameStr));
        modelLightId = row.Int(nameof(modelLightId));
        // Lengths and scales go through Hundredths here, whereas both XML routes take the
        // attribute as a plain float. The same model therefore has its numbers written differently
        // in the table and in XML.
        offsetX = row.Hundredths(nameof(offsetX));
        offsetY = row.Hundredths(nameof(offsetY));
        offsetZ = row.Hundredths(nameof(offsetZ));
        meshScale = row.Hundredths(nameof(meshScale));
        meshScaleUI = row.Hundredths(nameof(meshScaleUI));
        huanHuaScale = row.Hundredths(nameof(huanHuaScale));
        showMeshScale = row.Hundredths(nameof(showMeshScale));
        topUIMeshScale = row.Hundredths(nameof(topUIMeshScale));
        floorHeight = row.Hundredths(nameof(floorHeight));
        headHeight = row.Hundredths(nameof(headHeight));
        // The row holds all three components in one text with '-' between them.
        rotation = ConfigXml.Vector(row.Text(nameof(rotation)), '-');
        showX = row.Hundredths(nameof(showX));
        showY = row.Hundredths(nameof(showY));
        topUIX = row.Hundredths(nameof(topUIX));
        topUIY = row.Hundredths(nameof(topUIY));
        birthMacigeId = row.Int(nameof(birthMacigeId));
        // Path columns carry the dotted name of the field they fill, as literals, so renaming a
        // field does not rename its column. Only the scene path takes its attachBone from the row,
        // and only the other two take forbitRotation; what is not read keeps its value.
        pathVo.assBundlePath = row.Text("pathVo.assBundlePath");
        pathVo.assetName = row.Text("pathVo.assetName");
        pathVo.forbitRotation = row.Int("pathVo.forbitRotation");
        pathVoScence.assBundlePath = row.Text("pathVoScence.assBundlePath");
        pathVoScence.assetName = row.Text("pathVoScence.assetName");
        pathVoScence.attachBone = row.Text("pathVoScence.attachBone");
        attachBone2 = row.Text(nameof(attachBone2));
        pathVoShow.assBundlePath = row.Text("pathVoShow.assBundlePath");
        pathVoShow.assetName = row.Text("pathVoShow.assetName");
        pathVoShow.forbitRotation = row.Int("pathVoShow.forbitRotation");
        rotateSpeed = row.Int(nameof(rotateSpeed));
        // The cast does not check the number, so a value other than 1 or 2 is kept as it stands.
        followMode = (EFollowMode)row.Int(nameof(followMode));
        soundID = row.Int(nameof(soundID));
    }

    public void fromXML(XmlElement xml)
    {
        // Must run before the child elements are read. Fields also passes the three paths over
        // this outer element, and the calls below then replace those values with the ones from the
        // children.
        Fields(new(xml));
        // Need is used for the main bundle alone; the scene and show bundles may be absent, and
        // their paths then keep what Fields gave them.
        pathVo.fromXML(xml.Need("assBundle"));
        if (xml["assBundleScence"] is { } scene) pathVoScence.fromXML(scene);
        if (xml["assBundleShow"] is { } show) pathVoShow.fromXML(show);
    }

    /// <summary>For records that embed a model in a document of their own: nothing is required, and the last element of each name counts.</summary>
    [LuaHidden]
    public void fromXMLElement(XElement xml)
    {
        // Going through Value makes an empty horseId count as absent and gives 0, where casting
        // the empty attribute itself would throw.
        horseId = (uint?)Value("horseId") is { } id ? id : 0;
        offsetX = Number("offsetX");
        offsetY = Number("offsetY");
        offsetZ = Number("offsetZ");
        showX = Number("showX");
        showY = Number("showY");
        meshScale = Number("meshScale");
        meshScaleUI = Number("meshScaleUI");
        huanHuaScale = Number("huanHuaScale");
        showMeshScale = Number("showMeshScale");
        birthMacigeId = (int?)Value("birthMacigeId") ?? 0;
        modelLightId = (int?)Value("modelLightId") ?? 0;
        nameStr = (string?)xml.Attribute("name") ?? "";
        rotation = ConfigXml.VectorWithGaps((string?)xml.Attribute("rotation") ?? "", '-');
        floorHeight = Number("floorHeight");
        headHeight = Number("headHeight");
        // Each pass overwrites the whole path, which is why the last element wins. With no such
        // element the loop does nothing and the path stays as it was.
        foreach (var bundle in xml.Elements("assBundle")) pathVo.fromXMLElement(bundle);
        foreach (var bundle in xml.Elements("assBundleScence")) pathVoScence.fromXMLElement(bundle);
        foreach (var bundle in xml.Elements("assBundleShow")) pathVoShow.fromXMLElement(bundle);

        // Returns null for a missing or empty attribute, and the nullable casts above turn that
        // null into their fallback instead of failing to parse "".
        XAttribute? Value(string attribute) => xml.Attribute(attribute) is { Value.Length: > 0 } found ? found : null;
        float Number(string attribute) => (float?)Value(attribute) ?? 0;
    }

    public void Fields(StreamFields s)
    {
        // An empty or missing id gives 0 without calling the parser.
        s.Field(ref horseId, xml => xml.GetAttribute("horseId") is { Length: > 0 } id ? ConfigXml.UInt(id) : 0);
        s.Field(ref offsetX, xml => xml.FloatOr("offsetX"));
        s.Field(ref offsetY, xml => xml.FloatOr("offsetY"));
        s.Field(ref offsetZ, xml => xml.FloatOr("offsetZ"));
        s.Field(ref meshScale, xml => xml.FloatOr("meshScale"));
        s.Field(ref meshScaleUI, xml => xml.FloatOr("meshScaleUI"));
        s.Field(ref showMeshScale, xml => xml.FloatOr("showMeshScale"));
        s.Field(ref huanHuaScale, xml => xml.FloatOr("huanHuaScale"));
        s.Field(ref rotation, xml => ConfigXml.VectorWithGaps(xml.GetAttribute("rotation"), '-'));
        s.Field(ref floorHeight, xml => xml.FloatOr("floorHeight"));
        s.Field(ref headHeight, xml => xml.FloatOr("headHeight"));
        s.Field(ref showX, xml => xml.FloatOr("showX"));
        s.Field(ref showY, xml => xml.FloatOr("showY"));
        s.Field(ref nameStr, "name");
        s.Field(ref birthMacigeId, xml => xml.IntOr("birthMacigeId"));
        s.Field(ref modelLightId, xml => xml.IntOr("modelLightId"));
        s.Field(ref topUIX, xml => xml.FloatOr("topUIX"));
        s.Field(ref topUIY, xml => xml.FloatOr("topUIY"));
        s.Field(ref topUIMeshScale, xml => xml.FloatOr("topUIMeshScale"));
        s.Field(ref soundID, xml => xml.IntOr("soundID"));
        // The paths share the reader s with the fields above, so in sequence they follow soundID
        // as main, scene, show.
        pathVo.Fields(s);
        pathVoScence.Fields(s);
        pathVoShow.Fields(s);
    }
}

public sealed partial class GameTblManager
{
    /// <summary>
    /// Packs both ids into one number: horseId 12 and type 7 give 12007. Types must stay below
    /// 1000, or two rows could meet on one key, as horseId 11 with type 1007 would. The factor is a
    /// long because a uint product would overflow from horseId 4294968 on.
    /// </summary>
    readonly TblDataInfo<long, ModeBaseVo> Mode_c_Dict =
        Table<long, ModeBaseVo>(ETabType.ModeBase_c, "ModeBase_c", row => row.horseId * 1000L + row.type);

    /// <summary>
    /// Must use the same formula as the table's key selector. Note the order of the arguments: type
    /// comes first although id is the leading part of the key.
    /// </summary>
    public ModeBaseVo? getModeBaseVoByTypeAndId(int type, int id) => Mode_c_Dict.getValue(id * 1000L + type);
}
