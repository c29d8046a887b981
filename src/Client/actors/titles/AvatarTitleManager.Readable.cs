namespace Client;

// Which names are drawn in a crowd. First comes whom one fights; all others make room for players, things and beasts for people, and plain things for precious ones.
public sealed partial class AvatarTitleManager
{
    const float ChooseAgain = 0.2f;

    static readonly Comparison<TitleInfo> byImportance = (a, b) => a.Importance.CompareTo(b.Importance);
    readonly List<TitleInfo> named = [];
    readonly ReadableNames names = new();
    float nextChoice;

    void ChooseNames()
    {
        if (GameTime.Now < nextChoice) return;
        nextChoice = GameTime.Now + ChooseAgain;
        named.Clear();
        names.Clear();
        foreach (var title in m_titleList.Values)
        {
            if (!title.HasName) continue;
            title.Weigh();
            named.Add(title);
        }
        named.Sort(byImportance);
        foreach (var title in named) title.FindRoom(names);
    }
}
