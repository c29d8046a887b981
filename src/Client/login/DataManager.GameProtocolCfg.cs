/*
 * Describes which agreement file belongs to which ids. One GameProtocolCfg holds the files of a
 * type, and getProtocolFileNameByPID searches their id sets.
 */
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    /// <summary>The agreement documents of one kind, each for certain publishers.</summary>
    public sealed class GameProtocolCfg : IStreamRecord
    {
        public int type;
        public readonly List<ProtocolFileInfo> protocolFileList = [];

        public void LoadXmlConfig(XmlElement xml) => Fields(new(xml));

        public void Fields(StreamFields s)
        {
            s.Field(ref type, "type");
            s.All(protocolFileList, "protocolFile");
        }
    }

    public sealed class ProtocolFileInfo : IStreamRecord
    {
        public string fileName = "";
        public readonly HashSet<uint> IdSet = [];

        public void Fields(StreamFields s)
        {
            s.Field(ref fileName, "fileName");
            // In XML the ids are one attribute, so "12;15;12" gives the set 12 and 15.
            s.All(IdSet, (ref id) => s.Field(ref id), xml => xml.GetAttribute("Id").Split(';').Select(ConfigXml.UInt));
        }
    }
}
