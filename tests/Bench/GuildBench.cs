/*
 * Puts the player into a guild, opens its member page and delivers lists of 500 members, measuring
 * the step that takes one in beside a plain step. Setup makes the first delivery itself and fails
 * if the list or the window isn't there.
 */
using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>A guild of 500: its member list arrives, is sorted and shown on the open page.</summary>
[IterationCount(5)]
public class GuildBench : WindowMeasure
{
    const int Members = 500, Guild = 7, MemberPage = 1;

    uint changes;

    [GlobalSetup]
    public void Setup()
    {
        Begin();
        GameMain.getInstance().m_SelfPlayer.roleVo!.dwGuildID = 1;
        Deliver(new stGuildBaseInfoCmd { guildBaseInfo = new() { guildName = "Lanterns", masterName = "Ann" } });
        UIManager.getInstance().ShowMainFrame(Guild, MemberPage, 0);
        Step(60);
        MembersChange();
        Step(60);
        if (GuildManager.getInstance().memberList.Count != Members || !UIManager.getInstance().IsShow(UINameDict.UIFrame))
            throw new InvalidOperationException("the members don't show");
    }

    [Benchmark]
    public void MembersChange()
    {
        // Shifts the values so that each list differs from the last: from the first to the second,
        // member 0 goes from level 2 to 3 and byOnline from 1 to 0.
        changes++;
        Deliver(new stGuildMemberListCmd
        {
            memberList = [.. Enumerable.Range(0, Members).Select(i => new GuildMemberVo
            {
                tempID = (ulong)i + 1, memberName = "Member " + i, level = (ushort)(1 + (i * 37 + changes) % 90), byOnline = (byte)((i + changes) % 2),
            })],
        });
        Step();
    }

    [Benchmark] public void FrameWithTheMembers() => Step();
}
