/*
 * Checks when component callbacks run, and what deactivating, destroying and cloning objects does
 * to callbacks, timed calls and routines. The order tests attach Recorders, whose callbacks write
 * entries such as "a.Frame" into one shared log; the test then compares the joined log with an
 * expected string. To act in the middle of a callback, a test puts its name in ActIn and the code
 * to run in Act. Caller counts timed calls, routine parts and messages, and Mover supplies the
 * load for the allocation test. Clear the log before the part under test, or entries from the
 * setup are compared too.
 */
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public class LifeCycleTests : EngineTest
{
    /// <summary>
    /// Shared by the Recorders of a test, so the order of entries is the order of callbacks across
    /// objects.
    /// </summary>
    readonly List<string> log = [];

    Recorder Add(string name, Transform? parent = null)
    {
        var o = new SceneObject(name);
        if (parent != null) o.Transform.SetParent(parent, false);
        return Record(o);
    }

    /// <summary>
    /// Keeps the object inactive while the Recorder is attached, because Created and Enabled could
    /// otherwise run before Log and Label are set. Restoring the former state lets them run and be
    /// logged; an object that was inactive stays so and logs nothing yet. Labels tell apart two
    /// Recorders on one object.
    /// </summary>
    Recorder Record(SceneObject o, string label = "")
    {
        var active = o.Active;
        o.Active = false;
        var r = o.AddComponent<Recorder>();
        r.Log = log;
        r.Label = label;
        o.Active = active;
        return r;
    }

    /// <summary>
    /// Clears first, so the result holds just what this one step caused. An empty string means that
    /// no callback ran.
    /// </summary>
    string Frame()
    {
        log.Clear();
        Run.Step(0.02f);
        return string.Join(" ", log);
    }

    /// <summary>
    /// An undisturbed frame: each phase goes through the objects in order of creation before the
    /// next phase begins.
    /// </summary>
    const string Whole = "a.Fixed b.Fixed a.Frame b.Frame a.After b.After";

    // What component a does in one of its callbacks, and which callbacks follow in that frame and in the next one.
    public static TheoryData<string, string, string, string> Cases => new()
    {
        { "Frame", "disable b", "a.Fixed b.Fixed a.Frame b.Disabled a.After", "a.Fixed a.Frame a.After" },
        { "Frame", "deactivate b", "a.Fixed b.Fixed a.Frame b.Disabled a.After", "a.Fixed a.Frame a.After" },
        { "Frame", "destroy b", "a.Fixed b.Fixed a.Frame a.After b.Disabled b.Destroyed", "a.Fixed a.Frame a.After" },
        { "Frame", "destroy a", "a.Fixed b.Fixed a.Frame b.Frame b.After a.Disabled a.Destroyed", "b.Fixed b.Frame b.After" },
        { "Frame", "deactivate a", "a.Fixed b.Fixed a.Frame a.Disabled b.Frame b.After", "b.Fixed b.Frame b.After" },
        { "Fixed", "disable a", "a.Fixed a.Disabled b.Fixed b.Frame b.After", "b.Fixed b.Frame b.After" },
        { "After", "destroy b", "a.Fixed b.Fixed a.Frame b.Frame a.After b.Disabled b.Destroyed", "a.Fixed a.Frame a.After" },
        { "Frame", "throw", Whole, Whole },
        {
            "Frame", "add c", "a.Fixed b.Fixed a.Frame c.Created c.Enabled b.Frame a.After b.After",
            "c.First a.Fixed b.Fixed c.Fixed a.Frame b.Frame c.Frame a.After b.After c.After"
        },
        { "Frame", "switch b", "a.Fixed b.Fixed a.Frame b.Disabled b.Enabled a.After", Whole },
    };

    /// <summary>
    /// Disabling or deactivating logs Disabled on the spot, while destroying silences the target at
    /// once but holds its last callbacks back to the end of the frame. With "destroy b" in a.Frame,
    /// b gets neither Frame nor After, and its Disabled and Destroyed follow a.After. A component
    /// switched off and on again counts as a newcomer and misses the rest of the frame. An
    /// exception costs neither the frame nor the thrower its later callbacks.
    /// </summary>
    [Theory, MemberData(nameof(Cases))]
    public void A_change_inside_a_callback_acts_at_once_and_newcomers_join_in_the_next_frame(string callback, string act, string same, string next)
    {
        var a = Add("a");
        var b = Add("b");
        // Two frames pass first, so that First is over and cannot turn up in the compared logs.
        Steps(2, 0.02f);
        a.ActIn = callback;
        // Acts once, in the first compared frame: after "add c" the second frame shows no further
        // c being created.
        a.Act = self =>
        {
            switch (act)
            {
                case "disable a": self.Enabled = false; break;
                case "disable b": b.Enabled = false; break;
                case "deactivate a": self.Owner.Active = false; break;
                case "deactivate b": b.Owner.Active = false; break;
                case "destroy a": Objects.Destroy(self.Owner); break;
                case "destroy b": Objects.Destroy(b); break;
                case "add c": Add("c"); break;
                case "switch b": b.Enabled = false; b.Enabled = true; break;
                case "throw": throw new InvalidOperationException("wanted");
            }
        };
        Assert.Equal(same, Frame());
        Assert.Equal(next, Frame());
    }

    [Fact]
    public void First_frame_waits_for_activation_and_comes_once()
    {
        // Switched off before its first frame, a gets no callback, but First is put off and not
        // lost. Enabling it again later must not bring First back.
        var a = Add("a");
        a.Owner.Active = false;
        Assert.Equal("", Frame());
        a.Owner.Active = true;
        Assert.StartsWith("a.First", Frame());
        a.Enabled = false;
        a.Enabled = true;
        Assert.DoesNotContain("First", Frame());
    }

    [Fact]
    public void A_tree_is_complete_before_its_callbacks_and_skips_inactive_branches()
    {
        // Suspending the root holds back Created and Enabled for what is built below it, so
        // components can be added and set up before Resume runs them.
        var root = SceneObject.Build("root", null, null, suspended: true);
        var mid = SceneObject.Build("mid", null, root.Transform);
        var low = SceneObject.Build("low", null, mid.Transform);
        var off = SceneObject.Build("off", null, root.Transform);
        // Inactive before Resume, this branch is passed over; off and below get their Created and
        // Enabled when off is activated.
        off.Active = false;
        var below = SceneObject.Build("below", null, off.Transform);
        foreach (var o in new[] { root, mid, low, off, below }) o.AddComponent<Recorder>().Log = log;
        root.GetComponent<Recorder>()!.ActIn = "Created";
        // Runs in the first Created of the tree, before low has had its own, and must still find
        // low with its component.
        root.GetComponent<Recorder>()!.Act = r => Assert.NotNull(r.Transform.Find("mid/low")!.GetComponent<Recorder>());
        Assert.Empty(log);
        root.Resume();
        // Created goes through the tree, parents first, before the first Enabled, so an Enabled
        // callback can count on its relatives having been created.
        Assert.Equal("root.Created mid.Created low.Created root.Enabled mid.Enabled low.Enabled", string.Join(" ", log));
        log.Clear();
        off.Active = true;
        Assert.Equal("off.Created below.Created off.Enabled below.Enabled", string.Join(" ", log));
        log.Clear();
        root.Active = false;
        // Repeating the same value changes nothing, so each Recorder logs Disabled once.
        root.Active = false;
        Assert.Equal("root.Disabled mid.Disabled low.Disabled off.Disabled below.Disabled", string.Join(" ", log));
    }

    [Fact]
    public void An_object_may_end_itself_while_it_is_created()
    {
        var o = new SceneObject("a") { Active = false };
        var first = Record(o, "1");
        var second = Record(o, "2");
        first.ActIn = "Created";
        // Ends the activation halfway: neither the second Recorder's Created nor any Enabled
        // follows.
        first.Act = r => r.Owner.Active = false;
        o.Active = true;
        Assert.Equal("1.Created", string.Join(" ", log));
        log.Clear();
        second.ActIn = "Created";
        second.Act = r => Objects.Destroy(r.Owner);
        // The first Recorder is not created a second time, so the log opens with 2.Created.
        // Neither one was ever enabled, which is why Destroyed comes without Disabled before it.
        o.Active = true;
        Run.Step(0.02f);
        Assert.Equal("2.Created 1.Destroyed 2.Destroyed", string.Join(" ", log));
    }

    /// <summary>
    /// Destruction has two stages. At once the object and what hangs below it drop out of searches,
    /// and the object equals null; the callbacks and the end of its children wait for the next
    /// step.
    /// </summary>
    [Fact]
    public void A_destroyed_object_is_absent_at_once()
    {
        var parent = Add("parent");
        var gone = Add("gone", parent.Transform);
        var child = Add("child", gone.Transform);
        var saved = Add("saved", gone.Transform);
        // Never active, so never created: it counts as a child of gone but logs no Destroyed.
        var never = new SceneObject("never") { Active = false };
        never.Transform.SetParent(gone.Transform, false);
        Record(never);
        var keys = new Dictionary<object, int> { [gone.Owner] = 1 };
        Action handler = gone.OnFrame;
        gone.ActIn = "Destroyed";
        // In its own Destroyed callback the object is still whole, with its component and three
        // children. Moving saved away at this point rescues it from the end that child meets.
        gone.Act = r =>
        {
            Assert.Equal(3, r.Transform.ChildCount);
            Assert.Same(r, r.Owner.GetComponent<Recorder>());
            r.Transform.Find("saved")!.SetParent(parent.Transform, false);
        };
        log.Clear();
        Objects.Destroy(gone.Owner);

        // The == operator reports a destroyed object as null although the reference is still
        // there. That is why members can be read through it here, and why its Owner still works as
        // a dictionary key below.
        Assert.True(gone == null && gone!.Owner == null && gone.Transform == null);
        Assert.False(gone.Alive());
        Assert.True(handler.Orphaned());
        Assert.Equal(0, parent.Transform.ChildCount);
        Assert.Null(SceneObject.Find("gone"));
        Assert.Null(SceneObject.Find("child"));
        Assert.Single(parent.Owner.FindAllBelow<Recorder>(true));
        Assert.Single(Objects.FindAll<Recorder>(true));
        Assert.True(child != null);
        Assert.True(keys.Remove(gone.Owner!));
        Assert.Empty(log);

        Run.Step(0);
        // The ending "ed" would let Fixed through as well, so the expected string also shows that
        // a step of length 0 runs no Fixed on parent.
        Assert.Equal("gone.Disabled gone.Destroyed child.Disabled child.Destroyed", string.Join(" ", log.Where(l => l.EndsWith("ed"))));
        Assert.True(child == null);
        Assert.True(saved != null && saved.Running);
        Assert.Same(saved!.Transform, parent.Transform.Child(0));
    }

    [Fact]
    public void Timed_calls_go_on_over_a_deactivation_and_routines_do_not()
    {
        var o = new SceneObject("o");
        var c = o.AddComponent<Caller>();
        c.CallLater("Late", 1);
        c.CallEvery("Often", 0.5f, 0.25f);
        var routine = c.StartRoutine(c.Count());
        Assert.Equal(1, c.Parts);
        Steps(5, 0.1f);
        // StartRoutine ran the first part at once and five steps added one each, which makes 6. At
        // 0.5 s Often has come due once, and Late, due at 1 s, has not.
        Assert.Equal((6, 1, 0), (c.Parts, c.OftenCalls, c.LateCalls));
        // Disabling the component leaves its routine running; deactivating the object ends it.
        c.Enabled = false;
        Steps(1, 0.1f);
        Assert.Equal(7, c.Parts);
        o.Active = false;
        Assert.True(routine.Done);
        Steps(5, 0.1f);
        // The clock stands at 1.1 s: Often came at 0.5, 0.75 and 1.0 and Late at 1.0, although the
        // object was inactive by then.
        Assert.Equal((7, 3, 1), (c.Parts, c.OftenCalls, c.LateCalls));
        Assert.Equal((false, true), (c.HasCall("Late"), c.HasCall("Often")));
        c.CancelCalls("Often");
        // Even with time standing still, a call with a delay of 0 comes due, so LateCalls goes
        // from 1 to 2.
        GameTime.Scale = 0;
        c.CallLater("Late", 0);
        Steps(5, 0.1f);
        Assert.Equal((3, 2), (c.OftenCalls, c.LateCalls));
    }

    [Fact]
    public void A_routine_waits_for_time_conditions_and_inner_routines()
    {
        var c = new SceneObject("o").AddComponent<Caller>();
        c.StartRoutine(c.Waits());
        Assert.Equal("start", c.Said);
        Steps(4, 0.1f);
        Assert.Equal("start", c.Said);
        Steps(2, 0.1f);
        Assert.Equal("start half", c.Said);
        // One step now carries the routine past the condition and into Inner up to its yield. The
        // next step ends Inner and resumes the outer routine without a further wait.
        c.Ready = true;
        Steps(1, 0.1f);
        Assert.Equal("start half inner", c.Said);
        Steps(1, 0.1f);
        Assert.Equal("start half inner end", c.Said);
    }

    [Fact]
    public void A_routine_that_waits_for_a_failing_condition_ends_alone()
    {
        var c = new SceneObject("o").AddComponent<Caller>();
        // A plain array enumerator serves as the routine, and its one element is a wait whose
        // condition throws.
        var failing = c.StartRoutine(new[] { Wait.Until(() => throw new InvalidOperationException()) }.GetEnumerator());
        c.StartRoutine(c.Count());
        Steps(3);
        Assert.Equal((true, 4), (failing.Done, c.Parts));
    }

    [Fact]
    public void A_component_is_copied_past_one_that_was_just_destroyed()
    {
        var o = new SceneObject("o");
        // No step follows, so the clone is made while the removal of this component is still
        // pending.
        Objects.Destroy(o.AddComponent<Caller>());
        Assert.Equal("o(Clone)", Objects.Clone(o.AddComponent<Mover>()).Name);
    }

    [Fact]
    public void A_destroyed_object_keeps_no_later_one_in_memory()
    {
        // This object is destroyed but still referenced to the end of the test. If it, or last,
        // still led to the later one, the weak reference would stay alive.
        var held = new SceneObject("held");
        var later = MakeOne();
        var last = new SceneObject("last");
        Objects.Destroy(held);
        Steps(1);
        EndOne();
        Steps(2);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(later.IsAlive);
        GC.KeepAlive(held);
        GC.KeepAlive(last);

        // Kept out of line so that no local or temporary in the test's own stack frame holds the
        // object and keeps it from being collected.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference MakeOne() => new(new SceneObject("later"));
        [MethodImpl(MethodImplOptions.NoInlining)]
        static void EndOne() => Objects.Destroy(SceneObject.Find("later"));
    }

    /// <summary>
    /// Late, Often and Hear are private and reached by name, so renaming one means changing the
    /// strings in the tests too.
    /// </summary>
    public sealed class Caller : Component
    {
        public int Parts, LateCalls, OftenCalls;
        public string Said = "";
        public bool Ready;
        void Late() => LateCalls++;
        void Often() => OftenCalls++;
        string Hear(int number) => Said = "heard " + number;

        public System.Collections.IEnumerator Count()
        {
            while (true)
            {
                Parts++;
                yield return null;
            }
        }

        public System.Collections.IEnumerator Waits()
        {
            Said = "start";
            yield return Wait.Seconds(0.5f);
            Said += " half";
            yield return Wait.Until(() => Ready);
            yield return Inner();
            Said += " end";
        }

        System.Collections.IEnumerator Inner()
        {
            Said += " inner";
            yield return null;
        }
    }

    [Fact]
    public void Objects_hear_messages_by_name()
    {
        var c = new SceneObject("o").AddComponent<Caller>();
        // The argument is converted to the parameter's type: the long 7 here and the text "8"
        // below both reach Hear as an int.
        Assert.True(c.Owner.Tell("Hear", 7L));
        Assert.Equal("heard 7", c.Said);
        Assert.False(c.Owner.Tell("Nothing"));
        var thread = new Thread(() => App.Inbox("o", "Hear", "8"));
        thread.Start();
        thread.Join();
        Run.Step(0);
        Assert.Equal("heard 8", c.Said);
    }

    [Fact]
    public void A_scene_change_spares_what_stays()
    {
        var stays = Add("stays");
        var child = Add("child", stays.Transform);
        var goes = Add("goes");
        Objects.Stay(stays.Owner);
        // Lets scene time run, so that the 0 after clearing shows a reset.
        Steps(3);
        Run.ClearScene();
        Assert.True(stays != null && child != null && goes == null);
        Assert.Equal(0, GameTime.SceneNow);
        // As a root of its own, child is no longer covered by its parent, yet the second clearing
        // spares it too.
        child!.Transform.SetParent(null, true);
        Run.ClearScene();
        Assert.True(child != null);
    }

    [Fact]
    public void Quitting_can_be_refused_and_pauses_are_told_once()
    {
        var a = Add("a");
        log.Clear();
        // The answer to QuitAsked: false leaves Quitting unset, and a later Quit asks again.
        a.Agrees = false;
        App.Quit();
        Assert.False(App.Quitting);
        App.SetPaused(true);
        App.SetPaused(true);
        a.Agrees = true;
        App.Quit();
        Assert.True(App.Quitting);
        Assert.Equal("a.QuitAsked a.Paused(True) a.QuitAsked", string.Join(" ", log));
        log.Clear();
        Run.Dispose();
        Assert.Equal("a.Disabled a.Destroyed", string.Join(" ", log));
    }

    [Fact]
    public void Warm_frames_allocate_nothing()
    {
        for (var i = 0; i < 200; i++)
        {
            var c = new SceneObject("o" + i).AddComponent<Mover>();
            c.CallEvery("Nudge", 0, 0.1f);
            c.StartRoutine(c.Turn());
        }
        // Gives lists time to grow and first-use work time to finish before allocations are
        // counted.
        Steps(20);
        AllocatesNothing(() =>
        {
            Steps(100);
        });
    }

    public sealed class Mover : Component
    {
        public override void OnFrame() => Transform.Position += Vector3.UnitX * GameTime.Delta;
        public override void OnAfterFrame() => Transform.LookAt(Vector3.Zero);
        void Nudge() => Transform.LocalScale *= 1.01f;
        public System.Collections.IEnumerator Turn()
        {
            while (true)
            {
                Transform.Rotate(new Vector3(0, 1, 0));
                yield return null;
            }
        }
    }
}
