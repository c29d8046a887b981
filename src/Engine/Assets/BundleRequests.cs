/*
 * Opens bundles and loads items from them as requests that a caller can wait for or force. A
 * BundleRequest starts reading on a pool task in its constructor, while an AssetRequest does no
 * work until Finish. Both enqueue themselves with AssetsModule, and Done makes the repeated calls
 * of Finish harmless.
 */
namespace Engine;

/// <summary>Reading the result early completes the request on the spot.</summary>
public sealed class BundleRequest : Request
{
    // A slow disk holds the frame rather than the game's clock.
    const int LongestWait = 3;

    readonly Task<(BundleFile? Bundle, string? Error)> reading;
    readonly int begun = Runtime.Current.Frame;
    readonly string path;
    BundleFile? bundle;

    internal BundleRequest(string path)
    {
        this.path = path;
        // The tuple is evaluated from left to right, so Read has set error before it becomes the
        // second element.
        reading = Task.Run(() => (BundleFile.Read(path, out var error), error));
        AssetsModule.Current.Opening.Enqueue(this);
    }

    public BundleFile? Bundle
    {
        get
        {
            Finish();
            return bundle;
        }
    }

    public override float Progress => Done ? 1 : reading.IsCompleted ? 0.9f : 0;

    internal bool TryFinish()
    {
        if (Done) return true;
        // A request begun at frame 10 may return false up to frame 12; from frame 13 on, Finish
        // blocks until the read ends.
        if (!reading.IsCompleted && Runtime.Current.Frame - begun < LongestWait) return false;
        Finish();
        return true;
    }

    void Finish()
    {
        if (Done) return;
        (bundle, var error) = reading.Result;
        Error = error;
        // Done is set before Take, so code reached from there can read Bundle without entering
        // Finish's body again.
        Done = true;
        AssetsModule.Current.Take(path, bundle);
    }
}

/// <summary>Reading the result early completes the request on the spot.</summary>
public sealed class AssetRequest : Request
{
    readonly BundleFile bundle;
    readonly string? name;
    readonly Type type;
    object[] all = [];

    /// <summary>Without a name it loads every item of the type.</summary>
    internal AssetRequest(BundleFile bundle, string? name, Type type)
    {
        (this.bundle, this.name, this.type) = (bundle, name, type);
        AssetsModule.Current.Loading.Enqueue(this);
    }

    public object? Asset
    {
        get
        {
            Finish();
            return all.Length > 0 ? all[0] : null;
        }
    }

    public object[] All
    {
        get
        {
            Finish();
            return all;
        }
    }

    internal void Finish()
    {
        if (Done) return;
        // A missing item becomes an empty array, which makes Asset null and sets Error.
        all = name == null ? bundle.LoadAll(type) : bundle.Load(name, type) is { } asset ? [asset] : [];
        if (all.Length == 0) Error = bundle.Closed ? $"{bundle.Path} is closed" : $"{bundle.Path} holds no {type.Name} {name}";
        Progress = 1;
        Done = true;
    }
}
