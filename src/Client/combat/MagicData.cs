/*
 * Describes skill effects: one MagicData row holds the look, placement, timing, camera shake and
 * rim light of an effect, with SplitBloodVo steps for damage shown in portions. Rows go to and
 * from a binary stream through serialize and unSerialize, which must stay in step field by field.
 * copyFrom gives one row the appearance of another, and the small getters turn stored doubles into
 * engine vectors and colors. Since rows are shared, a change to one is seen wherever that row is
 * used.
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
public sealed class MagicData
{
    public int isDelay;
    /// <summary>
    /// May be null, as may the other strings here. They pass through DataSerializeUtils because
    /// BinaryWriter.Write(string) does not accept null.
    /// </summary>
    public string? actionName = "";
    public string?[]? actionSpecialEffects;
    public double effectScale = 1;
    /// <summary>
    /// Up to three angles in the order x, y, z; it may be null or shorter, which getEffectRotation
    /// allows for.
    /// </summary>
    public double[]? effectRotation;
    public int showDirType;
    public int actionTime;
    public int lifeTime;
    public double stiff;
    public int hangHeight;
    public int AreaType;
    public double AreaParam;
    public double delayShowTime;
    public int soundId;
    public int effectType;
    public int dropMaxNum;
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
    public int shakeMask;
    public bool playRecoil;
    public bool forcePlay;
    public double rimColorR;
    public double rimColorG;
    public double rimColorB;
    public double rimPower;
    public double rimMaskX;
    public double rimMaskY;
    public double rimMaskZ;
    public int magicId;
    public int triggerEffect;
    public double triggerEffectParam1;
    public double triggerEffectParam2;
    /// <summary>
    /// Null and empty are not kept apart in the stream: both are written as a count of 0 and come
    /// back as an empty list.
    /// </summary>
    public List<SplitBloodVo>? splitBloodData;
    /// <summary>
    /// Only these entries are stored. The rows in childDatas have to be made again after reading.
    /// </summary>
    public List<string?>? childMagic;
    /// <summary>The child rows, made by the data store; not in the stream.</summary>
    public List<MagicData>? childDatas;

    /// <summary>
    /// The parts are stored as doubles and narrowed to float here, since Color takes floats. No
    /// range is enforced.
    /// </summary>
    public Color getRimColor() => new((float)rimColorR, (float)rimColorG, (float)rimColorB);
    public Vector3 getRimMask() => new((float)rimMaskX, (float)rimMaskY, (float)rimMaskZ);

    public Vector3 getEffectRotation()
    {
        return new(Angle(0), Angle(1), Angle(2));

        // A missing array or a missing entry counts as 0, so [90] gives (90, 0, 0) and null gives
        // (0, 0, 0). Entries after the third are ignored.
        float Angle(int index) => effectRotation != null && index < effectRotation.Length ? (float)effectRotation[index] : 0;
    }

    /// <summary>Takes over how the other effect looks and where it stands; its hit timing, its id and its children stay behind.</summary>
    public void copyFrom(MagicData row)
    {
        // Copies field by field, so a new field stays behind until it is added here. Besides what
        // the summary names, isDelay, actionTime, stiff, hangHeight and AreaParam also keep their
        // own values.
        actionName = row.actionName;
        // Only the reference is copied, here and for effectRotation. Both rows then share one
        // array, and changing an element in one changes the other.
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
    }

    /// <summary>
    /// Writes the fields in declaration order, without names or a version mark. A field that is
    /// added, removed or given another type must change in unSerialize at the same place, or all
    /// values after it are read wrongly.
    /// </summary>
    public void serialize(BinaryWriter bw)
    {
        bw.Write(isDelay);
        DataSerializeUtils.serialize(actionName, bw);
        DataSerializeUtils.serialize(actionSpecialEffects, bw);
        // Written as an 8-byte double. Narrowing a field to float would change the stream, even
        // though the getters convert to float anyway.
        bw.Write(effectScale);
        DataSerializeUtils.serialize(effectRotation, bw);
        bw.Write(showDirType);
        bw.Write(actionTime);
        bw.Write(lifeTime);
        bw.Write(stiff);
        bw.Write(hangHeight);
        bw.Write(AreaType);
        bw.Write(AreaParam);
        bw.Write(delayShowTime);
        bw.Write(soundId);
        bw.Write(effectType);
        bw.Write(dropMaxNum);
        DataSerializeUtils.serialize(dropDelayTime, bw);
        bw.Write(dropRadius);
        bw.Write(dropHeight);
        bw.Write(flySpan);
        bw.Write(flyTraceCount);
        DataSerializeUtils.serialize(bindMode, bw);
        DataSerializeUtils.serialize(bindTarget, bw);
        DataSerializeUtils.serialize(bindBone, bw);
        bw.Write(bindOffsetX);
        bw.Write(bindOffsetY);
        bw.Write(battleMinDelay);
        bw.Write(battleMaxDelay);
        bw.Write(shakeCameraDuration);
        bw.Write(shakeCameraStrenglen);
        bw.Write(shakeCameraVibrate);
        bw.Write(shakeCameraRandomness);
        bw.Write(shakeMask);
        // Two booleans stand side by side here. Swapping them on one side only would raise no
        // error and would silently exchange their values.
        bw.Write(playRecoil);
        bw.Write(forcePlay);
        bw.Write(rimColorR);
        bw.Write(rimColorG);
        bw.Write(rimColorB);
        bw.Write(rimPower);
        bw.Write(rimMaskX);
        bw.Write(rimMaskY);
        bw.Write(rimMaskZ);
        // The id comes in the middle of the record, not at its start, so a reader cannot tell
        // which row it has before reading this far.
        bw.Write(magicId);
        bw.Write(triggerEffect);
        bw.Write(triggerEffectParam1);
        bw.Write(triggerEffectParam2);
        // The count goes first, so the reader knows how many pairs follow. For a null list it is 0
        // and the loop runs over an empty one.
        bw.Write(splitBloodData?.Count ?? 0);
        foreach (var step in splitBloodData ?? [])
        {
            bw.Write(step.delayShowTime);
            bw.Write(step.percent);
        }
        bw.Write(childMagic?.Count ?? 0);
        // Each child goes through the helper since a list entry may be null.
        foreach (var child in childMagic ?? []) DataSerializeUtils.serialize(child, bw);
    }

    /// <summary>
    /// Overwrites every field that the stream holds, so an existing instance can be filled again.
    /// childDatas is not touched and would still hold the children of the earlier row.
    /// </summary>
    public void unSerialize(BinaryReader br)
    {
        isDelay = br.ReadInt32();
        // The helper must be the counterpart of the one used in serialize; ReadString would not
        // match what the helper may write for null.
        DataSerializeUtils.unSerialize(br, out actionName);
        DataSerializeUtils.unSerialize(br, out actionSpecialEffects);
        effectScale = br.ReadDouble();
        DataSerializeUtils.unSerialize(br, out effectRotation);
        showDirType = br.ReadInt32();
        actionTime = br.ReadInt32();
        lifeTime = br.ReadInt32();
        stiff = br.ReadDouble();
        hangHeight = br.ReadInt32();
        AreaType = br.ReadInt32();
        AreaParam = br.ReadDouble();
        delayShowTime = br.ReadDouble();
        soundId = br.ReadInt32();
        effectType = br.ReadInt32();
        dropMaxNum = br.ReadInt32();
        DataSerializeUtils.unSerialize(br, out dropDelayTime);
        dropRadius = br.ReadDouble();
        dropHeight = br.ReadDouble();
        flySpan = br.ReadDouble();
        flyTraceCount = br.ReadInt32();
        DataSerializeUtils.unSerialize(br, out bindMode);
        DataSerializeUtils.unSerialize(br, out bindTarget);
        DataSerializeUtils.unSerialize(br, out bindBone);
        bindOffsetX = br.ReadDouble();
        bindOffsetY = br.ReadDouble();
        battleMinDelay = br.ReadDouble();
        battleMaxDelay = br.ReadDouble();
        shakeCameraDuration = br.ReadDouble();
        shakeCameraStrenglen = br.ReadDouble();
        shakeCameraVibrate = br.ReadInt32();
        shakeCameraRandomness = br.ReadDouble();
        shakeMask = br.ReadInt32();
        playRecoil = br.ReadBoolean();
        forcePlay = br.ReadBoolean();
        rimColorR = br.ReadDouble();
        rimColorG = br.ReadDouble();
        rimColorB = br.ReadDouble();
        rimPower = br.ReadDouble();
        rimMaskX = br.ReadDouble();
        rimMaskY = br.ReadDouble();
        rimMaskZ = br.ReadDouble();
        magicId = br.ReadInt32();
        triggerEffect = br.ReadInt32();
        triggerEffectParam1 = br.ReadDouble();
        triggerEffectParam2 = br.ReadDouble();
        // A new list is made each time, so nothing is added to the list of an earlier reading.
        splitBloodData = [];
        // The initializer reads delayShowTime before percent, as they were written. With a count
        // of 2, four integers are taken: the delay and percent of the first step, then those of
        // the second.
        for (int count = br.ReadInt32(); count > 0; count--)
            splitBloodData.Add(new SplitBloodVo { delayShowTime = br.ReadInt32(), percent = br.ReadInt32() });
        childMagic = [];
        // The children close the record. After the last one the reader stands at the first byte
        // behind this row, where the next can begin.
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            DataSerializeUtils.unSerialize(br, out string? child);
            childMagic.Add(child);
        }
    }
}
