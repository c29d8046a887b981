using System.Globalization;
using System.Text.RegularExpressions;

namespace Client;

/// <summary>A text with pictures from files: &lt;quad imagePath=UITexture/common/levelImg2.png size=24/&gt; shows one of that size.</summary>
[LuaVisible]
public sealed partial class TextPic : Text
{
    readonly List<Image> m_ImagesPool = [];
    /// <summary>For each picture, the vertex at the lower left corner of its empty box.</summary>
    readonly List<int> m_ImagesVertexIndex = [];

    [GeneratedRegex(@"<quad imagePath=(.+?) size=(\d*\.?\d+%?)/>", RegexOptions.Singleline)]
    private static partial Regex s_Regex();

    public void SetText(string textStr) => Value = textStr;

    public override void SetVerticesDirty()
    {
        base.SetVerticesDirty();
        UpdateQuadImage();
    }

    /// <summary>Gives each picture of the text an image; the text's mesh puts it in its place.</summary>
    public void UpdateQuadImage()
    {
        m_ImagesVertexIndex.Clear();
        if (Value.Contains("<quad", StringComparison.Ordinal))
            foreach (Match match in s_Regex().Matches(Value))
            {
                // A percentage is no size: such a tag shows as typed.
                if (!float.TryParse(match.Groups[2].ValueSpan, CultureInfo.InvariantCulture, out var size)) continue;
                m_ImagesVertexIndex.Add(match.Index * 4 + 3);
                Show(ImageFor(m_ImagesVertexIndex.Count - 1), match.Groups[1].Value, size);
            }
        for (var i = m_ImagesVertexIndex.Count; i < m_ImagesPool.Count; i++)
            if (m_ImagesPool[i].Alive()) m_ImagesPool[i].Enabled = false;
    }

    Image ImageFor(int index)
    {
        m_ImagesPool.RemoveAll(image => !image.Alive());
        if (m_ImagesPool.Count == 0) Owner.FindAllBelow(m_ImagesPool);
        while (m_ImagesPool.Count <= index)
        {
            var made = new SceneObject("Image", typeof(RectNode)) { Layer = Owner.Layer };
            made.Transform.SetParent(Transform, false);
            made.Transform.LocalScale = default;
            m_ImagesPool.Add(made.AddComponent<Image>());
        }
        return m_ImagesPool[index];
    }

    void Show(Image image, string path, float size)
    {
        var pictures = UIResManager.getInstance();
        pictures.changeImgSprite(image, path, false);
        image.Node.SizeDelta = new(size);
        image.Transform.LocalScale = Vector3.One;
        // A missing picture leaves a gap, not a white box or the picture of the text before.
        image.Enabled = pictures.getImageSpriteResPath(image) == path;
        image.TakesHits = TakesHits;
    }

    protected override void OnBuildMesh(MeshBuilder mesh)
    {
        base.OnBuildMesh(mesh);
        for (var i = 0; i < m_ImagesVertexIndex.Count; i++)
        {
            if (m_ImagesVertexIndex[i] >= mesh.VertexCount || !m_ImagesPool[i].Alive()) continue;
            var corner = mesh[m_ImagesVertexIndex[i]].Position;
            var node = m_ImagesPool[i].Node;
            node.LocalPosition = new(corner.X + node.Size.X / 2, corner.Y + node.Size.Y / 2 - 2, 0);
        }
    }
}
