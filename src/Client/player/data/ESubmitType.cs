namespace Client;

/// <summary>First-play steps that the server is told about.</summary>
[LuaVisible]
public enum ESubmitType
{
    Play_Movie = 1,
    Map_Load = 2,
    UI_OPEN = 3,
}
