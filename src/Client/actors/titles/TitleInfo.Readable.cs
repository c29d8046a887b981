namespace Client;

// A name that lies under others isn't drawn.
public sealed partial class TitleInfo
{
    internal const int OfPeople = 1;
    const int Chosen = 0, OfBeasts = 2, OfThings = 3;
    const float LineHeight = 20;

    bool saysName, makesRoom;

    internal bool HasName => saysName && Says(TitleTextElementType.title);

    internal (int Kind, int Plainness, bool MadeRoom, uint Id) Importance { get; private set; }

    /// <summary>Of equals, those stay that could be read before.</summary>
    internal void Weigh() => Importance = (isSelectNpc || IsOwn ? Chosen : avatarTitleType switch
    {
        AvatarTitleType.DROPITEM_TITLE => OfThings,
        AvatarTitleType.NPC_TITLE or AvatarTitleType.NPC_NORMAL or AvatarTitleType.PET_TITLE => OfBeasts,
        _ => OfPeople,
    }, -(_gameAvatar as MapPropActor)?.Worth ?? 0, makesRoom, uuid);

    internal Vector2 SizeOfName => new(TextOf(TitleTextElementType.title)!.PreferredWidth, LineHeight + heightOfRows);
    internal Vector2 MiddleOfName => new(currentPosition.X, currentPosition.Y + heightOfRows / 2);

    internal void MakeRoom(bool makes)
    {
        if (makes == makesRoom) return;
        makesRoom = makes;
        RefreshTextRoot();
        refreshSelfPosition();
    }
}
