/*
 * Keeps each renderer's box in the world current and decides which renderers a camera draws.
 * Locate measures a box, Cull tests the boxes against one camera and fills its Visible list, and
 * CullAll does so for the cameras of a frame and then tells the owners whose state of being seen
 * has changed. LocateAll has to run first, because Cull reads Center and Extent as they stand.
 */
namespace Engine;

public abstract partial class Renderer
{
    int moves = -1;
    Bounds measured;

    internal Matrix4x4 World;
    internal Vector3 Center, Extent;
    internal int SeenFrame = -1;
    /// <summary>Which form of its mesh was drawn last: 0 is the finest.</summary>
    internal int Form;
    internal bool ToldSeen;

    /// <summary>The object whose space the mesh is in.</summary>
    internal virtual Transform Frame => Transform;
    internal virtual bool Empty => false;

    /// <summary>Brings the place in the world up to date.</summary>
    internal void Locate()
    {
        var at = Frame;
        int now = at.Moves;
        var local = LocalBounds;
        // Both the place and the local box must be unchanged to skip the work, since a new mesh
        // can change the box without a move.
        if (now == moves && local == measured) return;
        (moves, measured, World) = (now, local, at.LocalToWorld);
        var box = local.Transformed(World);
        (Center, Extent) = (box.Center, box.Extents);
    }
}

public sealed partial class MeshRenderer
{
    internal override bool Empty => Mesh == null;
}

public sealed partial class SkinnedRenderer
{
    internal override Transform Frame => PoseRoot == null ? Transform : PoseRoot!;
    internal override bool Empty => Mesh == null;
}

public sealed partial class SpriteRenderer
{
    internal override bool Empty => Sprite == null;
}

public sealed partial class Camera
{
    internal readonly List<Renderer> Visible = [];
}

sealed partial class RenderModule
{
    readonly List<Renderer> changed = [];

    public void Remove(Renderer renderer)
    {
        int i = Renderers.IndexOf(renderer);
        if (i < 0) return;
        // The last renderer takes the free place, so nothing else is moved, but the order of the
        // list changes.
        Renderers[i] = Renderers[^1];
        Renderers.RemoveAt(Renderers.Count - 1);
    }

    void LocateAll()
    {
        foreach (var r in Renderers) if (!r.Empty) r.Locate();
    }

    void Cull(Camera camera)
    {
        camera.Visible.Clear();
        var frustum = new Frustum(camera.CullingMatrix);
        Vector3 eye = camera.Transform.Position, forward = camera.Transform.Forward;
        int mask = camera.CullingMask;
        float[] distances = camera.LayerCullDistances;
        float hidden = Atmosphere is { Fog: true, FogHides: true } && !camera.Watched ? Atmosphere.FogEnd : float.PositiveInfinity;
        foreach (var r in Renderers)
        {
            int layer = r.Owner.Layer;
            if ((mask >> layer & 1) == 0 || r.Empty || !frustum.Sees(r.Center, r.Extent)) continue;
            // A limit of 0, or a layer beyond the end of the array, means no limit.
            float limit = layer < distances.Length ? distances[layer] : 0;
            if (limit > 0)
            {
                var to = r.Center - eye;
                // Both ways measure to the near side of the box: with the centre 100 ahead along
                // an axis and a half-size of 10 on each, the depth is 90 and the spherical
                // distance 100 − 17.3 = 82.7.
                float distance = camera.LayerCullSpherical ? to.Length() - r.Extent.Length()
                    : Vector3.Dot(to, forward) - Vector3.Dot(r.Extent, Vector3.Abs(forward));
                if (distance > limit) continue;
            }
            // A parallel camera shows things in one size, however far they are.
            if (camera.Orthographic)
            {
                camera.Visible.Add(r);
                continue;
            }
            float away = Vector3.Max(Vector3.Abs(r.Center - eye) - r.Extent, default).Length();
            if (away > hidden && r.TakesFog || away > r.SeenWithin && r.SeenWithin > 0) continue;
            camera.Visible.Add(r);
        }
    }

    /// <summary>Culls for all cameras and tells the objects whose state changed.</summary>
    void CullAll(List<Camera> all)
    {
        int frame = GameTime.Frame;
        foreach (var camera in all)
        {
            Cull(camera);
            foreach (var r in camera.Visible) r.SeenFrame = frame;
        }
        changed.Clear();
        foreach (var r in Renderers)
        {
            bool seen = r.SeenFrame == frame;
            r.SeenByAnyCamera = seen;
            if (seen != r.ToldSeen) changed.Add(r);
        }
        // Telling waits until the loop over Renderers has ended, since a handler that adds or
        // removes a renderer would break that loop. By then SeenByAnyCamera is up to date for all
        // of them.
        foreach (var r in changed)
        {
            r.ToldSeen = !r.ToldSeen;
            r.Owner.TellSeen(r.ToldSeen);
        }
    }
}
