/*
 * Connects the server's skill messages to the client: ready hands learned skills to SkillManager
 * and passes level results on as an event.
 */
namespace Client;

/// <summary>Receives what the server says about the own player's skills.</summary>
public sealed class SkillService
{
    static SkillService? _instance;

    public static SkillService getInstance() => _instance ??= new SkillService();

    public void ready()
    {
        var messages = MessageEventsMgr.getInstance();
        messages.registerEvent<rtAddUserSkillPropertyUserCmd>(SkillManager.getInstance().addUserSkillPropertyUserCmd);
        // The saved bar is received, but changes nothing here.
        messages.registerEvent<stSkillBarPropertyUserCmd>(_ => { });
        messages.registerEvent<rtUpLevelSkillPropertyUserCmd>(result => EventManager.getInstance().Send(SkillEvent.SKILL_LEVEL_RESULT, result));
    }
}
