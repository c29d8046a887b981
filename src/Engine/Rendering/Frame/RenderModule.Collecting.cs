/*
 * Turns what one camera sees into a sorted list of items in a DrawPass, ready for the backend.
 * Collect walks the renderers that culling left in camera.Visible, then projectors, interface
 * lists, direct draws and the sky, and gives each item a sort key from Key. Items hold only the
 * index of a light set, which LightsOn writes to the pass. Sorting has to come before Join, which
 * merges only neighbours in the sorted order.
 */
namespace Engine;

sealed partial class RenderModule
{
    /// <summary>
    /// For each layer the index of the pass's light set without lamps, or −1 while there is none.
    /// An index means nothing in another pass, so Collect resets them all.
    /// </summary>
    readonly int[] layerLights = new int[Layers.Count];
    readonly Light?[] near = new Light?[LightSet.Points];
    readonly float[] nearDistance = new float[LightSet.Points];
    Mesh? skyDome;
    Mesh SkyDome => skyDome ??= MakeSky();

    public Material InterfaceMaterial => field ??= new Material("Engine/Interface");
    public Material LabelMaterial => field ??= new Material("Engine/Text");
    Material SpriteMaterial => field ??= new Material("Engine/Sprite");

    /// <summary>
    /// Sorting layer, order, queue; then for opaque things roughly from near to far with equal materials together, for transparent
    /// ones from far to near.
    /// </summary>
    static DrawKey Key(int sortingLayer, int order, int queue, float distance, int fine)
    {
        // Bits 58 to 63 hold the sorting layer, 42 to 57 the order, moved up by 32768 so that
        // negative ones sort first, and 30 to 41 the queue. Each is clamped to its width, since an
        // overflow would spill into the field above.
        ulong key = (ulong)Math.Clamp(sortingLayer, 0, 63) << 58 | (ulong)(Math.Clamp(order, -32768, 32767) + 32768) << 42 | (ulong)Math.Clamp(queue, 0, 4095) << 30;
        // The bits of a positive number sort like the number itself.
        uint far = BitConverter.SingleToUInt32Bits(Math.Max(distance, 0)) & 0x7FFFFFFF;
        // The top 11 bits of the distance are its exponent and three bits of fraction, so each
        // doubling has eight steps: everything from 10 up to 11 gets 1042 and is then ordered by
        // fine.
        if (queue < Shader.Transparent - 500) return new(key | (ulong)(far >> 20) << 18 | (uint)fine & 0x3FFFF);
        // Twenty bits of distance, subtracted so that the farthest has the smallest key. Here fine
        // becomes the Id and decides only between equal keys.
        return new(key | (0xFFFFF - (far >> 11)), fine);
    }

    void Collect(DrawPass pass, Camera camera)
    {
        Array.Fill(layerLights, -1);
        var forward = camera.Transform.Forward;
        foreach (var r in camera.Visible)
        {
            if (!r.Alive()) continue;
            r.TellWillDraw(camera);
            // The notice may have moved the object, so its box is measured again before the
            // distance is taken.
            r.Locate();
            float distance = Vector3.Dot(r.Center - pass.Eye, forward);
            switch (r)
            {
                case MeshRenderer mesh: AddMesh(pass, r, mesh.Mesh, DrawKind.Mesh, distance); break;
                case SkinnedRenderer skinned: AddSkinned(pass, skinned, distance); break;
                case SpriteRenderer sprite: AddSprite(pass, sprite, distance); break;
                default: r.Collect(this, pass, camera, distance); break;
            }
        }
        foreach (var projector in Projectors)
            if (Shows(camera, projector.Owner.Layer) && projector.Material != null) Project(pass, camera, projector);
        // Lists with equal keys are drawn as they were added, so they must be in sequence before
        // the loop.
        SortLists();
        foreach (var list in lists)
        {
            if (list.BatchCount == 0 || !Shows(camera, list.Layer, list.Camera) || !list.Place.Alive()) continue;
            float distance = Vector3.Dot(list.Place.Position - pass.Eye, forward);
            ref var item = ref pass.Add(Key(list.SortingLayer, list.SortingOrder, Shader.Transparent, distance, 0));
            (item.Kind, item.List, item.First, item.Count, item.World) = (DrawKind.Interface, list, 0, list.BatchCount, list.Place.LocalToWorld);
        }
        foreach (var d in direct)
        {
            if (d.Count <= 0 || !Shows(camera, d.Layer, d.Camera) || d.Mesh == null || d.Material == null) continue;
            var (first, count) = Choose(pass, camera, d);
            if (count == 0) continue;
            // Within sorting layer 0 and order 0, distance 0 puts these ahead of farther opaque
            // things of their queue and after farther transparent ones.
            ref var item = ref pass.Add(Key(0, 0, d.Material.Queue, 0, d.Material.Id));
            (item.Kind, item.Mesh, item.Part, item.Material, item.Values) = (DrawKind.Copies, d.Mesh, d.Part, d.Material, d.Values);
            (item.Places, item.First, item.Count, item.Layer) = (d.Places, first, count, (byte)d.Layer);
            item.Lights = LightsOn(pass, d.Layer, default, new(float.PositiveInfinity));
        }
        if (camera.Clear == CameraClear.Sky && Atmosphere.Sky.OrNull() is { } sky)
        {
            ref var item = ref pass.Add(Key(0, 0, Shader.CutOut + 1, 0, 0));
            (item.Kind, item.Mesh, item.Material) = (DrawKind.Sky, SkyDome, sky);
            // The unit dome is centred on the eye, with a radius halfway between the near and far
            // planes: 500.15 for 0.3 and 1000.
            item.World = Matrix4x4.CreateScale((camera.Near + camera.Far) / 2) * Matrix4x4.CreateTranslation(pass.Eye);
        }
        pass.Sort();
        pass.Join();
    }

