namespace Client;

/// <summary>A feature that works out values for red dots.</summary>
public interface IGamePromptMarkMgr
{
    /// <summary>Whether a change of this item can change its values.</summary>
    bool checkPropNeedUpdate(uint propId);
    /// <summary>The commands of the server that can, each as "cmd_para".</summary>
    string[] getRespondCmdArr();
    /// <summary>The function that has to be open; 0 for none.</summary>
    int getFunctionId();
    int[] getSubFunctionId();
    /// <summary>Works the values out and stores them.</summary>
    void updatePromptMark();
}

/// <summary>Asks a feature for its values when they may have changed, at most twice in 0.6 s.</summary>
public sealed class GamePromptMarkAgent
{
    const float Interval = 0.6f;

    readonly IGamePromptMarkMgr promptMarkManager;
    readonly int functionId;
    readonly DelayExecute delayExecute;
    /// <summary>The values are out of date.</summary>
    bool updateMark = true;

    public GamePromptMarkAgent(IGamePromptMarkMgr manager)
    {
        promptMarkManager = manager;
        functionId = manager.getFunctionId();
        delayExecute = new(Interval, updatePromptMark, true);
        foreach (var command in manager.getRespondCmdArr())
            if (command.Split('_') is [var cmd, var para])
                MessageEventsMgr.getInstance().addEventListener(ConfigXml.Byte(cmd), ConfigXml.Byte(para), _ => Expire());
    }

    bool IsOpen => DataManager.getInstance().isFunctionOpen(functionId);

    public void Expire()
    {
        updateMark = true;
        delayExecute.Execute();
    }

    public void onPropUpdate(object? item)
    {
        if (item == null || item is PropVo prop && promptMarkManager.checkPropNeedUpdate(prop.propId)) Expire();
    }

    public void onEventFunctionInit(object? function)
    {
        if (IsOpen && (function == null || function.ToString() == functionId.ToString())) Expire();
    }

    public void onAutoFunExecuteStop()
    {
        if (!IsOpen) return;
        updateMark = true;
        updatePromptMark();
        delayExecute.Clear();
    }

    void updatePromptMark()
    {
        if (!updateMark || !IsOpen) return;
        updateMark = false;
        promptMarkManager.updatePromptMark();
    }
}
