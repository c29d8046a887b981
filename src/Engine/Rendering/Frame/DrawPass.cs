using System.Runtime.CompilerServices;

namespace Engine;

enum DrawKind : byte { Mesh, Skinned, Copies, Interface, Sky, Projected }

/// <summary>One thing to draw, with all that the backend needs. Kept in reused arrays.</summary>
struct DrawItem
{
    public DrawKind Kind;
    public byte Layer;
    public int Part;
    /// <summary>For interface lists the range of batches, for copies the range of the pass's chosen ones, or −1 for all.</summary>
    public int First, Count;
    /// <summary>Number of the first bone in the pass's bones, three vectors each.</summary>
    public int FirstBone, BoneCount;
    /// <summary>A place in the pass's light sets.</summary>
    public int Lights;
    public Mesh? Mesh;
    public Material? Material;
    public MaterialValues? Values;
    public Renderer? Renderer;
    public UiDrawList? List;
    /// <summary>What the mesh was made of for this camera, in world space.</summary>
    public EffectMesh? Effect;
    public Matrix4x4[]? Places;
    public Matrix4x4 World;
    /// <summary>From the world into the picture of a projector.</summary>
    public Matrix4x4 Onto;
}

/// <summary>A number to sort by, an id that decides between equal ones, and the item they stand for. What is still equal keeps the order in which it came.</summary>
readonly record struct DrawKey(ulong Key, int Id = 0, int Item = 0) : IComparable<DrawKey>
{
    public int CompareTo(DrawKey o) => Key != o.Key ? (Key < o.Key ? -1 : 1) : Id != o.Id ? (Id < o.Id ? -1 : 1) : Item.CompareTo(o.Item);
}

[InlineArray(LightSet.Length)]
struct LightVectors
{
    Vector4 first;
}

/// <summary>
/// The lights on one renderer: three directions and their colours, then position with range, colour with cone, and cone axis of
/// four point or spot lights.
/// </summary>
struct LightSet
{
    public const int Directional = 3, Points = 4, Length = Directional * 2 + Points * 3;
    public LightVectors Vectors;
    public int DirectionalCount, PointCount;
}

/// <summary>What one camera draws.</summary>
sealed partial class DrawPass
{
    public RenderTarget Target = null!;
    /// <summary>In pixels of the target, may reach beyond it.</summary>
    public Rect Viewport;
    public bool ClearsColor, ClearsDepth;
    public Color ClearColor;
    public Matrix4x4 View, Projection;
    public Vector3 Eye;
    /// <summary>Points of the picture that a unit covers, at distance 1 unless the camera is orthographic.</summary>
    public float PointsPerUnit;
    public Color Ambient;
    public bool Fog;
    public Color FogColor;
    public float FogStart, FogEnd;
    public Shader? Replacement;
    public string ReplacementTag = "";

    public DrawItem[] Items = new DrawItem[256];
    public DrawKey[] Order = new DrawKey[256];
    public int Count;
    public Vector4[] Bones = new Vector4[256];
    public int BoneVectors;
    public LightSet[] Lights = new LightSet[64];
    public int LightSets;
    /// <summary>Numbers of the copies that this camera sees.</summary>
    public int[] Chosen = [];
    public int ChosenCount;

    public void Clear()
    {
        Array.Clear(Items, 0, Math.Max(Count, collected));
        collected = Count = BoneVectors = LightSets = ChosenCount = 0;
    }

    public ref DrawItem Add(DrawKey key)
    {
        if (Count == Items.Length)
        {
            Array.Resize(ref Items, Count * 2);
            Array.Resize(ref Order, Count * 2);
        }
        Order[Count] = key with { Item = Count };
        return ref Items[Count++];
    }

    public void Sort() => Order.AsSpan(0, Count).Sort();

    public ref LightSet AddLights(out int index)
    {
        if (LightSets == Lights.Length) Array.Resize(ref Lights, LightSets * 2);
        index = LightSets++;
        Lights[index] = default;
        return ref Lights[index];
    }
}