    /// <summary>Finds the copies that a camera sees; −1 stands for all of them.</summary>
    static (int First, int Count) Choose(DrawPass pass, Camera camera, in DirectDraw d)
    {
        if (d.Space is not { } space) return (-1, d.Count);
        var frustum = new Frustum(camera.CullingMatrix);
        float limit = d.SeenWithin > 0 && !camera.Orthographic ? d.SeenWithin : float.PositiveInfinity;
        // The clamp gives the point of the space nearest to the eye; if even that is beyond the
        // limit, no copy needs a look.
        if (!frustum.Sees(space.Center, space.Extents) || Vector3.Distance(pass.Eye, Vector3.Clamp(pass.Eye, space.Min, space.Max)) > limit) return (0, 0);
        int first = pass.ChosenCount;
        if (pass.Chosen.Length < first + d.Count) Array.Resize(ref pass.Chosen, (first + d.Count) * 2);
        var shape = d.Mesh.Bounds;
        // The farthest any point of the mesh can be from its own origin, whatever the rotation:
        // centre (0, 1, 0) with extents (1, 1, 1) gives 1 + 1.73 = 2.73.
        float reach = shape.Center.Length() + shape.Extents.Length();
        for (int i = 0; i < d.Count; i++)
        {
            ref var place = ref d.Places[i];
            var at = place.Translation;
            if (Vector3.DistanceSquared(at, pass.Eye) > limit * limit) continue;
            // The length of the first row is the copy's scale along its x axis and is used for all
            // three; at scale 2 a reach of 2.73 becomes 5.46.
            if (frustum.Sees(at, new(reach * new Vector3(place.M11, place.M12, place.M13).Length()))) pass.Chosen[pass.ChosenCount++] = i;
        }
        return (first, pass.ChosenCount - first);
    }

    static bool Shows(Camera camera, int layer, Camera? only = null) =>
        (camera.CullingMask >> layer & 1) != 0 && (only is null || ReferenceEquals(only, camera));

    // Things with equal keys are drawn in the order in which they come.
    void SortLists()
    {
        for (int i = 1; i < lists.Count; i++)
        {
            var list = lists[i];
            int at = i;
            for (; at > 0 && lists[at - 1].Sequence > list.Sequence; at--) lists[at] = lists[at - 1];
            lists[at] = list;
        }
    }

