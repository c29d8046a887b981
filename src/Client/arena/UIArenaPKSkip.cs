namespace Client;

/// <summary>Ends a duel that was watched long enough.</summary>
public sealed class UIArenaPKSkip : UIControllerBase
{
    public override void Init()
    {
        base.Init();
        registerBtnClick("skipBtn", _ => onSkipBtnClick());
    }

    void onSkipBtnClick()
    {
        ArenaPkManager.getInstance().showPkResult();
        Close();
    }
}
