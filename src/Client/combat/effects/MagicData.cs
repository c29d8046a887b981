/*
 * Describes a skill effect as read from a stream: how it looks, sounds and moves, and when it
 * hits. DataManager loads a row once through Fields and then hands the same object to everybody,
 * adding childDatas from the ids in childMagic. Magic reads the row while it plays. EffectPath and
 * DropDelay derive their values on first use and keep them, so they rely on the row staying
 * unchanged; copyFrom, which does change a row, drops both.
 */
namespace Client;

/// <summary>One step of split damage.</summary>
[LuaVisible]
public sealed class SplitBloodVo
{
    public int delayShowTime;
    public int percent;
}

/// <summary>The configuration of one skill effect. Rows are shared by everybody who plays them.</summary>
[LuaVisible]
public sealed class MagicData : IStreamRecord
{
    /// <summary>
    /// Milliseconds from the start until the hit is reported. At 0 or less Magic reports no delayed
    /// hit.
    /// </summary>
    public int isDelay;
    public string? actionName = "";
    public string?[]? actionSpecialEffects;
    public double effectScale = 1;
    public double[]? effectRotation;
    public int showDirType;
    public int actionTime;
    /// <summary>
    /// Milliseconds: 1500 lets the effect live 1.5 seconds.
    /// </summary>
    public int lifeTime;
    public double stiff;
    public int hangHeight;
    public int AreaType;
    public double AreaParam;
    /// <summary>
    /// Seconds, unlike lifeTime and isDelay: Magic adds it to the game clock as it is.
    /// </summary>
    public double delayShowTime;
    public int soundId;
    public int effectType;
    public int dropMaxNum;
    /// <summary>
    /// Milliseconds separated by commas, one entry for each index that DropDelay is asked for.
    /// </summary>
    public string? dropDelayTime = "";
    public double dropRadius;
    public double dropHeight;
    public double flySpan;
    public int flyTraceCount;
    public string? bindMode = "";
    public string? bindTarget = "";
    public string? bindBone = "";
    public double bindOffsetX;
    public double bindOffsetY;
    public double battleMinDelay;
    public double battleMaxDelay;
    public double shakeCameraDuration;
    public double shakeCameraStrenglen;
    public int shakeCameraVibrate;
    public double shakeCameraRandomness;
    /// <summary>
    /// Any value but 0 lets the effects of others shake the camera too.
    /// </summary>
    public int shakeMask;
    public bool playRecoil;
    public bool forcePlay;
    public double rimColorR;
    public double rimColorG;
    public double rimColorB;
    /// <summary>
    /// 0 means that the target's light is left alone, both at the start and at the end.
    /// </summary>
    public double rimPower;
    public double rimMaskX;
    public double rimMaskY;
    public double rimMaskZ;
    /// <summary>
    /// The data store overwrites what the stream held with the id under which the row was asked
    /// for.
    /// </summary>
    public int magicId;
    public int triggerEffect;
    public double triggerEffectParam1;
    public double triggerEffectParam2;
    public List<SplitBloodVo>? splitBloodData;
    /// <summary>
    /// Ids as text; the data store turns them into numbers and loads a row for each.
    /// </summary>
    public List<string?>? childMagic;
    /// <summary>The child rows, made by the data store; not in the stream.</summary>
    public List<MagicData>? childDatas;

    /// <summary>
    /// Both are derived from other fields. Whoever changes actionSpecialEffects or dropDelayTime
    /// after their first use must set them back to null, as copyFrom does.
    /// </summary>
    string? effectPath;
    float[]? dropDelays;

    /// <summary>What the shapes show; empty when the row names nothing.</summary>
    internal string EffectPath => effectPath ??= actionSpecialEffects is [{ Length: > 0 } first, ..] ? AssetManager.getSkilResourceDir(first) : "";

    /// <summary>Seconds, from the list of delays; 0 beyond its end.</summary>
    internal float DropDelay(int index)
    {
        // "0,200,400" becomes 0, 0.2 and 0.4 seconds, so index 1 gives 0.2 and index 3 gives 0.
        // The list is split once and kept; the index must not be negative.
        dropDelays ??= Array.ConvertAll((dropDelayTime ?? "").Split(','), part => ConfigXml.FloatOrZero(part) / 1000);
        return index < dropDelays.Length ? dropDelays[index] : 0;
    }

    public Color getRimColor() => new((float)rimColorR, (float)rimColorG, (float)rimColorB);
    public Vector3 getRimMask() => new((float)rimMaskX, (float)rimMaskY, (float)rimMaskZ);

    public Vector3 getEffectRotation()
    {
        // Missing angles count as 0, so a list with the single entry 90 gives (90, 0, 0), and no
        // list gives no rotation.
        return new(Angle(0), Angle(1), Angle(2));

        float Angle(int index) => effectRotation != null && index < effectRotation.Length ? (float)effectRotation[index] : 0;
    }

