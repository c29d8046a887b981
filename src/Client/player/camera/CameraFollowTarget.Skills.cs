/*
 * Runs a skill camera through its list of stages, each with its own time, speed and pitch.
 * setSkillEffect saves the view at rest and begins stage 0; OnAfterFrame then calls
 * PlaySkillCamera in place of the wheel zoom until EndStage finds no further stage. The root
 * fields hold the view at rest, which setCameraConfig may change meanwhile. Slow motion has its
 * own clock, counted from the start of the whole effect and not of a stage.
 */
namespace Client;

// Skill cameras: stages that move the camera in or out and tilt it, while the game may run in slow motion.
public sealed partial class CameraFollowTarget
{
    // Set by scripts to try out values.
    public bool testSkillCamera;
    public List<SkillCameraConfigVo> skillTestList = [];
    public float testChangTimePerNum = 0.5f;
    public float testChangTimeStarTime, testChangTimeStarEndTime, testChangTimeRecoverTime, testChangTimeRecoverEndTime;
    public string speedStr => PlayerTexts.Speed;
    public string costTimeStr => PlayerTexts.Duration;
    public string resistanceStr => PlayerTexts.Resistance;

    bool useSkillCamera;
    uint preSkillType;
    List<SkillCameraConfigVo> CameraSkillStartingList = [];
    int curSkillCount;
    float curSkillTime, endSkillTime;
    float rootStartingDistance, rootCameraPitchAngle, tempStartingDistance;

    bool needChangeScaleTime;
    float changScalePerNum;
    float startChangeScaleTime, startChangeScaleEndTime, recoverChangeScaleTime, recoverChangeScaleEndTime;

    public bool isUseDethSkillCamera() => useSkillCamera && preSkillType == (uint)SkillCameraType.BOSS_DETH;

    /// <summary>A rule of a lesser kind than the running one is left out.</summary>
    public void setSkillEffect(SkillCameraConfig rule)
    {
        if (!useSkillCameraEnable) return;
        // A rule of the same kind replaces the running one: a skill (1) gives way to a skill or a
        // boss's death (2), but a death only to another death.
        if (useSkillCamera && rule.skillType < preSkillType) return;
        // Must come before the root values are saved below, or they would take over the half-moved
        // view of the skill that is cut off.
        CutSkillCamera();
        useSkillCamera = true;
        preSkillType = rule.skillType;
        CameraSkillStartingList = testSkillCamera ? skillTestList : rule.skillCameralist;
        if (CameraSkillStartingList.Count == 0)
        {
            DisableUseSkillCamera();
            return;
        }
        (rootStartingDistance, rootCameraPitchAngle) = (startingDistance, cameraPitchAngle);
        BeginStage(0);
        if (testSkillCamera) SlowDown(testChangTimePerNum, testChangTimeStarTime, testChangTimeStarEndTime, testChangTimeRecoverTime, testChangTimeRecoverEndTime);
        else SlowDown(rule.perNum, rule.startChangeTime, rule.startChangeEndTime, rule.recoverChangeTime, rule.recoverChangeEndTime);
    }

    /// <summary>View and speed are as they were before it.</summary>
    void CutSkillCamera()
    {
        if (!useSkillCamera) return;
        useSkillCamera = false;
        ChangeTimeScale(1);
        (startingDistance, cameraPitchAngle) = (rootStartingDistance, rootCameraPitchAngle);
    }

    /// <summary>
    /// Leaves distance and game speed alone; EndStage sets those itself.
    /// </summary>
    public void DisableUseSkillCamera()
    {
        useSkillCamera = false;
        LaterUpdateMainPlayerTitlePos();
    }

    /// <summary>
    /// The stage sets out from the distance that the last one reached. Its time counts from this
    /// frame, so a late frame delays the stages after it.
    /// </summary>
    void BeginStage(int stage)
    {
        curSkillCount = stage;
        tempStartingDistance = startingDistance;
        curSkillTime = GameTime.Now;
        endSkillTime = curSkillTime + CameraSkillStartingList[stage].costTime;
    }

    /// <summary>
    /// The four times are seconds from now: the speed falls from 1 to scale between start and end,
    /// and rises back between recover and recoverEnd.
    /// </summary>
    void SlowDown(float scale, float start, float end, float recover, float recoverEnd)
    {
        float now = GameTime.Now;
        changScalePerNum = scale;
        (startChangeScaleTime, startChangeScaleEndTime) = (now + start, now + end);
        (recoverChangeScaleTime, recoverChangeScaleEndTime) = (now + recover, now + recoverEnd);
        // Without a span for slowing down there is no recovery either.
        needChangeScaleTime = start < end;
    }

    /// <summary>False in the frame in which a stage ends: the rig stays where it is.</summary>
    bool PlaySkillCamera()
    {
        float now = GameTime.Now;
        if (now > endSkillTime)
        {
            EndStage();
            return false;
        }
        var stage = CameraSkillStartingList[curSkillCount];
        float passed = now - curSkillTime;
        // Distance follows uniform acceleration: from 7 with speed 4 and resistance -2 it is 7 + 4
        // - 1 = 10 after one second. The result stays between minDistance and maxDistance. With
        // speed 0 the resistance is ignored and the distance stands still.
        startingDistance = stage.speed == 0
            ? tempStartingDistance
            : Math.Min(Math.Max(tempStartingDistance + stage.speed * passed + 0.5f * stage.resistance * passed * passed, minDistance), maxDistance);
        if (stage.cameraPitchAngle != SkillCameraConfigVo.KeepPitch)
        {
            // A pitch of 0 stands for the pitch at rest, so a stage can't ask for a level view
            // this way.
            float goal = stage.cameraPitchAngle == 0 ? rootCameraPitchAngle : stage.cameraPitchAngle;
            // Blends from the pitch of the last frame, not from that of the stage's start, so it
            // nears the goal faster than linearly: halfway through the stage, one frame covers
            // half of what is left.
            cameraPitchAngle = Geo.Lerp(cameraPitchAngle, goal, Geo.InverseLerp(curSkillTime, endSkillTime, now));
        }
        if (needChangeScaleTime)
        {
            // Between the two spans nothing is set, so the speed last reached holds.
            if (startChangeScaleTime < now && now < startChangeScaleEndTime)
                ChangeTimeScale(Geo.Lerp(1, changScalePerNum, Geo.InverseLerp(startChangeScaleTime, startChangeScaleEndTime, now)));
            if (recoverChangeScaleTime < now && now < recoverChangeScaleEndTime)
                ChangeTimeScale(Geo.Lerp(changScalePerNum, 1, Geo.InverseLerp(recoverChangeScaleTime, recoverChangeScaleEndTime, now)));
        }
        return true;
    }

    void EndStage()
    {
        if (curSkillCount + 1 < CameraSkillStartingList.Count)
        {
            BeginStage(curSkillCount + 1);
            return;
        }
        startingDistance = rootStartingDistance;
        DisableUseSkillCamera();
        // The last frame of the recovery may stop just short of 1, or the stages may end before
        // it.
        ChangeTimeScale(1);
    }

    static void ChangeTimeScale(float scale) => GameMain.getInstance().OrNull()?.ChangeTimeScale(scale);
}
