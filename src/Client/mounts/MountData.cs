/*
 * Moves seat nodes below a baked model by poses recorded per clip. OnCreated sorts the flat
 * serialized lists into lookups by clip and seat name, so the items must be there before it runs.
 * After that playAnimation chooses the clip, setCurFrame the place in it and SetVisible whether it
 * is worked on; OnFrame combines the three and writes the nodes' local poses. Nothing moves until
 * a known clip is chosen and SetVisible(true) was called.
 */
namespace Client;

/// <summary>The pose of a seat at one moment.</summary>
[Serializable]
public struct MountKeyFrame
{
    public int frameIndex;
    public Vector3 pos;
    public Quaternion r;
    public Vector3 scale;
}

/// <summary>The seats' movements during one clip.</summary>
public sealed class OneAnimMountData
{
    public string aniname = "";
    public readonly Dictionary<string, List<MountKeyFrame>> mountKeyframes = [];
}

/// <summary>Moves what hangs on a baked model, which has no bones to hang it on.</summary>
[LuaVisible]
public sealed class MountData : Component
{
    [Serializable]
    public sealed class MountSerialzieItem
    {
        public string animname = "", mountname = "";
        public MountKeyFrame frame;
    }

    [Serializable]
    public sealed class BindPos
    {
        /// <summary>The path of a node below this one.</summary>
        public string bindname = "";
        /// <summary>Glides from pose to pose.</summary>
        public bool lerpMode;
    }

    public List<MountSerialzieItem> animMountDataList = [];
    public List<BindPos> bindposList = [];

    /// <summary>
    /// Built only in OnCreated: addMountItem and clearAllMountItems change the serialized list, not
    /// these lookups.
    /// </summary>
    readonly Dictionary<string, OneAnimMountData> allanimMountData = [];
    readonly Dictionary<string, (Transform Node, bool Glides)> mountGameObjects = [];
    OneAnimMountData? curAnimMountData;
    bool isMeshVisible;
    float curFrame;

    public override void OnCreated()
    {
        foreach (var item in animMountDataList)
        {
            if (!allanimMountData.TryGetValue(item.animname, out var clip)) allanimMountData.Add(item.animname, clip = new() { aniname = item.animname });
            if (!clip.mountKeyframes.TryGetValue(item.mountname, out var keys)) clip.mountKeyframes.Add(item.mountname, keys = []);
            // Poses play in the order of the list; frameIndex isn't consulted.
            keys.Add(item.frame);
        }
        // A path that leads to no node is left out, and OnFrame then skips that seat. Of two
        // entries for one path the first stays.
        foreach (var place in bindposList)
            if (Transform.Find(place.bindname) is { } node) mountGameObjects.TryAdd(place.bindname, (node, place.lerpMode));
    }

    /// <summary>A clip without poses leaves those of the one before.</summary>
    public void playAnimation(string anim) => curAnimMountData = allanimMountData.GetValueOrDefault(anim, curAnimMountData!);
    public void setCurFrame(float phase) => curFrame = phase;
    public void SetVisible(bool visible) => isMeshVisible = visible;

    [LuaHidden] public void addMountItem(string aniname, string mountname, MountKeyFrame frame) =>
        animMountDataList.Add(new() { animname = aniname, mountname = mountname, frame = frame });
    public void clearAllMountItems() => animMountDataList.Clear();

    public override void OnFrame()
    {
        if (!isMeshVisible || curAnimMountData is not { } clip) return;
        foreach (var (name, keys) in clip.mountKeyframes)
        {
            if (!mountGameObjects.TryGetValue(name, out var mount) || !mount.Node.Alive()) continue;
            // Spreads a phase from 0 to 1 over the gaps between poses: with 5 poses, 0.625 gives
            // 2.5, so i is 2 and t is 0.5, halfway between poses 2 and 3.
            float at = curFrame * (keys.Count - 1);
            int i = (int)at;
            float t = mount.Glides ? at - i : 0;
            var key = keys[i];
            // Covers the last pose too: phase 1 gives the last index and t = 0, so keys[i + 1]
            // isn't read past the end.
            if (t == 0) Place(mount.Node, key.pos, key.r, key.scale);
            else
            {
                var next = keys[i + 1];
                Place(mount.Node, Vector3.Lerp(key.pos, next.pos, t), Quaternion.Lerp(key.r, next.r, t), Vector3.Lerp(key.scale, next.scale, t));
            }
        }
    }

    static void Place(Transform node, Vector3 pos, Quaternion turn, Vector3 scale)
    {
        node.LocalPosition = pos;
        node.LocalRotation = turn;
        node.LocalScale = scale;
    }
}