    /// <summary>Takes over how the other effect looks and where it stands; its hit timing, its id and its children stay behind.</summary>
    public void copyFrom(MagicData row)
    {
        // Call this on a row of your own, since a row from the data store is seen by everybody who
        // plays it. Arrays are taken over by reference, so both rows then share
        // actionSpecialEffects and effectRotation, and a change to an element shows in both.
        actionName = row.actionName;
        actionSpecialEffects = row.actionSpecialEffects;
        effectScale = row.effectScale;
        effectRotation = row.effectRotation;
        lifeTime = row.lifeTime;
        showDirType = row.showDirType;
        delayShowTime = row.delayShowTime;
        effectType = row.effectType;
        soundId = row.soundId;
        flySpan = row.flySpan;
        flyTraceCount = row.flyTraceCount;
        dropHeight = row.dropHeight;
        dropMaxNum = row.dropMaxNum;
        dropDelayTime = row.dropDelayTime;
        dropRadius = row.dropRadius;
        bindMode = row.bindMode;
        bindTarget = row.bindTarget;
        bindOffsetX = row.bindOffsetX;
        bindOffsetY = row.bindOffsetY;
        bindBone = row.bindBone;
        battleMinDelay = row.battleMinDelay;
        battleMaxDelay = row.battleMaxDelay;
        AreaType = row.AreaType;
        shakeCameraDuration = row.shakeCameraDuration;
        shakeCameraStrenglen = row.shakeCameraStrenglen;
        shakeCameraVibrate = row.shakeCameraVibrate;
        shakeCameraRandomness = row.shakeCameraRandomness;
        shakeMask = row.shakeMask;
        forcePlay = row.forcePlay;
        playRecoil = row.playRecoil;
        rimColorR = row.rimColorR;
        rimColorG = row.rimColorG;
        rimColorB = row.rimColorB;
        rimPower = row.rimPower;
        rimMaskX = row.rimMaskX;
        rimMaskY = row.rimMaskY;
        rimMaskZ = row.rimMaskZ;
        triggerEffect = row.triggerEffect;
        triggerEffectParam1 = row.triggerEffectParam1;
        triggerEffectParam2 = row.triggerEffectParam2;
        (effectPath, dropDelays) = (null, null);
    }

    /// <summary>
    /// The calls carry no field names, so their order and types are the stream's layout. Moving,
    /// adding or leaving out one shifts everything read after it. A new field needs a place here
    /// that matches the stream and, if it belongs to the look, a line in copyFrom.
    /// </summary>
    public void Fields(StreamFields s)
    {
        s.Field(ref isDelay);
        s.Nullable(ref actionName);
        s.Nullable(ref actionSpecialEffects);
        s.Field(ref effectScale);
        s.Field(ref effectRotation);
        s.Field(ref showDirType);
        s.Field(ref actionTime);
        s.Field(ref lifeTime);
        s.Field(ref stiff);
        s.Field(ref hangHeight);
        s.Field(ref AreaType);
        s.Field(ref AreaParam);
        s.Field(ref delayShowTime);
        s.Field(ref soundId);
        s.Field(ref effectType);
        s.Field(ref dropMaxNum);
        s.Nullable(ref dropDelayTime);
        s.Field(ref dropRadius);
        s.Field(ref dropHeight);
        s.Field(ref flySpan);
        s.Field(ref flyTraceCount);
        s.Nullable(ref bindMode);
        s.Nullable(ref bindTarget);
        s.Nullable(ref bindBone);
        s.Field(ref bindOffsetX);
        s.Field(ref bindOffsetY);
        s.Field(ref battleMinDelay);
        s.Field(ref battleMaxDelay);
        s.Field(ref shakeCameraDuration);
        s.Field(ref shakeCameraStrenglen);
        s.Field(ref shakeCameraVibrate);
        s.Field(ref shakeCameraRandomness);
        s.Field(ref shakeMask);
        s.Field(ref playRecoil);
        s.Field(ref forcePlay);
        s.Field(ref rimColorR);
        s.Field(ref rimColorG);
        s.Field(ref rimColorB);
        s.Field(ref rimPower);
        s.Field(ref rimMaskX);
        s.Field(ref rimMaskY);
        s.Field(ref rimMaskZ);
        s.Field(ref magicId);
        s.Field(ref triggerEffect);
        s.Field(ref triggerEffectParam1);
        s.Field(ref triggerEffectParam2);
        // The list is made if there is none, because All works on an existing one.
        s.All(splitBloodData ??= [], (ref step) =>
        {
            // An entry may arrive as null and must exist before its fields can be passed by
            // reference.
            step ??= new();
            s.Field(ref step.delayShowTime);
            s.Field(ref step.percent);
        });
        // After this childMagic is a list, perhaps empty, and single entries may be null. The data
        // store therefore checks the count and replaces a null id by empty text.
        s.All(childMagic ??= [], (ref child) => s.Nullable(ref child));
    }
}
