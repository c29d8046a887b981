/*
 * Holds the values that a shader is drawn with, in arrays that run parallel to the shader's
 * Properties: one index, found by name, serves values, arrays and textures. The Shader setter
 * alone sizes these arrays, so a material without a shader has empty ones and its setters do
 * nothing. MaterialValues works differently: it is bound to no shader and keeps a short list of
 * entries, found by the process-wide property number, so it takes a name whether or not a shader
 * has it.
 */
namespace Engine;

/// <summary>A shader with values for its properties. Setting a property that the shader lacks does nothing.</summary>
public sealed class Material : EngineObject, IColored
{
    Shader? shader;
    /// <summary>
    /// Two slots for each property, so property 3 begins at slot 6. The getters and setters here
    /// use the first: the value itself or, for a texture, its scale in X and Y and its offset in Z
    /// and W.
    /// </summary>
    Vector4[] values = [];
    Vector4[]?[] arrays = [];
    Texture?[] textures = [];
    /// <summary>
    /// Negative means unset; 0 already counts as a queue of its own.
    /// </summary>
    int ownQueue = -1;

    public Material(Shader? shader) { Shader = shader; Name = shader?.Name ?? ""; }
    public Material(string shaderName) : this(Shader.Find(shaderName)) { }
    public Material(Material other) : this(other.Shader) => CopyFrom(other);

    /// <summary>A new shader takes over the values of the properties that both have.</summary>
    public Shader? Shader
    {
        get => shader;
        set
        {
            if (ReferenceEquals(shader, value)) return;
            // The old state is set aside before the arrays are replaced, because properties and
            // keywords may have other indices in the new shader and are matched by name below.
            var (oldShader, oldValues, oldArrays, oldTextures, oldKeywords) = (shader, values, arrays, textures, KeywordBits);
            shader = value;
            var properties = value is null ? [] : value.Properties;
            values = new Vector4[properties.Length * 2];
            arrays = new Vector4[]?[properties.Length];
            textures = new Texture?[properties.Length];
            KeywordBits = 0;
            for (int i = 0; i < properties.Length; i++)
            {
                int old = oldShader is null ? -1 : oldShader.IndexOf(properties[i].Name);
                // Textures pass only to textures, as their slot holds scale and offset, which
                // would make no sense as a number or colour. Among the other kinds a value is
                // carried over as it is, for instance from a float to a vector.
                if (old >= 0 && (oldShader!.Properties[old].Kind == PropertyKind.Texture) == (properties[i].Kind == PropertyKind.Texture))
                {
                    (values[i * 2], values[i * 2 + 1], arrays[i], textures[i]) = (oldValues[old * 2], oldValues[old * 2 + 1], oldArrays[old], oldTextures[old]);
                    continue;
                }
                // A texture starts at scale 1 and offset 0, so it fits once.
                values[i * 2] = properties[i].Kind == PropertyKind.Texture ? new(1, 1, 0, 0) : properties[i].Default;
            }
            // Bits can't be copied as they are: a keyword at index 2 of the old shader may be at
            // index 0 of the new one, so bit 2 becomes bit 0. Keywords that the new shader lacks
            // are dropped.
            if (oldShader is not null && value is not null)
                for (int k = 0; k < oldShader.Keywords.Length; k++)
                    if ((oldKeywords >> k & 1) != 0) SetKeyword(oldShader.Keywords[k], true);
            Revision++;
        }
    }

    /// <summary>The shader's queue unless set; −1 goes back to it.</summary>
    public int Queue { get => ownQueue >= 0 ? ownQueue : shader?.Queue ?? Shader.Geometry; set => ownQueue = value; }

    /// <summary>"_Color", or "_TintColor" where the shader has only that.</summary>
    public Color Color
    {
        get => GetColor(ColorName);
        set => SetColor(ColorName, value);
    }

    string ColorName => Has("_Color") || !Has("_TintColor") ? "_Color" : "_TintColor";

    public Texture? MainTexture { get => GetTexture("_MainTex"); set => SetTexture("_MainTex", value); }

    public bool Has(string name) => IndexOf(name) >= 0;

    public float GetFloat(string name) => GetVector(name).X;
    public int GetInt(string name) => (int)GetFloat(name);
    public Color GetColor(string name) => new(GetVector(name));
    /// <summary>Zero when the shader lacks the property.</summary>
    public Vector4 GetVector(string name) => IndexOf(name) is >= 0 and var i ? values[i * 2] : default;
    public Texture? GetTexture(string name) => IndexOf(name) is >= 0 and var i ? textures[i].OrNull() : null;

    public void SetFloat(string name, float value) => SetVector(name, new(value, 0, 0, 0));
    public void SetInt(string name, int value) => SetVector(name, new(value, 0, 0, 0));
    public void SetColor(string name, Color value) => SetVector(name, value.ToVector4());

    public void SetVector(string name, Vector4 value)
    {
        // Textures are left out, or the call would overwrite their scale and offset.
        if (IndexOf(name) is >= 0 and var i && shader!.Properties[i].Kind != PropertyKind.Texture) values[i * 2] = value;
    }

    public void SetVectors(string name, Vector4[] value)
    {
        // Keeps the caller's array itself, so later changes to its elements show here too.
        if (IndexOf(name) is >= 0 and var i) arrays[i] = value;
    }

    public void SetTexture(string name, Texture? value)
    {
        if (IndexOf(name) is >= 0 and var i) textures[i] = value;
    }