    /// <summary>
    /// Adds one item for each material, not for each part. Surplus materials draw the last part
    /// again, so two parts with three materials give parts 0, 1 and 1.
    /// </summary>
    internal void AddMesh(DrawPass pass, Renderer r, Mesh? mesh, DrawKind kind, float distance, int firstBone = 0, EffectMesh? effect = null)
    {
        if (mesh == null || mesh!.Parts.Length == 0) return;
        mesh = FormOf(pass, r, mesh!, distance);
        var materials = r.MaterialList;
        int lights = LightsOn(pass, r.Owner.Layer, r.Center, r.Extent);
        for (int i = 0; i < materials.Length; i++)
        {
            var material = materials[i].OrNull();
            // For opaque things Fine packs ten bits of the material's id above eight of the
            // mesh's, so material 5 and mesh 7 give 1287. Different ids that share these bits
            // merely sort together; Join compares the objects themselves.
            ref var item = ref pass.Add(Key(r.SortingLayer, r.SortingOrder, material?.Queue ?? Shader.Geometry, distance, Fine(material, mesh)));
            (item.Kind, item.Mesh, item.Part, item.Material, item.Values, item.Renderer) = (kind, mesh, Math.Min(i, mesh.Parts.Length - 1), material, r.ValuesOrNull, r);
            (item.World, item.Lights, item.FirstBone, item.Layer, item.Effect) = (r.World, lights, firstBone, (byte)r.Owner.Layer, effect);
        }
    }

    // Equal materials come together, and below them equal shapes, which are then drawn at once.
    static int Fine(Material? material, Mesh mesh) =>
        material is null ? 0 : material.Queue < Shader.Transparent - 500 ? (material.Id & 0x3FF) << 8 | mesh.Id & 0xFF : material.Id;

    /// <summary>The simplest form that looks the same from here. One that is shown stays a little longer, so that nothing flickers between two.</summary>
    static Mesh FormOf(DrawPass pass, Renderer r, Mesh mesh, float distance)
    {
        // What would show on a still thing is lost in a body's movements.
        float taken = r is SkinnedRenderer ? 2.8f : 1.6f, kept = taken * 1.25f;
        if (mesh.Simpler is null) return mesh;
        float points = pass.PointsPerUnit * new Vector3(r.World.M11, r.World.M12, r.World.M13).Length();
        if (pass.Projection.M44 == 0)
        {
            Vector3 forward = new(pass.View.M13, pass.View.M23, pass.View.M33);
            // The distance is taken to the near side of the box and kept from reaching zero: 1000
            // points, distance 21 and a half depth of 1 give 1000 / 20 = 50.
            points /= Math.Max(distance - Vector3.Dot(r.Extent, Vector3.Abs(forward)), 0.01f);
        }
        int form = 0;
        // Goes on to simpler forms while their error in points stays below the limit. At 50 points
        // a unit, a deviation of 0.035 makes 1.75: too much for a still thing to change to that
        // form (1.6), but little enough to stay with it (2.0).
        for (; mesh.Simpler is { } simpler && simpler.Deviation * points < (form < r.Form ? kept : taken); form++) mesh = simpler;
        r.Form = form;
        return mesh;
    }

    void AddSprite(DrawPass pass, SpriteRenderer r, float distance)
    {
        var material = r.SharedMaterial == null ? SpriteMaterial : r.SharedMaterial!;
        // The reference holds until the next Add, which may replace the array; LightsOn adds light
        // sets but no items. Fields not set here are zero, since the pass was cleared.
        ref var item = ref pass.Add(Key(r.SortingLayer, r.SortingOrder, material.Queue, distance, r.Id));
        (item.Kind, item.Mesh, item.Material, item.Values, item.Renderer) = (DrawKind.Mesh, r.Shape(), material, r.Values(), r);
        (item.World, item.Lights) = (r.World, LightsOn(pass, r.Owner.Layer, r.Center, r.Extent));
    }

