/*
 * Takes the part of attacker or target in effect tests. Requests such as hits, animations and rim
 * colours are written to Told as short texts in the order they come, while questions get fixed
 * answers or the values of settable fields. Position and facing live in a real scene object with a
 * "hip" bone one unit above it, so effects can follow the body or be bound to it.
 */
using System.Numerics;
using Engine;

namespace Client.Tests;

/// <summary>Somebody who casts and suffers effects, and notes what they ask for.</summary>
sealed class Body : IMagicProxy
{
    readonly SceneObject place = new("place"), bone = new("hip");

    public readonly List<string> Told = [];
    /// <summary>
    /// Changing it while an effect runs makes the same body pass for somebody else.
    /// </summary>
    public ulong Id = 1;
    public float Height = 2;

    public Body(Vector3 at, Vector3 facing = default)
    {
        place.Transform.Position = at;
        place.Transform.Forward = facing;
        bone.Transform.SetParent(place.Transform, false);
        bone.Transform.LocalPosition = Vector3.UnitY;
    }

    public Transform Transform => place.Transform;
    public Transform Bone => bone.Transform;

    public Vector3 getPos() => place.Transform.Position;
    public Vector3 getVec3Dir() => place.Transform.Forward;
    /// <summary>
    /// Null once the place was destroyed, so an effect can notice that the body is gone.
    /// </summary>
    public Transform? getTransformForPos() => place.Alive() ? place.Transform : null;
    public Transform? getTransformForDir() => getTransformForPos();
    public Transform? getBindBone(string bindName) => bindName == "hip" ? bone.Transform : null;
    public void onMagicHit() => Told.Add("hit");
    /// <summary>
    /// A target that is null or no Body leaves the number out: "7 reached ".
    /// </summary>
    public void onMagicHitTarget(uint skillId, IMagicProxy? target) => Told.Add($"{skillId} reached {(target as Body)?.Id}");
    public void onStiffOrHang(uint effect, float effectPara) { }
    public void stopSkillAnimation() => Told.Add("stop");
    public void changeRimColor(Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD) => Told.Add("rim " + rimPower);
    public bool isMainRole() => false;
    public bool isDeath() => false;
    public bool isModCreated() => true;
    public float getBodyHeight() => Height;
    public ulong getTempId() => Id;
    public void playRecoil(Vector3 targetPos) => Told.Add("recoil");
    public void PlayAnimation(string aniName, bool corssFade) => Told.Add("play " + aniName);
    public uint getFightSoulId() => 0;
}
