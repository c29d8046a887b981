namespace Client;

/// <summary>Turns, offsets, durations and waits of the melting animation.</summary>
[LuaVisible]
public struct ronglianEffStruct
{
    public float rotZ;
    public float offsetX;
    public float offsetY;
    public float moveTime;
    public float rotTime;
    public float moveWaitTime;
    public float rotWaitTime;
    public float moveBackTime;
    public float rotBackTime;
}
