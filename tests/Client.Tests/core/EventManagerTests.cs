/*
 * Pins down the order in which EventManager calls its handlers and what happens when they are
 * added, removed, stopped or fail. Handlers made by Handler write their name and data into the
 * calls list, and Sent turns one send of "e" into a string such as "A1 B1", so the expected order
 * can be read directly. The last test does the same from Lua. xUnit builds a new instance for a
 * test, so bus and list start empty.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class EventManagerTests : GameTest
{
    readonly EventManager bus = new();
    readonly List<string> calls = [];

    /// <summary>
    /// Returns a new delegate at each call, so a test that wants to remove a handler has to keep
    /// the one it added. The result true asks to stop the event, and "then" runs after the call is
    /// noted. Null data adds nothing to the name.
    /// </summary>
    OnEvent Handler(string name, bool result = true, Action? then = null) => (_, data) =>
    {
        calls.Add(name + data);
        then?.Invoke();
        return result;
    };

    /// <summary>
    /// Clears the list first, so the string holds the calls of this send alone.
    /// </summary>
    string Sent(object? data = null, bool stoppable = false)
    {
        calls.Clear();
        bus.Send("e", data, stoppable);
        return string.Join(" ", calls);
    }

    /// <summary>
    /// Adding B twice still gives one call. Removing A frees the first place, removing the unknown
    /// D changes nothing, and D then takes A's place and runs before B.
    /// </summary>
    [Fact]
    public void A_new_handler_takes_the_first_freed_place()
    {
        OnEvent a = Handler("A"), b = Handler("B"), c = Handler("C"), d = Handler("D");
        bus.Add("e", a);
        bus.Add("e", b);
        bus.Add("e", b);
        bus.Add("e", c);
        Assert.Equal("A1 B1 C1", Sent(1));
        bus.Rem("e", a);
        bus.Rem("e", d);
        bus.Add("e", d);
        Assert.Equal("D B C", Sent());
        bus.Rem("e", b);
        // One of the three places is empty after B has left.
        Assert.Equal("1/3,n:0", bus.getDebugInfo());
    }

    [Fact]
    public void Handlers_come_and_go_while_the_event_runs()
    {
        OnEvent late = Handler("late"), gone = Handler("gone");
        bus.Add("e", Handler("first", then: () =>
        {
            bus.Rem("e", gone);
            // Brings a new event name into the bus while "e" is still running, which must not
            // disturb the running send.
            bus.Add("f", late);
        }));
        bus.Add("e", gone);
        bus.Add("e", Handler("last", then: () => bus.Add("e", late)));
        // The place that "gone" left lies before the running handler, so "late" waits for the next send.
        Assert.Equal("first last", Sent());
        Assert.Equal("first late last", Sent());
    }

    /// <summary>
    /// A returns false and B returns true, so a stoppable send ends after B and reports who stopped
    /// it. An ordinary send ignores the results. Once ApplicationQuitMark is set, no handler is
    /// called.
    /// </summary>
    [Fact]
    public void Only_a_stoppable_event_is_stopped()
    {
        bus.Add("e", Handler("A", false));
        bus.Add("e", Handler("B"));
        bus.Add("e", Handler("C"));
        Assert.Equal("A B C", Sent());
        Assert.Equal("A B", Sent(stoppable: true));
        Assert.StartsWith("EventName e Stop by Target ", Assert.Single(Complaints).Text);
        bus.ApplicationQuitMark = true;
        Assert.Equal("", Sent());
    }

    [Fact]
    public void A_failure_reaches_the_sender_and_ends_this_send_only()
    {
        var fails = true;
        bus.Add("e", Handler("A", then: () => { if (fails) throw new InvalidOperationException("broken"); }));
        bus.Add("e", Handler("B"));
        Assert.Throws<InvalidOperationException>(() => Sent());
        Assert.Equal("A", string.Join(" ", calls));
        fails = false;
        Assert.Equal("A B", Sent());
    }

    [Fact]
    public void Scripts_subscribe_under_names_that_end_in_digits()
    {
        using var lua = new LuaState();
        // Collects garbage and lets the state drop references nobody holds. The sends after
        // forget() prove that the bus itself keeps the Lua functions alive.
        lua["forget"] = (Action)(() => { GC.Collect(); GC.WaitForPendingFinalizers(); lua.ReleaseForgotten(); });
        lua.ShowMarked(typeof(EventManager).Assembly);
        lua["bus"] = bus;
        lua.DoText("""
            log = ''
            function on(name, data) log = log .. name .. tostring(data) .. ' ' return false end
            function other(name) log = log .. 'other ' bus:RemoveLuaEvent(name, other) return false end
            bus:AddLuaEvent('e', on) bus:AddLuaEvent('e', on) bus:AddLuaEvent('e1', on) bus:AddLuaEvent('e', other)
            forget()
            bus:Send('e', 7) bus:Send('e1') bus:Send('e')
            bus:RemoveLuaEvent('e', on)
            bus:Send('e')
            """);
        bus.Update();
        // The second subscription of "on" is ignored, "other" removes itself in its first call,
        // and "e1" stays separate from "e". The last send finds no handler left.
        Assert.Equal("e7 other e1nil enil ", lua["log"]);
    }
}
