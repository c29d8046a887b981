using System.Text;

namespace Client;

/// <summary>Finds out what keeps the interface busy: while it is enabled it notes every object that is laid out or drawn anew, with its canvas.</summary>
public sealed class CanvasRebuildHelper : Component
{
    const string canvasRebuildFile = "rebuild.txt";
    const string Begin = ">##########>", End = "<##########<";

    readonly Dictionary<string, string> outputDict = [];

    public override void OnEnabled() => Write(Begin);

    // Late in the frame, when its changes are made.
    public override void OnAfterFrame()
    {
        foreach (var node in Layout.Waiting) Note(node);
        foreach (var graphic in Layout.WaitingGraphics) Note(graphic);
    }

    void Note(Component part)
    {
        if (part.Alive()) outputDict.TryAdd(part.Name, part.GetComponent<Graphic>()?.Canvas.OrNull()?.Name ?? "");
    }

    public override void OnDisabled()
    {
        var text = new StringBuilder(Begin).Append('\n');
        foreach (var (name, canvas) in outputDict) text.Append(name).Append(" : ").Append(canvas).Append('\n');
        Write(text.Append(End).ToString());
    }

    static void Write(string text) => Storage.Write(StorageRoot.Persistent, canvasRebuildFile, text);
}
