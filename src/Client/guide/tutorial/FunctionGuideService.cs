/*
 * Registers two server messages, one with a single guide and one with a list, and passes the ids
 * to setFunctionGuidePass of FunctionGuideModel. Until ready has been called, neither message
 * reaches the model through here.
 */
namespace Client;

/// <summary>The server's word on which guides are finished.</summary>
public sealed class FunctionGuideService
{
    static FunctionGuideService? instance;

    public static FunctionGuideService getInstance() => instance ??= new FunctionGuideService();

    public void ready()
    {
        var events = MessageEventsMgr.getInstance();
        events.registerEvent<stFunctionGuideTriggerRspd>(message => FunctionGuideModel.getInstance().setFunctionGuidePass(message.id));
        events.registerEvent<stFunctionGuideFinishInfoRspd>(message =>
        {
            foreach (var id in message.guideList) FunctionGuideModel.getInstance().setFunctionGuidePass(id);
        });
    }
}
