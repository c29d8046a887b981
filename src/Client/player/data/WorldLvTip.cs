/*
 * Shows the world level and its experience bonus, drawn when the window opens and again on
 * MAINUSER_UPDATE_WORLDLV, which updateWorldLevel tells after storing the new level.
 */
namespace Client;

/// <summary>Tells the world's level, and what it adds to the player's experience.</summary>
public sealed class WorldLvTip : UIControllerBase
{
    const int LevelSize = 24;

    public override void Init()
    {
        base.Init();
        registerBtnClick("OkBtn", _ => Close());
        registerBtnClick("CloseButton", _ => Close());
    }

    public override void onAddEventListen() => registEventListen(RoleEvent.MAINUSER_UPDATE_WORLDLV, (_, _) =>
    {
        Draw();
        return true;
    });

    public override void Show(object? data)
    {
        base.Show(data);
        Draw();
    }

    void Draw()
    {
        var game = GameMain.getInstance();
        Transform.Part<Text>("currLv")?.Value = UIMiscUtils.getLevelTextPic((int)game.worldLv, LevelSize) + PlayerTexts.IsWorldsLevel;
        // The bonus text comes ready from the game object; PlayerTexts.AfterFirstPurchase is
        // appended as long as hasCharge is false.
        Transform.Part<Text>("addPersent")?.Value = game.getWorldAddPersent() + (DataManager.getInstance().hasCharge() ? "" : PlayerTexts.AfterFirstPurchase);
    }
}
