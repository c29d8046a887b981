namespace Engine;

/// <summary>Starts tweens. Scaled time, out-quad unless told otherwise.</summary>
public static class Tweens
{
    public static Tween Move(Transform target, Vector3 to, float seconds) => new();
    public static Tween MoveX(Transform target, float to, float seconds) => new();
    public static Tween MoveY(Transform target, float to, float seconds) => new();
    public static Tween MoveZ(Transform target, float to, float seconds) => new();
    public static Tween LocalMove(Transform target, Vector3 to, float seconds) => new();
    public static Tween LocalMoveX(Transform target, float to, float seconds) => new();
    public static Tween LocalMoveY(Transform target, float to, float seconds) => new();
    public static Tween LocalMoveZ(Transform target, float to, float seconds) => new();
    public static Tween Scale(Transform target, Vector3 to, float seconds) => new();
    public static Tween Scale(Transform target, float to, float seconds) => new();
    public static Tween ScaleX(Transform target, float to, float seconds) => new();
    public static Tween ScaleY(Transform target, float to, float seconds) => new();
    public static Tween ScaleZ(Transform target, float to, float seconds) => new();
    public static Tween Rotate(Transform target, Vector3 euler, float seconds, RotateKind kind = RotateKind.Shortest) => new();
    public static Tween LocalRotate(Transform target, Vector3 euler, float seconds, RotateKind kind = RotateKind.Shortest) => new();
    public static Tween LookAt(Transform target, Vector3 point, float seconds, bool verticalAxisOnly = false) => new();
    public static Tween Color(IColored target, Color to, float seconds) => new();
    public static Tween Alpha(IColored target, float to, float seconds) => new();
    public static Tween Alpha(IFaded target, float to, float seconds) => new();
    public static Tween Fill(IFilled target, float to, float seconds) => new();

    /// <summary>The target is only what the tween belongs to; with its destruction it ends.</summary>
    public static Tween Value(Func<float> get, Action<float> set, float to, float seconds, object? target = null) => new();
    public static Tween Value(Func<int> get, Action<int> set, int to, float seconds, object? target = null) => new();
    public static Tween Value(Func<long> get, Action<long> set, long to, float seconds, object? target = null) => new();
    public static Tween Value(Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds, object? target = null) => new();
    public static Tween Value(Func<Vector3> get, Action<Vector3> set, Vector3 to, float seconds, object? target = null) => new();
    public static Tween Value(Func<Color> get, Action<Color> set, Color to, float seconds, object? target = null) => new();

    public static Tween ShakePosition(Transform target, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90) => new();
    public static Tween ShakeRotation(Transform target, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90) => new();
    /// <summary>Through all points in local space, on a smooth curve.</summary>
    public static Tween LocalPath(Transform target, ReadOnlySpan<Vector3> points, float seconds, int resolution = 10) => new();

    /// <summary>A delayed call without target.</summary>
    public static Tween Delay(float seconds, Action callback, bool ignoreTimeScale = false) => new();
    public static Timeline Timeline(object? target = null) => new();

    public static int Kill(object target, bool complete = false) => 0;
    public static void KillAll(bool complete = false) { }
    public static Tween[] Of(object target) => [];
    public static bool Any(object target) => false;
}
