namespace Engine;

public sealed partial class Runtime
{
    /// <summary>Modules that exist from the start, in the order in which they are created. One line for each.</summary>
    partial void StartModules()
    {
        Module<BackendModule>();
        Module<AssetsModule>();
        Module<InputModule>();
        Module<RenderModule>();
        Module<AnimationModule>();
        Module<InterfaceModule>();
        Module<PointerHub>();
        Module<OverlayModule>();
        Module<SoundModule>();
    }

    partial void DrawOverlay(Component c) => Module<OverlayModule>().Run(c);
}
