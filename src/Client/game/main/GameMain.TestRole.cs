/*
 * Builds a fixed local player for running without a server, filling both the scene's role record
 * and the main user data, then adds the role to the scene.
 */
namespace Client;

public sealed partial class GameMain
{
    /// <summary>The own role of single-player mode, in place of the server's.</summary>
    [LuaHidden]
    public void AddTestRole()
    {
        // Role, main data and m_SelfPlayer must share this id to mean the same player.
        const ulong tempId = 110588697634;
        Util.Log("singlePlayer:onLoadSceneComplete");
        var role = new RoleVo
        {
            country = 4, hp = 200, maxHp = 200, movespeed = 220, level = 1, tempID = tempId, rotation = 5, x = 156, y = 146,
            attackspeed = 100, gameZoneID = 380, name = "j380.testtest", type = 2,
            sculpt = { bodyId = 0, handId = 8220001, weaponEffect = 512 },
        };
        // Existing main data is reused; the values repeat those of role and must change together.
        var data = m_SelfPlayer.mainData ??= new t_MainUserData();
        data.country = 4;
        data.hp = 200;
        data.maxhp = 200;
        data.level = 1;
        data.moveSpeed = 220;
        data.tempID = tempId;
        m_SelfPlayer.setMainPlayTempId(tempId);
        ScenePlayerManager.getInstance().AddPlayer(role, false);
    }
}
