namespace Client;

public delegate void FindPathDelegate(Vector3 pos);

/// <summary>Moves an avatar's position node; made by the avatar, which hands it moves and ticks it.</summary>
[LuaVisible]
public partial class AvatarMoveBase : Component
{
    public float gridX;
    public float gridY;
    public Vector3 moveDir;
    /// <summary>Zero while no move runs.</summary>
    public Vector3 destPosition;
    public Vector3 startMovePosition;
    public bool moveCompleteMark = true;
    public GameAvatar? gameAvatar;
    [LuaHidden] public FindPathDelegate? onMoveStart;
    [LuaHidden] public FindPathDelegate? onMoveComplete;

    /// <summary>The speed is in world units a second.</summary>
    public virtual void onRecvMoveCmd(Vector3 dstpos, float speedIn) { }

    public virtual void OnJumpComplete() { }

    public virtual void stopMove()
    {
        if (destPosition == default) return;
        destPosition = default;
        onMoveComplete?.Invoke(gameAvatar?.getPos() ?? default);
    }

    public virtual float getMoveSpeed() => 0;

    public virtual void updateMovePos() { }

    public GameAvatar? getGameAvatar() => gameAvatar;
    public void setGameAvatar(GameAvatar? avatar) => gameAvatar = avatar;

    public void turnToDir(Vector3 dstDir) => gameAvatar?.setDir(dstDir == default ? default : Vector3.Normalize(dstDir), 0.2f);

    public void OnMoveStart(Vector3 p) => onMoveStart?.Invoke(p);
    public void OnMoveComplete(Vector3 p) => onMoveComplete?.Invoke(p);

    /// <summary>Whether a server move lies on the map and has a possible speed, in milliseconds a step; else why not.</summary>
    public static bool checkMoveCmd(float gridx, float gridy, float speedIn, out string errorLog)
    {
        errorLog = "";
        if (GameMain.getInstance().currMapVo is not { } map) errorLog = ActorTexts.NoMapLoaded;
        else if (!(gridx > 0 && gridy > 0 && gridx < map.tileCol && gridy < map.tileRow))
            errorLog = Format(ActorTexts.OffTheGrid, gridx, gridy, map.tileCol, map.tileRow, map.mapFileName);
        else if (!(speedIn > 0 && speedIn <= 100000)) errorLog = Format(ActorTexts.ImpossibleSpeed, speedIn);
        else return true;
        return false;
    }

    static string Format(string text, params object?[] values)
    {
        try
        {
            return string.Format(text, values);
        }
        catch (FormatException)
        {
            return text + " " + string.Join(' ', values);
        }
    }
}
