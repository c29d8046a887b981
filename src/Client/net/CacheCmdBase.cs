namespace Client;

/// <summary>A request that can describe itself for later when the connection is down.</summary>
public interface ICacheCmd
{
    CacheCmdBase? recodeCmdInfo();
}

/// <summary>A request made while offline: it plays its local effect at once and is sent after the reconnect.</summary>
public class CacheCmdBase(BaseRequest? value) : BaseRequest, ICacheCmd
{
    public BaseRequest? cacheCmd = value;

    public virtual CacheCmdBase? recodeCmdInfo() => null;

    public virtual void onCacheCmdExecute() { }

    public void SendCacheCmd()
    {
        if (cacheCmd != null && !cacheCmd.SendCmd()) Util.LogError("网络异常, 发送缓存消息失败");
    }
}

public sealed class SkillCmdCacheCmd(reqSkillStartCmd value) : CacheCmdBase(new reqSkillStartCmd { cmdVo = value.cmdVo.CopyForLater() })
{
    /// <summary>The attack plays although nobody else sees it yet.</summary>
    public override void onCacheCmdExecute() => ScenePlayerManager.getInstance().onExecuteAttack(((reqSkillStartCmd)cacheCmd!).cmdVo);
}

public sealed class MoveCmdCacheCmd : CacheCmdBase
{
    public MoveCmdCacheCmd(stMoveCmd value) : base(new stMoveCmd()) => ((stMoveCmd)cacheCmd!).CopyFrom(value);
}
