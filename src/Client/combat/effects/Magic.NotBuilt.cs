namespace Client;

public partial class Magic : IPool
{
    [NotBuilt] public uint uuid;
    [NotBuilt] public IMagicProxy? attackAvatar;
    [NotBuilt] public Action<Magic>? magicEndCallBack;

    [NotBuilt] public override void ResetData() { }
    [NotBuilt] public void die() { }
    [NotBuilt] public void destory() { }
    [NotBuilt] public float getMagicLife() => 0;
    [NotBuilt] public uint delaySkillId;
}
