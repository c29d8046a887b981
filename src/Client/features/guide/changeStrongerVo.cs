/*
 * Describes one suggestion for becoming stronger, read from XML or from a binary stream whose
 * field order serialize and unSerialize share. The active conditions in bitState are runtime state
 * and are not written.
 */
using System.Xml;

namespace Client;

/// <summary>One way to become stronger, offered while one of its red-dot conditions is active.</summary>
[LuaVisible]
public sealed class changeStrongerVo
{
    public int id;
    public string name = "";
    public string[] promptName = [];
    public int priotity;
    public int funcative;
    public CommonOptVo? commonOpt;
    public string icon = "";
    public bool needReliveShow;
    public int reincarnateLevel;
    /// <summary>Which of the conditions are active.</summary>
    public BitStateUtil bitState;

    public changeStrongerVo() { }

    [LuaHidden]
    public changeStrongerVo(XmlElement xml)
    {
        id = xml.Int("id");
        name = xml.GetAttribute("name");
        priotity = xml.Int("priotity");
        // "a;b" gives two names. A missing attribute gives an array with one empty string, not an
        // empty array.
        promptName = xml.GetAttribute("promptName").Split(';');
        icon = xml.GetAttribute("icon");
        funcative = xml.IntIfPresent("funcative");
        // Presence alone counts: needReliveShow="0" also gives true.
        needReliveShow = xml.HasAttribute("needReliveShow");
        reincarnateLevel = xml.IntIfPresent("reincarnateLevel");
        // With several child elements the last one wins; with none commonOpt stays null, and
        // serialize then throws.
        foreach (var operation in xml.Elements()) commonOpt = new CommonOptVo(operation);
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        // Checked before the first write, so a refused record leaves no partial bytes. The stream
        // has no presence flag for the operation, and unSerialize reads one unconditionally.
        if (commonOpt == null) throw new InvalidDataException($"changeStronger {id} has no operation");
        bw.Write(id);
        bw.Write(name);
        bw.Write(promptName.Length);
        foreach (var prompt in promptName) bw.Write(prompt);
        bw.Write(priotity);
        bw.Write(funcative);
        commonOpt.serialize(bw);
        bw.Write(icon);
        bw.Write(needReliveShow);
        bw.Write(reincarnateLevel);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        id = br.ReadInt32();
        name = br.ReadString();
        DataSerializeUtils.unSerialize(br, out List<string> prompts);
        promptName = [.. prompts];
        priotity = br.ReadInt32();
        funcative = br.ReadInt32();
        commonOpt = new CommonOptVo();
        commonOpt.unSerialize(br);
        icon = br.ReadString();
        needReliveShow = br.ReadBoolean();
        reincarnateLevel = br.ReadInt32();
    }
}
