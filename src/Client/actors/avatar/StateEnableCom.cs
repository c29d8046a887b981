namespace Client;

/// <summary>Tells a player that its node became active again.</summary>
[LuaVisible]
public sealed class StateEnableCom : Component
{
    PlayerBase? player;

    [LuaHidden] public void setPlayer(PlayerBase? player) => this.player = player;
    public RoleVo? getPlayerRoleVo() => player?.getRoleVo();

    public override void OnEnabled() => player?.onEnable();
}
