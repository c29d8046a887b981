/*
 * Lists the configured ways to gain levels, with a button that leads to each. Show keeps the
 * entries whose function is open, sorts them by isFinish and has Fill write them into rows, which
 * are reused from one showing to the next. The button sends the entry's operation as an event and
 * closes the window.
 */
namespace Client;

/// <summary>Ways to gain levels while the main task waits for one; what is done stands last.</summary>
public sealed class QuickLevelUpUI : UIControllerBase
{
    Transform? elementParent;
    SceneObject? elementItem;

    public override void Init()
    {
        base.Init();
        elementParent = this.Part("Scroll View/Viewport/Content")?.Transform;
        elementItem = elementParent?.Part("elementItem1");
        registerBtnClick("closeBtn", _ => Close());
    }

    public override void Show(object? data)
    {
        base.Show(data);
        if (elementParent == null || elementItem == null) return;
        // Done is worked out once for each entry and serves both the order and the row. The sort
        // is stable, so entries keep their configured order within each group.
        var entries = DataManager.getInstance().quickLevelUpCfgList.Where(entry => DataManager.getInstance().isFunctionOpen(entry.funId))
            .Select(entry => (Entry: entry, Done: isFinish(entry))).OrderBy(way => way.Done).ToList();
        // Runs over whichever is more, entries or rows. With 3 entries and 5 rows, the last two
        // are hidden; with 5 entries and 1 row, four are cloned.
        for (int i = 0; i < Math.Max(entries.Count, elementParent.ChildCount); i++)
        {
            var row = i < elementParent.ChildCount ? elementParent.Child(i).Owner : Objects.Clone(elementItem, elementParent);
            row.Active = i < entries.Count;
            if (i < entries.Count) Fill(row, entries[i].Entry, entries[i].Done);
        }
    }

    void Fill(SceneObject row, QuickLevelUpCfgVo entry, bool done)
    {
        row.Part<Text>("itemName")?.Value = entry.itemName;
        row.Part<Text>("descText")?.Value = entry.desc;
        SetActive(row.Part("recommendImg"), entry.isRecommend && !done);
        Picture("icon", entry.iconPath);
        Picture("typeImg", entry.typeIconPath);
        SetActive(row.Part("finishImg"), done);
        if (row.Part<Button>("gotoBtn") is not { } go) return;
        go.Owner.Active = !done;
        // The row may have served another entry before, whose handler would otherwise run on the
        // same click.
        go.OnClick.Clear();
        go.OnClick.Add(() => onGotoBtnClick(entry.opt));

        void Picture(string part, string path)
        {
            // A row is made of the first one, with that one's pictures.
            SetActive(row.Part(part), path.Length > 0);
            if (path.Length > 0) UIResManager.getInstance().changeImgSprite(row.Part<Image>(part), path);
        }
    }

    static bool isFinish(QuickLevelUpCfgVo entry)
    {
        // Two kinds of entry are known only by their displayed name, so the configured itemName
        // and the text in TaskTexts must stay equal. An entry that matches neither falls through
        // to its prompt's condition.
        if (entry.itemName == TaskTexts.BranchTasks) return TaskManager.getInstance().getTaskVoByType(TaskType.TaskType_Branch) == null;
        if (entry.itemName == TaskTexts.DungeonChapters) return new ScriptManager("dungeonManager").Is("isChapterPassForHost", entry.chapterId);
        return GamePromptMarkManager.getInstance().getConditionValue(entry.promptName) < 1;
    }

    void onGotoBtnClick(CommonOptVo? operation)
    {
        EventManager.getInstance().Send(GameOptEvent.EXECUTEOPTEVENT, operation);
        Close();
    }
}
