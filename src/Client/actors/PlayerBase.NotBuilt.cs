/*
 * Adds role, job and ride queries to GameAvatar, each answering with null, 0, false or empty text.
 */
namespace Client;

public partial class PlayerBase : GameAvatar
{
    [NotBuilt] public RoleVo? getRoleVo() => null;
    [NotBuilt] public void onEnable() { }
    /// <summary>
    /// Through a PlayerBase variable, getJob() binds to this overload with false; through a
    /// GameAvatar variable it calls the inherited virtual getJob(). Overriding one leaves the other
    /// unchanged.
    /// </summary>
    [NotBuilt] public ushort getJob(bool isUseMainJob = false) => 0;
    [NotBuilt] public int getReincarnateLevel() => 0;
    [NotBuilt] public string getRoleName() => "";
    [NotBuilt] public int getFollowType() => 0;
    [NotBuilt] public bool isRideHorse() => false;
}
