namespace Client;

/// <summary>Fills the text beside it from the text table when it is created; a text of its own goes first.</summary>
public sealed class MultiLanguageComp : Component
{
    public string overrideText = "";
    public int textid;

    public override void OnCreated()
    {
        string text = string.IsNullOrEmpty(overrideText) ? PrefabTextDatabase.getText(textid) : overrideText;
        if (text.Length > 0) GetComponent<Text>()!.Value = text;
    }
}
