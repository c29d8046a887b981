namespace Client;

public partial class GameAvatar : IPool, IMagicProxy
{
    [NotBuilt] public ulong tempId;

    [NotBuilt] public override void ResetData() { }
    [NotBuilt] public virtual void onMagicHit() { }
    [NotBuilt] public virtual void onMagicHitTarget(uint skillId, IMagicProxy? dstAvatar) { }
    [NotBuilt] public virtual void onStiffOrHang(uint effect, float effectPara) { }
    [NotBuilt] public virtual Transform? getTransformForDir() => null;
    [NotBuilt] public Transform? getBindBone(string bindName) => null;
    [NotBuilt] public void stopSkillAnimation() { }
    [NotBuilt] public void changeRimColor(Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD) { }
    [NotBuilt] public virtual bool isMainRole() => false;
    [NotBuilt] public virtual float getBodyHeight() => 0;
    [NotBuilt] public void playRecoil(Vector3 targetPos) { }
    [NotBuilt] public void PlayAnimation(string aniName, bool corssFade) { }
    [NotBuilt] public virtual uint getFightSoulId() => 0;
    [NotBuilt] public float GetBoxColliderHeight() => 0;
    [NotBuilt] public Vector2 GetGridPos() => default;
    [NotBuilt] public virtual Vector2 GetRealGridPos() => default;
    [NotBuilt] public Vector3 getPos() => default;
    [NotBuilt] public Vector3 getVec3Dir() => default;
    [NotBuilt] public ulong getTempId() => 0;
    [NotBuilt] public virtual Transform? getTransformForPos() => null;
    [NotBuilt] public virtual string getName() => "";
    [NotBuilt] public bool isDeath() => false;
    [NotBuilt] public bool isViewers() => false;
    [NotBuilt] public bool isModCreated() => false;
    [NotBuilt] public virtual byte getEntryType() => 0;
    [NotBuilt] public void SetGuildNameText(string text) { }
    [NotBuilt] public void setTitleActive(bool active) { }
    [NotBuilt] public void showChatBubble(string text) { }
    [NotBuilt] public virtual void setVisible(bool visible) { }
    [NotBuilt] public bool isVisible() => false;
    [NotBuilt] public virtual void Clear() { }
    [NotBuilt] public void FadeOut() { }
}
