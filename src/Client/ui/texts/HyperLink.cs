namespace Client;

/// <summary>Above one or more <see cref="InlineText"/>s: draws the lines below all their links in one mesh.</summary>
public sealed class HyperLink : Graphic
{
    readonly Dictionary<InlineText, List<UiVertex>> allInlineTexts = [];

    /// <summary>From the lower edge of the letters.</summary>
    public float offsetOfLine = -1;

    /// <summary>Takes four corners for each line, in the text's own space.</summary>
    public void addUIVertex(InlineText text, List<UiVertex> vertices)
    {
        var place = text.Transform.LocalToWorld * Transform.WorldToLocal;
        foreach (ref var vertex in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(vertices)) vertex.Position = Vector3.Transform(vertex.Position, place);
        allInlineTexts[text] = vertices;
        SetVerticesDirty();
    }

    public void deleteUIVertex(InlineText text)
    {
        if (allInlineTexts.Remove(text)) SetVerticesDirty();
    }

    protected override void OnBuildMesh(MeshBuilder mesh)
    {
        foreach (var (text, vertices) in allInlineTexts)
        {
            if (!text.Owner.Active) continue;
            for (var i = 0; i + 4 <= vertices.Count; i += 4) mesh.AddQuad(vertices[i], vertices[i + 1], vertices[i + 2], vertices[i + 3]);
        }
    }
}
