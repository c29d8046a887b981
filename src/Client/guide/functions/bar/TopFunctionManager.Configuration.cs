using System.Xml;

namespace Client;

public partial class TopFunctionManager
{
    readonly Dictionary<int, ButtonData> m_buttonDict = [];

    /// <summary>The own player's level from which the switch of the activity groups shows.</summary>
    public int showActBtnsControlLevel;

    /// <summary>Of two buttons with one id the later one stays.</summary>
    public void onLoadConfig(XmlElement element)
    {
        showActBtnsControlLevel = element.IntOrZero("showActBtnsControlLevel");
        m_buttonDict.Clear();
        foreach (var child in element.Elements())
        {
            var button = new ButtonData(child);
            if (m_buttonDict.ContainsKey(button.id)) Util.LogError($"GameButton 按钮配置错误 id:{button.id} 重复!!!!!");
            m_buttonDict[button.id] = button;
        }
    }

    public void serializeButtonDataConfig(BinaryWriter bw) => ButtonFields(new(bw));
    public void unSerializeButtonDataConfig(BinaryReader br) => ButtonFields(new(br));

    void ButtonFields(StreamFields s)
    {
        s.Map(m_buttonDict, (ref id) => s.Field(ref id));
        s.Field(ref showActBtnsControlLevel);
    }

    public ButtonData? getButtonData(int id) => m_buttonDict.GetValueOrDefault(id);
}
