namespace Client;

/// <summary>Slides an object home from an offset, the later the further back it stands in its list.</summary>
[LuaVisible]
public sealed class SimpleAttrMoveCom : Component
{
    public Vector2 offsetPos;
    public float gapTime, durTime, delayTime;

    public void play(int index) => UIMiscUtils.localMoveTrans(Transform, offsetPos, durTime, gapTime * index + delayTime, false);
}