    /// <summary>How often the texture fits along u and v, and where it starts.</summary>
    public void SetTextureScale(string name, Vector2 scale)
    {
        if (TextureIndex(name) is >= 0 and var i) (values[i * 2].X, values[i * 2].Y) = (scale.X, scale.Y);
    }

    public void SetTextureOffset(string name, Vector2 offset)
    {
        if (TextureIndex(name) is >= 0 and var i) (values[i * 2].Z, values[i * 2].W) = (offset.X, offset.Y);
    }

    public Vector2 GetTextureOffset(string name) => TextureIndex(name) is >= 0 and var i ? new(values[i * 2].Z, values[i * 2].W) : default;

    /// <summary>Switches a variant of the shader on or off.</summary>
    public void SetKeyword(string keyword, bool on)
    {
        int k = shader is null ? -1 : Array.IndexOf(shader.Keywords, keyword);
        if (k < 0) return;
        KeywordBits = on ? KeywordBits | 1u << k : KeywordBits & ~(1u << k);
    }

    public bool HasKeyword(string keyword) =>
        shader is not null && Array.IndexOf(shader.Keywords, keyword) is >= 0 and var k && (KeywordBits >> k & 1) != 0;

    /// <summary>Takes the shader and all values of another material.</summary>
    public void CopyFrom(Material other)
    {
        // Must come first: it gives the arrays the lengths that the copies below need, and makes
        // the keyword bits mean the same in both. Vector arrays and textures are copied as
        // references and are then shared by both materials.
        Shader = other.Shader;
        other.values.CopyTo(values, 0);
        other.arrays.CopyTo(arrays, 0);
        other.textures.CopyTo(textures, 0);
        KeywordBits = other.KeywordBits;
        ownQueue = other.ownQueue;
        // The copy constructor has already set the shader's name, so the other material's name is
        // taken only where that was empty.
        if (Name.Length == 0) Name = other.Name;
    }

    /// <summary>Colours and numbers between those of two materials with the same shader.</summary>
    public void Lerp(Material a, Material b, float t)
    {
        if (!ReferenceEquals(a.shader, b.shader) || !ReferenceEquals(shader, a.shader)) return;
        t = Math.Clamp(t, 0, 1);
        // Texture scales and offsets lie in the same array and are blended too; textures, vector
        // arrays and keywords stay as they are.
        for (int i = 0; i < values.Length; i++) values[i] = Vector4.Lerp(a.values[i], b.values[i], t);
    }

    /// <summary>
    /// Bit k stands for the shader's Keywords[k], so the bits mean something only together with
    /// that shader, and there is room for 32.
    /// </summary>
    internal uint KeywordBits;
    internal int Revision;
    internal ReadOnlySpan<Vector4> Values => values;
    internal Texture? TextureAt(int index) => textures[index];
    internal Vector4[]? ArrayAt(int index) => arrays[index];

    int IndexOf(string name) => shader is null ? -1 : shader.IndexOf(name);
    int TextureIndex(string name) => IndexOf(name) is >= 0 and var i && shader!.Properties[i].Kind == PropertyKind.Texture ? i : -1;
}

/// <summary>Values that override those of the material for one renderer or one instanced drawing.</summary>
public sealed class MaterialValues
{
    internal struct Entry
    {
        public int Id;
        public Vector4 Value;
        public Texture? Texture;
        public Vector4[]? Array;
    }

    internal Entry[] Entries = new Entry[4];
    internal int Count;

    public bool Empty => Count == 0;
    /// <summary>
    /// The entries are wiped as well as the count, because At sets only the number of a reused
    /// slot, and an old texture or array would come back with it.
    /// </summary>
    public void Clear() { Array.Clear(Entries); Count = 0; }

    /// <summary>Whether both change a material in the same way.</summary>
    internal static bool Same(MaterialValues? a, MaterialValues? b)
    {
        int count = a?.Count ?? 0;
        // Null and empty count as the same, since neither overrides anything.
        if (ReferenceEquals(a, b) || count == 0 && b is null or { Count: 0 }) return true;
        if (count != (b?.Count ?? 0)) return false;
        for (int i = 0; i < count; i++)
        {
            ref var x = ref a!.Entries[i];
            ref var y = ref b!.Entries[i];
            // Compared place by place, so the same values set in another order count as different,
            // and so does an entry with a vector array unless both are one object.
            if (x.Id != y.Id || x.Value != y.Value || x.Array is not null || y.Array is not null || !ReferenceEquals(x.Texture, y.Texture)) return false;
        }
        return true;
    }


    public void SetFloat(string name, float value) => At(name).Value = new(value, 0, 0, 0);
    public void SetColor(string name, Color value) => At(name).Value = value.ToVector4();
    public void SetVector(string name, Vector4 value) => At(name).Value = value;
    public void SetTexture(string name, Texture? value) => At(name).Texture = value;
    /// <summary>One vector for each copy of an instanced drawing, or an array property.</summary>
    public void SetVectors(string name, Vector4[] value) => At(name).Array = value;

    public float GetFloat(string name) => GetVector(name).X;
    public Vector4 GetVector(string name)
    {
        int id = Shader.PropertyId(name);
        for (int i = 0; i < Count; i++) if (Entries[i].Id == id) return Entries[i].Value;
        return default;
    }

    ref Entry At(string name)
    {
        int id = Shader.PropertyId(name);
        for (int i = 0; i < Count; i++) if (Entries[i].Id == id) return ref Entries[i];
        if (Count == Entries.Length) Array.Resize(ref Entries, Count * 2);
        Entries[Count].Id = id;
        // The reference points into the current array and must be used at once: a later At may
        // replace the array when it grows.
        return ref Entries[Count++];
    }
}
