namespace Client;

// Members that scripts see of classes which are hidden otherwise, or inherited.
static partial class ScriptClasses
{
    static partial void ShowGame()
    {
        LuaState.Show(typeof(DeveloperMode), "IsOn");
        LuaState.Show(typeof(MainPlayer), "mainData", "level", "job", "isAutoAttacking");
        LuaState.Show(typeof(MyKeyBoardCharacterController), "getIsKeyDown", "IsInputState", "ReachesGame");
        LuaState.Show(typeof(ScenePlayerManager), "getInstance", "getPlayer", "dieUserCmd");
        LuaState.Show(typeof(UIFrame), "isFunOpen", "isLoading");
    }
}
