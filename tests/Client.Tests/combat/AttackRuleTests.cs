/*
 * Checks the rules by which the own player may attack a target, and the flags that forbid it to
 * move. The constructor builds a player without a server and gives it a country, an alliance, a
 * guild and a tribe; Other and Npc make targets that differ from it unless a test changes them.
 * The tests set the mode first, then ask checkPkRule or isCanAttackTarget. Team list, body rules
 * and move flags are reached through shared objects or static methods, not through the player
 * built here.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class AttackRuleTests : SceneTest, IClassFixture<BuiltContent>
{
    const uint Mara = 1001, Slime = 2001;

    readonly MainPlayer own;

    public AttackRuleTests(BuiltContent content) : base(content)
    {
        // The values set here are the ones the tests repeat to make somebody akin: country 1,
        // alliance 2, guild 5, tribe 9.
        own = new SceneObject("game").AddComponent<GameMain>().m_SelfPlayer;
        own.SubmitEnterGame = true;
        own.setMainData(new() { tempID = 1, country = 1, allianceID = 2 });
        own.setRoleVo(new() { tempID = 1, dwGuildID = 5, country = 1, allianceID = 2, tribeID = 9, states = new byte[200] });
    }

    /// <summary>
    /// Without a change this is a stranger: country 7 and nothing set for guild, alliance or tribe.
    /// The change is applied before the role reaches the player, so whatever is derived from it
    /// sees the final values.
    /// </summary>
    static Player Other(Action<RoleVo>? change = null)
    {
        var role = new RoleVo { tempID = 2, country = 7, states = new byte[200] };
        change?.Invoke(role);
        var player = new Player();
        player.setRoleVo(role);
        player.updateArea();
        return player;
    }

    /// <summary>
    /// Alive with 10 of 10 hp and, unless the change sets one, without a country. The record is
    /// changed before initData takes it.
    /// </summary>
    static SceneMonster Npc(uint kind, Action<NpcVo>? change = null)
    {
        var record = new NpcVo { tempID = 3, baseId = kind, hp = 10, maxHp = 10, states = new byte[200] };
        change?.Invoke(record);
        var npc = new SceneMonster();
        npc.initData(record);
        npc.Load();
        return npc;
    }

    /// <summary>
    /// Each text names those who may be attacked, in the order of the list in the test; whoever is
    /// missing is spared. Force, for example, leaves out both guild and mate.
    /// </summary>
    [Theory]
    [InlineData(PKModeType.PEACE, "")]
    [InlineData(PKModeType.ALL, "stranger guild country alliance tribe mate")]
    [InlineData(PKModeType.GUILD, "stranger country alliance tribe mate")]
    [InlineData(PKModeType.CAMP, "stranger guild alliance tribe mate")]
    [InlineData(PKModeType.GROUP, "stranger guild country alliance mate")]
    [InlineData(PKModeType.Force, "stranger country alliance tribe")]
    [InlineData(PKModeType.ALLIANCE, "stranger guild country tribe mate")]
    [InlineData(PKModeType.PK, "stranger guild country alliance tribe mate")]
    public void Each_mode_spares_its_own(PKModeType mode, string attackable)
    {
        own.setPkMode((byte)mode);
        // Being a mate depends on this list alone: role 77 shares nothing else with the player.
        ScenePlayerManager.getInstance().m_teamMenbers.Add(77);
        var others = new (string Name, Player Player)[]
        {
            ("stranger", Other()), ("guild", Other(role => role.dwGuildID = 5)), ("country", Other(role => role.country = 1)),
            ("alliance", Other(role => role.allianceID = 2)), ("tribe", Other(role => role.tribeID = 9)), ("mate", Other(role => role.tempID = 77)),
        };
        Assert.Equal(attackable, string.Join(' ', others.Where(other => own.checkPkRule(other.Player)).Select(other => other.Name)));
    }

    [Fact]
    public void The_first_reason_is_told()
    {
        own.setPkMode((byte)PKModeType.ALL);
        var dead = Other();
        dead.setIsDeath(true);
        // TargetNull comes with the result true. It stands for no target at all as well as for the
        // slime that may be attacked; every other reason goes with false.
        var cases = new (GameAvatar? Target, MainPlayer.ECantAttackType Reason)[]
        {
            (null, MainPlayer.ECantAttackType.TargetNull),
            (own, MainPlayer.ECantAttackType.TargetIsSelf),
            (Other(role => role.tribeID = 9), MainPlayer.ECantAttackType.IsSameTribe),
            (dead, MainPlayer.ECantAttackType.TargetIsDeath),
            (Npc(Mara), MainPlayer.ECantAttackType.CantAttackTarget),
            (Npc(Slime), MainPlayer.ECantAttackType.TargetNull),
            (Npc(Slime, npc => npc.country = 1), MainPlayer.ECantAttackType.IsSameTribe),
        };
        foreach (var (target, reason) in cases)
        {
            Assert.Equal(reason == MainPlayer.ECantAttackType.TargetNull, own.isCanAttackTarget(out int code, target));
            Assert.Equal(reason, (MainPlayer.ECantAttackType)code);
        }

        own.setPkMode((byte)PKModeType.PEACE);
        // The dead one now has two reasons against him, and the mode is told before the death.
        Assert.False(own.isCanAttackTarget(out int spared, dead));
        Assert.Equal(MainPlayer.ECantAttackType.IsPkRuleError, (MainPlayer.ECantAttackType)spared);
    }

    [Fact]
    public void A_body_may_be_forbidden_some_targets()
    {
        own.setPkMode((byte)PKModeType.ALL);
        var slime = Npc(Slime);
        // The list belongs to the body the player wears now. A monster is entered as 10000 plus
        // its type, so the rule hits the slime and leaves the other player attackable.
        DataManager.getInstance().AttackCheckByResTypeDict[own.curAvatarResType] = [10000 + slime.npcCfg!.type];
        Assert.False(own.isCanAttackTarget(out int code, slime));
        Assert.Equal(MainPlayer.ECantAttackType.AvatarResTypeError, (MainPlayer.ECantAttackType)code);
        Assert.True(own.isCanAttackTarget(Other()));
    }

    [Fact]
    public void A_reason_not_to_move_counts_alone_or_among_others()
    {
        MainPlayer.SetMoveDisabled(EMoveDisabledState.JUMP);
        Assert.True(MainPlayer.IsMoveDisableByState(EMoveDisabledState.JUMP));
        // The states add up: with two of them set, IsMoveDisableByState denies each single one,
        // while IsMoveStateUse still finds JUMP among them.
        MainPlayer.SetMoveDisabled(EMoveDisabledState.TUOGUAN);
        Assert.False(MainPlayer.IsMoveDisableByState(EMoveDisabledState.JUMP));
        Assert.True(MainPlayer.IsMoveStateUse(EMoveDisabledState.JUMP));
        // With false TUOGUAN survives and is alone again; with true nothing is left.
        MainPlayer.ClearMoveDisabledState(false);
        Assert.True(MainPlayer.IsMoveDisableByState(EMoveDisabledState.TUOGUAN));
        MainPlayer.ClearMoveDisabledState(true);
        Assert.False(MainPlayer.IsMoveDisabled());
    }
}
