/*
 * Switches the column between its task list and hosted windows: data of null brings the list,
 * anything else the windows that it names. BindHosting has to run before onUpdate, or there is
 * nothing to add the windows to.
 */
namespace Client;

// In place of the tasks the column can show small windows, one below the other: "name;name-caption".
public sealed partial class UITaskList
{
    HostedWindows? hosted;
    Text? nameNormal, nameSelect;
    Transform? uiContent;

    void BindHosting()
    {
        nameNormal = this.Part<Text>("tabGroup/task/Text");
        nameSelect = this.Part<Text>("tabGroup/task/Text1");
        uiContent = this.Part("tableGroup/tab0/uiContent")?.Transform;
        SetActive(uiContent?.Owner, false);
        if (uiContent != null) hosted = new(uiContent);
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        SetActive(taskList?.Owner, data == null);
        SetActive(uiContent?.Owner, data != null);
        SetActive(this.OptionalPart("tabGroup/task/gamePromptMarkImg(Clone)"), data == null);
        SetCaption(TaskTexts.Tasks);
        // Runs in both cases, so windows from the last call neither stay nor pile up.
        hosted?.Clear();
        if (data == null) return;
        // "a;b-Title" hosts "a;b" under the caption "Title". Without a dash the caption set above
        // stays.
        string[] parts = data.ToString()!.Split('-');
        if (parts.Length > 1) SetCaption(parts[1]);
        hosted?.Add(parts[0]);
    }

    void SetCaption(string text)
    {
        nameNormal?.Value = text;
        nameSelect?.Value = text;
    }
}
