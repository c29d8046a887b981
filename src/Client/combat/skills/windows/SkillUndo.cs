namespace Client;

/// <summary>An area on which a dragged skill can be dropped without any effect.</summary>
public sealed class SkillUndo : Component, IDrop
{
    public void OnDrop(PointerEvent e) { }
}
