/*
 * Follows the main task and reacts when it moves on. checkMainTaskStateChange compares the task
 * with a saved copy, plays the finish effect and fills the list of voices. PlayDueSound takes
 * voices from that list when their time has come, and RemindOfMainTask counts down to a tip on the
 * main task's row; both are written to run once a frame. ChapterHint builds the chapter window
 * when it is first needed, and RemoveChapterHint takes it down.
 */
namespace Client;

// The column tells when a task goes on: with an effect, with voices, and with a reminder for beginners.
public sealed partial class UITaskList
{
    const float ReminderTime = 60;

    /// <summary>
    /// A copy, so that a change made to the live task can still be told from the state before. A
    /// mainId of 0 says that the end of the last main task has been dealt with.
    /// </summary>
    TaskSubVo? oldMainTaskSubVo;
    List<TaskChangeSoundVo> taskChangePlaySoundList = [];
    bool needCheckMainTaskGuide;
    float checkGuideLeftTime = ReminderTime;
    chapterHintUI? chapterHintCs;
    AssetGameObjectProxy? chapterHintProxy;

    void checkMainTaskStateChange()
    {
        var now = Tasks.getTaskVoByType(TaskType.TaskType_Main);
        if (now == null)
        {
            if (oldMainTaskSubVo is not { mainId: not 0 } ended) return;
            checkTaskChangeSound(ended.mainId, ended.subId, false);
            // Keeps the next check from playing the closing voices again.
            ended.mainId = 0;
            return;
        }
        // The first main task seen is only saved: with nothing to compare it to, neither effect
        // nor voice is due.
        if (oldMainTaskSubVo is { } old)
        {
            if (old.mainId != now.mainId || old.subId != now.subId)
            {
                finishTaskEff?.Play();
                checkTaskChangeSound(old.mainId, old.subId, false);
                // If the new step has voices for being accepted, they replace the ones just set
                // for the finished step.
                if (!now.isCanRevTask) checkTaskChangeSound(now.mainId, now.subId, true);
            }
            else if (old.isCanRevTask && now is { isCanRevTask: false, state: TaskState.TaskState_Doing }) checkTaskChangeSound(now.mainId, now.subId, true);
            else if (old.state == TaskState.TaskState_Doing && now.state >= TaskState.TaskState_CanDone) finishTaskEff?.Play();
            // Starts the minute anew on each check that finds a main task, even if nothing about
            // it changed.
            if (needCheckMainTaskGuide) checkGuideLeftTime = ReminderTime;
        }
        (oldMainTaskSubVo ??= new()).FillData(now);
    }

    // What hasn't been heard yet gives way to the newer voices.
    void checkTaskChangeSound(uint mainId, uint subId, bool isAccept)
    {
        // A step without a list leaves the waiting voices alone.
        if (Tasks.getSubTaskCfg(mainId, subId)?.getTaskChangeSoundList(isAccept) is not { } sounds) return;
        int job = Self?.getJob() ?? 0;
        // Works on copies, so the configured sounds keep their values. With four ids the job picks
        // one: job 2 takes the second. Any other length, or a job outside 1 to 4, takes the first
        // id.
        taskChangePlaySoundList = sounds.ConvertAll(sound => sound with
        {
            playSoundId = sound.soundIdArr is { Length: 4 } forJobs && job is >= 1 and <= 4 ? forJobs[job - 1] : sound.soundIdArr.FirstOrDefault(),
            playStartTime = GameTime.Now + sound.delayTime,
        });
    }

    // One in a frame.
    void PlayDueSound()
    {
        if (taskChangePlaySoundList.Count == 0) return;
        // Takes the first due voice in list order, which needn't be the earliest. Others that are
        // due wait for the next call.
        int due = taskChangePlaySoundList.FindIndex(sound => sound.playStartTime <= GameTime.Now);
        if (due < 0) return;
        var sound = taskChangePlaySoundList[due];
        taskChangePlaySoundList.RemoveAt(due);
        AudioManager.PlaySound(sound.playSoundId);
        if (sound.showNpcChatId > 0) UIManager.getInstance().Show(UINameDict.NpcChatUI, sound.showNpcChatId);
    }

    void RemindOfMainTask()
    {
        if (!needCheckMainTaskGuide) return;
        checkGuideLeftTime -= GameTime.Delta;
        if (checkGuideLeftTime > 0) return;
        // Set back before the row is looked up, so without a main task's row the next try is again
        // a full minute away.
        checkGuideLeftTime = ReminderTime;
        taskItemList.Find(row => row.currTaskVo?.taskType == (uint)TaskType.TaskType_Main)?.setGuideTips(TaskTexts.SeeWhatComesNext);
    }

    // Under what the chapter's last task brings, which is announced in the same moment.
    chapterHintUI? ChapterHint()
    {
        const float belowGains = -100;
        // Alive and not a plain null test, because RemoveChapterHint leaves this field set.
        if (chapterHintCs.Alive()) return chapterHintCs;
        var proxy = AssetGameObjectProxy.Create();
        proxy.LoadRes("Prefab/UI/chat/charpterHintUI", GameAssetType.GameAsset_Prefab);
        // If the prefab or the canvas is missing, the proxy is given up and nothing is stored, so
        // the next call tries again. Callers have to expect null.
        if (proxy.getInstObj().OrNull() is not { } hint || UIManager.getInstance().GetParentTransform((int)UICanvasType.ToolTipsCanvas) is not { } canvas)
        {
            proxy.destroy();
            return null;
        }
        hint.Transform.SetParent(canvas, false);
        hint.Transform.LocalPosition = new(0, belowGains, 0);
        hint.Transform.LocalScale = Vector3.One;
        chapterHintProxy = proxy;
        return chapterHintCs = hint.GetOrAdd<chapterHintUI>();
    }

    // It stands on another canvas than the column, and would be read over the login.
    void RemoveChapterHint()
    {
        if (chapterHintCs.OrNull() is { Owner.Active: true } shown) shown.close();
        chapterHintProxy?.destroy();
    }
}
