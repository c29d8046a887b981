/*
 * Holds agreement documents as a type with a list of files, each file with a set of ids. Both
 * classes fill themselves from XML in LoadXmlConfig and pass the same values to a record stream in
 * Fields, whose order is part of the stored format.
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

        public void LoadXmlConfig(XmlElement xml)
        {
            type = xml.Int("type");
            // Loading again replaces the files instead of adding to them.
            protocolFileList.Clear();
            foreach (var child in xml.Children("protocolFile"))
            {
                var file = new ProtocolFileInfo();
                file.LoadXmlConfig(child);
                protocolFileList.Add(file);
            }
        }

        public void Fields(StreamFields s)
        {
            s.Field(ref type);
            s.All(protocolFileList);
        }
    }

    public sealed class ProtocolFileInfo : IStreamRecord
    {
        public string fileName = "";
        public readonly HashSet<uint> IdSet = [];

        public void LoadXmlConfig(XmlElement xml)
        {
            fileName = xml.GetAttribute("fileName");
            IdSet.Clear();
            // Ids are separated by semicolons, and duplicates fall together: "3;7;7" leaves 3 and
            // 7.
            IdSet.AddUInts(xml.GetAttribute("Id"), ';');
        }

        public void Fields(StreamFields s)
        {
            s.Field(ref fileName);
            s.All(IdSet, (ref id) => s.Field(ref id));
        }
    }
}
