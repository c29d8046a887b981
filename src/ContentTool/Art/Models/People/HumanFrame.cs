using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>
/// The bones of everybody who walks on two legs, in given proportions. At rest the arms hang and no bone is turned, so that turns read as
/// "forward, aside, outward". Weapons lie along +z of their bone: forward at rest, upright when the arm points forward.
/// </summary>
sealed class HumanFrame
{
    public const string Root = "Bip01", Pelvis = "Bip01 Pelvis", Spine = "Bip01 Spine", Chest = "Bip01 Spine1", Head = "Bip01 Head",
        Hair = "Bip01 Hair", Cape = "Bip01 Cape", CapeEnd = "Bip01 Cape1", Wing = "chibangZD";

    readonly Dictionary<string, Vector3> places = [];
    readonly List<string> names = [];
    readonly List<int> parents = [];

    /// <param name="height">From the sole to the top of the head, without hair.</param>
    /// <param name="legs">Length of the legs against the usual.</param>
    /// <param name="shoulders">Width of the shoulders against the usual.</param>
    /// <param name="head">Size of the head against the usual.</param>
    public HumanFrame(float height, float legs = 1, float shoulders = 1, float head = 1)
    {
        Scale = height / 1.75f;
        HeadSize = head;
        Width = shoulders;
        float leg = 0.8f * legs;
        float up = leg - 0.8f;
        Add(Root, "", new(0, 0.86f + up, 0));
        Add(Pelvis, Root, new(0, 0.86f + up, 0));
        Add(Spine, Pelvis, new(0, 0.95f + up, 0));
        Add(Chest, Spine, new(0, 1.08f + up, 0));
        Add(Head, Chest, new(0, 1.315f + up, 0));
        Add(Hair, Head, new(0, 1.33f + up + 0.16f * head, -0.15f * head));
        Add(Cape, Chest, new(0, 1.26f + up, -0.12f));
        Add(CapeEnd, Cape, new(0, 0.9f + up, -0.17f));
        Add(Wing, Chest, new(0, 1.14f + up, -0.13f));
        foreach (var (side, x) in new[] { ("L", -1f), ("R", 1f) })
        {
            Add($"Bip01 {side} UpperArm", Chest, new(x * 0.185f * shoulders, 1.235f + up, 0));
            Add($"Bip01 {side} Forearm", $"Bip01 {side} UpperArm", new(x * 0.195f * shoulders, 0.985f + up, 0));
            Add($"Bip01 {side} Hand", $"Bip01 {side} Forearm", new(x * 0.2f * shoulders, 0.76f + up, 0));
            Add($"wuqiZD{side}", $"Bip01 {side} Hand", new(x * 0.2f * shoulders, 0.69f + up, 0.01f));
            Add($"Bip01 {side} Thigh", Pelvis, new(x * 0.092f, leg, 0));
            Add($"Bip01 {side} Calf", $"Bip01 {side} Thigh", new(x * 0.092f, 0.085f + (leg - 0.085f) * 0.5f, 0));
            Add($"Bip01 {side} Foot", $"Bip01 {side} Calf", new(x * 0.092f, 0.085f, 0));
        }
        var own = new Vector3[names.Count];
        for (int i = 0; i < own.Length; i++) own[i] = places[names[i]] - (parents[i] < 0 ? Vector3.Zero : places[names[parents[i]]]);
        Skeleton = new([.. names], [.. parents], own, [.. names.Select(_ => Quaternion.Identity)]);
        LegLength = (leg - 0.085f) * Scale;
    }

    public Skeleton Skeleton { get; }
    public float Scale { get; }
    public float HeadSize { get; }
    public float Width { get; }
    public float LegLength { get; }

    void Add(string name, string parent, Vector3 place)
    {
        places[name] = place * Scale;
        parents.Add(names.IndexOf(parent));
        names.Add(name);
    }

    public Vector3 this[string bone] => places[bone];
    public int Bone(string bone) => Skeleton.IndexOf(bone);
}
