namespace Engine;

/// <summary>Scripts pass the numbers.</summary>
public enum Ease
{
    Unset, Linear,
    InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
}

public enum LoopKind { Restart, BackAndForth, Incremental }

public enum RotateKind
{
    /// <summary>Never more than half a turn about an axis.</summary>
    Shortest,
    /// <summary>As many degrees as the angles say.</summary>
    Full,
}
