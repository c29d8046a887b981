/*
 * Stacks windows below each other inside one parent. Add loads each bound window through Host,
 * shows it at the present offset and then moves the offset down by its height. Clear closes them
 * all and starts again at the top.
 */
namespace Client;

/// <summary>Small windows below each other, inside another one.</summary>
public sealed class HostedWindows(Transform parent)
{
    readonly List<(AssetGameObjectProxy Proxy, UIControllerBase Window)> hosted = [];
    /// <summary>
    /// Local y for the next window: after heights of 100 and 40 it is -140.
    /// </summary>
    float top;

    /// <summary>All windows of a list "name;name", as far as they are bound.</summary>
    public void Add(string names)
    {
        foreach (var name in names.Split(';'))
            if (Host(name) is { } window) top -= ((RectNode)window.Transform).Height;
    }

    UIControllerBase? Host(string name)
    {
        var record = UIManager.getInstance().getUiBindInfo(name);
        if (string.IsNullOrEmpty(record.uiName)) return null;
        var proxy = AssetGameObjectProxy.Create();
        proxy.LoadRes($"Prefab/UI/{record.uiName}", GameAssetType.GameAsset_Prefab);
        if (proxy.getInstObj().OrNull() is not { } made || (made.GetComponent<UIControllerBase>() ?? UIManager.AddController(made, record)) is not { } window)
        {
            // A template without an object or a controller is released here and takes no room.
            proxy.destroy();
            return null;
        }
        // Stays inactive until it is placed, initialised and shown.
        made.Active = false;
        made.Transform.SetParent(parent, false);
        made.SetLayerBelow(parent.Owner.Layer);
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

    public void Clear()
    {
        foreach (var (proxy, window) in hosted)
        {
            window.CloseUI();
            proxy.destroy();
        }
        hosted.Clear();
        top = 0;
    }
}
