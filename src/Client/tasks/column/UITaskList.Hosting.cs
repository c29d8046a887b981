namespace Client;

// In place of the tasks the column can show small windows, one below the other: "name;name-caption".
public sealed partial class UITaskList
{
    const int TabCaption = 4197;

    readonly List<(AssetGameObjectProxy Proxy, UIControllerBase Window)> hosted = [];
    Text? nameNormal, nameSelect;
    Transform? uiContent;

    void BindHosting()
    {
        nameNormal = this.Part<Text>("tabGroup/task/Text");
        nameSelect = this.Part<Text>("tabGroup/task/Text1");
        uiContent = this.Part("tableGroup/tab0/uiContent")?.Transform;
        SetActive(uiContent?.Owner, false);
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        SetActive(taskList?.Owner, data == null);
        SetActive(uiContent?.Owner, data != null);
        SetActive(this.OptionalPart("tabGroup/task/gamePromptMarkImg(Clone)"), data == null);
        SetCaption(PrefabTextDatabase.getText(TabCaption));
        ClearHosted();
        if (data == null || uiContent == null) return;
        string[] parts = data.ToString()!.Split('-');
        if (parts.Length > 1) SetCaption(parts[1]);
        float top = 0;
        foreach (string name in parts[0].Split(';'))
        {
            if (Host(name, top) is not { } window) return;
            top -= ((RectNode)window.Transform).Height;
        }
    }

    void SetCaption(string text)
    {
        nameNormal?.Value = text;
        nameSelect?.Value = text;
    }

    UIControllerBase? Host(string name, float top)
    {
        var record = UIManager.getInstance().getUiBindInfo(name);
        if (string.IsNullOrEmpty(record.uiName)) return null;
        var proxy = AssetGameObjectProxy.Create();
        proxy.LoadRes($"Prefab/UI/{record.uiName}", GameAssetType.GameAsset_Prefab);
        if (proxy.getInstObj().OrNull() is not { } made || (made.GetComponent<UIControllerBase>() ?? UIManager.AddController(made, record)) is not { } window)
        {
            proxy.destroy();
            return null;
        }
        made.Active = false;
        made.Transform.SetParent(uiContent, false);
        made.SetLayerBelow(Owner.Layer);
        made.Transform.LocalPosition = new(made.Transform.LocalPosition.X, top, 0);
        hosted.Add((proxy, window));
        if (window.isFirst)
        {
            window.Init();
            window.isFirst = false;
        }
        window.AddEventListen();
        window.Show(null);
        made.Active = true;
        return window;
    }

    void ClearHosted()
    {
        foreach (var (proxy, window) in hosted)
        {
            window.CloseUI();
            proxy.destroy();
        }
        hosted.Clear();
    }
}
