/*
 * Looks up the dash by kind and job, announces it with OnJumpStart and tweens this Transform to
 * the target; the tween's end leads, after any time left over, to OnQuickNearComplete on the
 * player.
 */
namespace Client;

/// <summary>Dashes a player to a point of the grid.</summary>
[LuaVisible]
public sealed class AvatarQuickNear : Component
{
    const string Clip = "quicknear";
    const float UnknownHeight = 1000.3f;
    /// <summary>The second kind of dash has rows of its own.</summary>
    const int SabreCutRows = 10;

    PlayerBase? targetAvatar;
    float waitTime;

    public void startQuickNear(GameAvatar avatar, float gridx, float gridy, int jumpType)
    {
        if (avatar is not PlayerBase player) return;
        targetAvatar = player;
        // Job 3 reads row 3 for a plain dash and row 13 for the sabre cut.
        int key = (jumpType == (int)JumpTypeDict.MOVE_JUMP_SABRECUT ? SabreCutRows : 0) + player.getJob();
        if (!SkillManager.getInstance().quickNearCfgDict.TryGetValue(key, out var row)) return;
        if (player is MainPlayer && MainPlayer.isQuickNearing()) return;
        player.OnJumpStart(EMoveDisabledState.QUICKNEAR);
        // What remains of the dash after the movement: a duration of 1 with a moveTime of 0.7
        // leaves 0.3 to wait before doCompelete.
        waitTime = row.duration - row.moveTime;
        var target = new Vector3(MapLoader.gridToPos3DX(gridx), UnknownHeight, MapLoader.gridToPos3DY(gridy));
        World.getGridHeight(ref target);
        player.LookAt(target);
        player.PlayAnimation(Clip, false);
        player.playAvatarMagic(row.showMagicId, 0);
        Tweens.Move(Transform, target, row.moveTime).OnComplete(onQuickNearComplete);
    }

    void onQuickNearComplete()
    {
        if (waitTime > 0) CallLater(nameof(doCompelete), waitTime);
        else doCompelete();
    }

    void doCompelete() => targetAvatar?.OnQuickNearComplete();
}
