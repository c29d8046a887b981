/*
 * Checks the way of network commands into Lua and back. A script claims pairs of command and
 * parameter with registerLuaNetMessageCmd; MessageEventsMgr then passes such commands to
 * NetCmdCallBack in the table held by luaNetCmdManager. The script collects what it reads in got,
 * handlers in C# write to seen, and the tests compare the two.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Commands that scripts claim, read and write.</summary>
[Collection("Game")]
public class ScriptCommandTests : ConnectionTest
{
    readonly LuaState lua = new();
    readonly List<string> seen = [];

    public ScriptCommandTests()
    {
        lua.ShowMarked(typeof(GameMain).Assembly);
        // The chunk returns the table with the callback. For 3/3 it first has the C# class read
        // the command, which moves the reading position, so restBuffer must come before the script
        // reads the id itself.
        Messages.luaNetCmdManager = (LuaTableRef)lua.DoText("""
            got = {}
            MessageEventsMgr.getInstance():registerLuaNetMessageCmd(31, 10)
            MessageEventsMgr.getInstance():registerLuaNetMessageCmd(31, 11)
            MessageEventsMgr.getInstance():registerLuaNetMessageCmd(3, 3)
            return { NetCmdCallBack = function(respond)
              local buffer = respond.buffer
              if respond.Cmd == 3 then
                MessageEventsMgr.getInstance():LuaTriigerVelkEvent(respond)
                respond:restBuffer()
              end
              got[#got + 1] = respond.Para .. ":" .. buffer:readQWORDStr()
            end }
            """)[0]!;
        DataManager.getInstance().m_isSceneLoading = false;
        Net.beginConnnect("127.0.0.1", AppConst.port, null, null);
        Until(() => Net.IsConnected() && Server.HasLink, "connect");
    }

    string Got => (string)lua.DoText("return table.concat(got, ' ')")[0]!;

    static byte[] Body(byte cmd, byte para, ulong id) => [cmd, para, 0, 0, 0, 0, .. BitConverter.GetBytes(id), 0, 0, 0, 0];

    [Fact]
    public void Some_wait_for_the_scene_and_keep_their_order()
    {
        DataManager.getInstance().m_isSceneLoading = true;
        Server.Link.Send(Body(31, 10, 1));
        Server.Link.Send(Body(31, 11, 2));
        // The largest id doesn't fit a signed 64-bit number, so the script reads it as text.
        Server.Link.Send(Body(31, 10, ulong.MaxValue));
        Until(() => Got.Length > 0, "the one that doesn't wait");
        // Further frames show that 31/10 really waits for the scene, while 31/11 has overtaken it.
        Steps(5);
        Assert.Equal("11:2", Got);
        DataManager.getInstance().m_isSceneLoading = false;
        Steps(1);
        Assert.Equal("11:2 10:1 10:18446744073709551615", Got);
    }

    [Fact]
    public void A_claimed_command_can_also_reach_its_class()
    {
        Messages.registerEvent<stMainUserUpdateHPMP>(command => seen.Add($"{command.hp} {command.mp}"));
        Server.Link.Send(Body(3, 3, 77));
        Until(() => Got.Length > 0, "the command");
        // The class reads the id's bytes as its own first fields, hence 77 and 0.
        Assert.Equal(["77 0"], seen);
        Assert.Equal("3:77", Got);
    }

    [Fact]
    public void A_script_builds_a_request()
    {
        lua.DoText("""
            local request = LuaRequest(4, 130)
            request.getBuffer:writeUint64Str("18446744073709551615")
            request.getBuffer:writeShort(-2)
            request:writeString("ann", 5)
            sent = request:SendCmd()
            """);
        Until(() => Server.Got.Count > 0, "the request");
        Assert.True((bool)lua["sent"]!);
        // After the empty time come eight bytes of 255, then -2 as 254, 255, then "ann" filled up
        // with zeros to five bytes.
        Assert.Equal([4, 130, 0, 0, 0, 0, 255, 255, 255, 255, 255, 255, 255, 255, 254, 255, 97, 110, 110, 0, 0], Server.Bodies[0]);
    }

    public override void Dispose()
    {
        lua.Dispose();
        base.Dispose();
    }
}