    /// <summary>Finds the lights on a box. Things without a lamp nearby share one set for each layer.</summary>
    int LightsOn(DrawPass pass, int layer, Vector3 center, Vector3 extent)
    {
        int found = 0;
        if (extent.X < float.PositiveInfinity)
            foreach (var light in Lights)
            {
                if (light.Type is not (LightType.Point or LightType.Spot) || (light.CullingMask >> layer & 1) == 0) continue;
                // How far the lamp lies outside the box on each axis; negative values mean within
                // and count as 0. A lamp 5 away on x from the centre of a box of half-size 2 is at
                // distance 3.
                var to = Vector3.Abs(light.Transform.Position - center) - extent;
                float distance = Vector3.Max(to, default).Length();
                if (distance >= light.Range) continue;
                int at = Math.Min(found, LightSet.Points - 1);
                if (found == LightSet.Points && distance >= nearDistance[at]) continue;
                // Moves farther lamps back to make room. With four found at 1, 2, 5 and 8, a new
                // one at 3 pushes out the 8 and leaves 1, 2, 3, 5.
                for (; at > 0 && nearDistance[at - 1] > distance; at--) (near[at], nearDistance[at]) = (near[at - 1], nearDistance[at - 1]);
                (near[at], nearDistance[at]) = (light, distance);
                if (found < LightSet.Points) found++;
            }
        if (found == 0 && layerLights[layer] >= 0) return layerLights[layer];

        ref var set = ref pass.AddLights(out int index);
        foreach (var light in Lights)
        {
            if (light.Type != LightType.Directional || (light.CullingMask >> layer & 1) == 0) continue;
            set.Vectors[set.DirectionalCount] = new(light.Transform.Forward, 0);
            set.Vectors[LightSet.Directional + set.DirectionalCount] = (light.Color * light.Intensity).ToVector4();
            if (++set.DirectionalCount == LightSet.Directional) break;
        }
        for (int i = 0; i < found; i++)
        {
            var light = near[i]!;
            int at = LightSet.Directional * 2 + i * 3;
            set.Vectors[at] = new(light.Transform.Position, Math.Max(light.Range, 0.001f));
            var color = (light.Color * light.Intensity).ToVector4();
            // The cosine of half the cone, 0.866 for a spot of 60 degrees. −2 lies below every
            // cosine and so marks a point light, which has no cone.
            color.W = light.Type == LightType.Spot ? MathF.Cos(light.SpotAngle / 2 * Geo.ToRadians) : -2;
            set.Vectors[at + 1] = color;
            set.Vectors[at + 2] = new(light.Transform.Forward, 0);
        }
        set.PointCount = found;
        if (found == 0) layerLights[layer] = index;
        return index;
    }

    void Project(DrawPass pass, Camera camera, Projector projector)
    {
        var t = projector.Transform;
        Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(t.Rotation) * Matrix4x4.CreateTranslation(t.Position), out var view);
        float nearPlane = Math.Max(projector.Near, 0.001f), farPlane = Math.Max(projector.Far, nearPlane + 0.001f), aspect = Math.Max(projector.Aspect, 0.001f);
        var onto = view * (projector.Orthographic
            ? Matrix4x4.CreateOrthographicLeftHanded(projector.OrthographicSize * 2 * aspect, projector.OrthographicSize * 2,
                projector.Near, Math.Max(projector.Far, projector.Near + 0.001f))
            : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(Math.Clamp(projector.FieldOfView, 1, 179) * Geo.ToRadians, aspect, nearPlane, farPlane));
        var frustum = new Frustum(onto);
        foreach (var r in camera.Visible)
        {
            if (!r.Alive() || (projector.IgnoredLayers >> r.Owner.Layer & 1) != 0 || r is not MeshRenderer { Mesh: { } mesh } || !frustum.Sees(r.Center, r.Extent)) continue;
            // Takes the same steps to the form that AddMesh chose for this camera, so that the
            // projected picture lies on the surface that was drawn. Projectors must therefore come
            // after the renderers.
            for (int form = 0; form < r.Form && mesh.Simpler is { } simpler; form++) mesh = simpler;
            for (int i = 0; i < mesh.Parts.Length; i++)
            {
                ref var item = ref pass.Add(Key(r.SortingLayer, r.SortingOrder, Math.Max(projector.Material!.Queue, Shader.CutOut + 2), 0, projector.Id));
                (item.Kind, item.Mesh, item.Part, item.Material) = (DrawKind.Projected, mesh, i, projector.Material);
                (item.World, item.Onto) = (r.World, onto);
            }
        }
    }

    // A sphere seen from inside; u goes once round, v from straight down to straight up.
    static Mesh MakeSky()
    {
        const int around = 24, up = 12;
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        // Both loops include their end: the first column is repeated as the last, with u = 1
        // instead of 0, so that the texture closes at the seam. That makes 13 × 25 = 325 vertices.
        for (int y = 0; y <= up; y++)
            for (int x = 0; x <= around; x++)
            {
                float yaw = x * MathF.Tau / around, pitch = (y / (float)up - 0.5f) * MathF.PI;
                Vector3 at = new(MathF.Sin(yaw) * MathF.Cos(pitch), MathF.Sin(pitch), MathF.Cos(yaw) * MathF.Cos(pitch));
                vertices.Add(new(at, -at, new(x / (float)around, y / (float)up)));
            }
        for (int y = 0; y < up; y++)
            for (int x = 0; x < around; x++)
            {
                int a = y * (around + 1) + x, b = a + around + 1;
                indices.AddRange([a, b, b + 1, a, b + 1, a + 1]);
            }
        return new([.. vertices], [.. indices]) { Name = "Sky" };
    }
}
