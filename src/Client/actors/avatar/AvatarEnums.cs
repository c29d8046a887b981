namespace Client;

public enum EVisibleState { UNKNOW, VISIBLE, UN_VISIBLE }

/// <summary>Reasons for hiding an avatar: bits of its shield state.</summary>
public enum EShieldType
{
    /// <summary>A rule for all avatars of its kind.</summary>
    GlobalShield,
    /// <summary>Hidden on its own.</summary>
    SingleShield,
    /// <summary>New, and not to appear yet.</summary>
    DelayShow,
}

/// <summary>Whether the own player counts an avatar as an enemy.</summary>
public enum EEnemyState { UnKnow, Enemy, NotEnemy }
