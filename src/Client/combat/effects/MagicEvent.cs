namespace Client;

public static class MagicEvent
{
    public const string MAGIC_HIT = "MagicHit";
    /// <summary>Followed by the number of the screen trigger.</summary>
    public const string MAGIC_TRIGGEREFFECT = "MagicTriggerEffect";
    public const string MAGIC_BLACK_SCENE = "MagicBackScene";
    public const string MAGIC_COLLIDETEST = "MagicCollide";
}
