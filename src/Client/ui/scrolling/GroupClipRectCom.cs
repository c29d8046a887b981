namespace Client;

/// <summary>Cuts the particles below it to the mask above it, whenever something is added.</summary>
public sealed class GroupClipRectCom : Component
{
    int lastChildCount;
    RectNode? maskTransform;

    public override void OnFrame()
    {
        if (Transform.ChildCount == lastChildCount) return;
        lastChildCount = Transform.ChildCount;
        if (!maskTransform.Alive()) maskTransform = Owner.FindAbove<RectMask>()?.Node;
        if (maskTransform.Alive()) UIMiscUtils.setParticleEffectClipRect(Owner, UIMiscUtils.getUIClipRect(maskTransform, UICanvasType.PopupCanvas));
    }
}
