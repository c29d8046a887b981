namespace Client;

/// <summary>Bones that carry weapons. A weapon's place is one of these, or both hands.</summary>
[LuaVisible]
public static class BindBonePosDict
{
    public const string WeaponLeft_BindBoneName = "wuqiZDL";
    public const string WeaponRight_BindBoneName = "wuqiZDR";
    public const string WEAPON_LEFT_RIGHT = "wuqiZDLR";
}

/// <summary>One thing that hangs on a model in a window.</summary>
[LuaVisible]
public sealed class ElementObjectInfo(int type)
{
    public readonly int type = type;
    public uint curResId;
    public string? assetName;
    /// <summary>A bone anywhere below the body, or a path from the body.</summary>
    public string? boneNodeStr;
    public string? bonePathStr;
    public Vector3 localPosition;
    public Vector3 localEulerAngles;
    public Vector3 localScale;

    AssetGameObjectProxy? _proxy;

    public AssetGameObjectProxy proxy
    {
        get
        {
            if (_proxy != null) return _proxy;
            _proxy = AssetGameObjectProxy.Create();
            _proxy.addOnParam = this;
            return _proxy;
        }
    }

    /// <summary>What hangs there now.</summary>
    [LuaHidden] public SceneObject? Shown => _proxy?.getInstObj().OrNull();

    [LuaHidden]
    public void releaseRes()
    {
        _proxy?.destroy();
        _proxy = null;
    }

    public void destroy()
    {
        curResId = 0;
        assetName = boneNodeStr = bonePathStr = null;
        releaseRes();
        localPosition = localEulerAngles = localScale = default;
    }
}
