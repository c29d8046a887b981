namespace Client;

/// <summary>What the first blow of a run goes through, from the button to the numbers, the death and the drop.</summary>
static class FirstBlow
{
    static readonly Type[] classes =
    [
        typeof(SkillButton), typeof(SkillManager), typeof(SkillCfgVo), typeof(StateManager), typeof(AttackCmdVo), typeof(reqSkillStartCmd),
        typeof(ScenePlayerService), typeof(ScenePlayerManager), typeof(SceneNpcManager), typeof(MainPlayer), typeof(PlayerBase), typeof(GameAvatar),
        typeof(SceneMonster), typeof(AvatarAnimation), typeof(Magic), typeof(MagicManager), typeof(AttackVo), typeof(BloodDataConfigVo),
        typeof(BloodEffManager), typeof(BasicFloatManager), typeof(FloatWordEffect), typeof(ExpFloatWordMgr), typeof(ConKillNumShow), typeof(TitleInfo),
        typeof(MonsterDeathEffect), typeof(DeathCastEffct), typeof(MapPropActor), typeof(Tweens),
        typeof(AttackInfoVo), typeof(ParticleEffectCom), typeof(DelayerAction), typeof(PickUpFlights), typeof(PickUpBeizerEffectMgr),
    ];

    public static void Prepare() => WarmStart.Prepare(classes);
}
