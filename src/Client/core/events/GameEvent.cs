namespace Client;

// The names on the event bus stand with their subjects. Scripts use the texts, so a text never changes; its constant may.
public static partial class GameEvent
{
    public const string GAME_LOST_FOCUS = "GameLoseFocus";
    public const string GAME_GET_FOCUS = "GameGetFocus";
}
