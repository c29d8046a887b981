/*
 * Sets early before the login state, or while bundles are used without a manifest.
 */
namespace Client;

public sealed partial class PrefabTextDatabase
{
    static partial void Check(ref bool early) => early = AppConst.useABModel && !GameResManager.getInstance().hasManifest()
        || GameStateMgr.getInstance().m_gameCurState < GameSceneState.STATE_LOGIN;
}
