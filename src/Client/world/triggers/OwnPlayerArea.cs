namespace Client;

/// <summary>The test of areas that don't wait for colliders: the box reaches its full size to each side of its middle, and heights don't count.</summary>
static class OwnPlayerArea
{
    /// <summary>Null when it can't be told.</summary>
    public static bool? IsInside(Component area, BoxShape? box)
    {
        if (!box.Alive() || GameMain.getInstance().OrNull()?.m_SelfPlayer?.getTransformForPos() is not { } player) return null;
        var off = Vector3.Abs(player.Position - (area.Transform.Position + box.Center));
        if (AppConst.debugColliderTrigger) UIManager.getInstance().AddUserLogInPhone($"{area.Owner.Name} off:{off.X},{off.Z} size:{box.Size.X},{box.Size.Z}");
        return off.X < box.Size.X && off.Z < box.Size.Z;
    }
}
