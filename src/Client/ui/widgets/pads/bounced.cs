namespace Client;

/// <summary>Hides its object when a press begins beside it.</summary>
public sealed class bounced : Component
{
    public override void OnFrame()
    {
        if (((RectNode)Transform).PressedOutside()) Owner.Active = false;
    }
}
