/*
 * Registers, type by type, the engine members that Lua code may use. Show hands LuaState each type
 * together with the names of its visible members, then lets ShowGame add the game's own types. To
 * open another member to scripts, add its name to the entry of its type.
 */
namespace Client;

/// <summary>What scripts see of the engine: enough to build and change the interface, and nothing that reaches outside the game.</summary>
static partial class ScriptClasses
{
    /// <summary>
    /// Called from the static constructor of GameLuaClient, so the lists stand before that class is
    /// first used to start or reach a Lua state.
    /// </summary>
    public static void Show()
    {
        // Members are given as plain strings, which the compiler doesn't check: renaming a member
        // in C# means changing its name here and in the scripts too.
        LuaState.Show(typeof(EngineObject), "Id", "Name");
        LuaState.Show(typeof(Component), "Owner", "Transform", "Enabled");
        LuaState.Show(typeof(SceneObject), "Active", "ActiveInScene", "Layer", "Tag", "Transform", "AddComponent", "GetComponent", "Find", "SetLayerBelow");
        LuaState.Show(typeof(Transform), "Parent", "ChildCount", "Child", "Children", "SiblingIndex", "SetParent", "SetAsFirst", "SetAsLast", "Find",
            "LocalPosition", "LocalEuler", "LocalScale", "Position", "Euler", "Forward", "LookAt");
        LuaState.Show(typeof(RectNode), "AnchorMin", "AnchorMax", "Pivot", "AnchoredPosition", "SizeDelta", "Size", "Width", "Height", "Rect", "Stretch");
        LuaState.Show(typeof(Objects), "Destroy", "Clone");
        LuaState.Show(typeof(ObjectTemplate), "Of", "Create");
        LuaState.Show(typeof(GameTime), "Now", "Delta", "UnscaledNow", "RealNow", "Frame");

        LuaState.Show(typeof(Graphic), "Color", "Material", "TakesHits", "FadeTo");
        LuaState.Show(typeof(Image), "Sprite", "OverrideSprite", "FillAmount", "SetNativeSize");
        LuaState.Show(typeof(Text), "Value", "FontSize", "PreferredWidth", "PreferredHeight");
        LuaState.Show(typeof(FadeGroup), "Alpha", "TakesHits");
        // The open generic type stands for the list whatever its type argument is.
        LuaState.Show(typeof(ListenerList<>), "Add", "Remove", "Clear");
        LuaState.Show(typeof(Control), "Interactable");
        LuaState.Show(typeof(Button), "OnClick", "Click");
        LuaState.Show(typeof(Toggle), "On", "OnChanged", "SetQuietly");
        LuaState.Show(typeof(InputField), "Value", "Limit", "OnChanged", "OnEnd", "Focus");
        LuaState.Show(typeof(Slider), "Value", "SetQuietly", "Min", "Max", "WholeNumbers", "OnChanged");
        LuaState.Show(typeof(Dropdown), "Value", "AddOptions", "ClearOptions", "OnChanged");
        LuaState.Show(typeof(ScrollView), "Content", "OnChanged", "VerticalPosition");
        LuaState.Show(typeof(Animator), "Speed");

        LuaState.Show(typeof(Util), "Log", "LogWarning", "LogError");
        ShowGame();
    }

    /// <summary>
    /// A partial method without a body is dropped together with its call, so Show also compiles
    /// where no game types are added.
    /// </summary>
    static partial void ShowGame();
}
