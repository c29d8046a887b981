/*
 * Holds the list of engine types that Lua scripts are shown and hands each one to LuaState.Show.
 * Register is a module initializer, so the runtime calls it by itself before other code of the
 * assembly is used, and nothing has to call it by hand.
 */
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The engine's classes that scripts may use. Files, settings, the network and the program itself are not among them.</summary>
static class ScriptClasses
{
    /// <summary>
    /// A type gets to LuaState.Show from here only by standing in this list, so a new class for
    /// scripts needs an entry, and so do the enums it takes. Generic types stand as open
    /// definitions, without type arguments.
    /// </summary>
    static readonly Type[] All =
    [
        typeof(EngineObject), typeof(SceneObject), typeof(Component), typeof(Transform), typeof(Objects), typeof(ObjectTemplate), typeof(Layers),
        typeof(GameTime), typeof(Rng), typeof(Geo), typeof(Screen), typeof(Input), typeof(KeyCode),
        typeof(Tweens), typeof(Tween), typeof(Timeline), typeof(TweenPlayer), typeof(Ease), typeof(LoopKind), typeof(RotateKind),
        typeof(Texture), typeof(Sprite), typeof(Material), typeof(Renderer), typeof(MeshRenderer), typeof(SkinnedRenderer), typeof(SpriteRenderer),
        typeof(Camera), typeof(Light), typeof(SoundSource), typeof(SoundClip),
        typeof(UiComponent), typeof(RectNode), typeof(Canvas), typeof(Graphic), typeof(Image), typeof(Text), typeof(RectMask), typeof(FadeGroup),
        typeof(Control), typeof(Button), typeof(Toggle), typeof(ToggleGroup), typeof(InputField), typeof(ScrollView), typeof(Slider),
        typeof(Dropdown), typeof(DropdownOption), typeof(ListenerList<>), typeof(Listeners), typeof(Listeners<>),
        typeof(Layout), typeof(LayoutGroup), typeof(LineLayout), typeof(GridLayout), typeof(RowLayout), typeof(ColumnLayout), typeof(LayoutSize), typeof(SizeFitter),
        typeof(PointerEvent), typeof(PointerHooks), typeof(PointerHook), typeof(PointerKind),
        typeof(Align), typeof(FontStyle), typeof(ImageKind), typeof(FillMethod), typeof(HorizontalOverflow), typeof(VerticalOverflow), typeof(FitMode),
    ];

    // Before the first Lua state is made.
#pragma warning disable CA2255
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Register()
    {
        foreach (var type in All) LuaState.Show(type);
    }
}
