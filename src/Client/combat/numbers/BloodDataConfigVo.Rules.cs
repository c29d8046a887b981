namespace Client;

// What the rules make of an attack result.
public sealed partial class BloodDataConfigVo
{
    /// <summary>
    /// One figure of an attack result: kind 1 its numbers, 2 its states, 3 the values and 4 the types of its extra figures. Whatever is not
    /// there counts as 0.
    /// </summary>
    public static uint getAttackVoValue(int type, int idx, AttackVo attack) => type switch
    {
        1 => At(attack.singlePropertys, idx),
        2 => At(attack.singleStates, idx),
        3 => At(attack.attackInfos, idx)?.value ?? 0,
        4 => At(attack.attackInfos, idx)?.type ?? 0,
        _ => 0,
    };

    public static void setAttackValue(int type, int idx, double value, AttackVo attack)
    {
        value = Math.Round(value);
        if (type == 1 && Has(attack.singlePropertys, idx)) attack.singlePropertys![idx] = (uint)value;
        else if (type == 2 && Has(attack.singleStates, idx)) attack.singleStates![idx] = (byte)value;
        else if (type == 3 && At(attack.attackInfos, idx) is { } figure) figure.value = (uint)value;
        else if (type == 4 && At(attack.attackInfos, idx) is { } kind) kind.type = (byte)value;
    }

    public static bool checkCondition(char condition, bool isSelf, double left, uint right) => condition switch
    {
        '!' => left != right,
        '<' => left < right,
        '=' => left == right,
        '>' => left > right,
        's' => left == (isSelf ? 1 : 0),
        _ => true,
    };

    readonly List<int> shown = [];

    /// <summary>The texts over the one who was hit, in their order; at least one. The list is used again by the next call.</summary>
    public List<int> getShowBloodTypeList(AttackVo attack, bool isSelf)
    {
        shown.Clear();
        foreach (var group in getShowBloodTypeConfig.groupList)
            foreach (var rule in group.attkInfoList)
                if (rule.Ends(attack, isSelf, shown)) break;
        if (shown.Count == 0) shown.Add(0);
        return shown;
    }

    public uint getShowAttackHurt(int showType, AttackVo attack)
    {
        foreach (var condition in getShowAttackHurtConfig.conditions)
            if (condition.showType == showType) return getAttackVoValue(condition.type, condition.typeIdx, attack);
        return getAttackVoValue(getShowAttackHurtConfig.type, getShowAttackHurtConfig.typeIdx, attack);
    }

    public int getMagicShowBloodType(stEffectMagicUser effect)
    {
        foreach (var entry in getMagicShowBloodConfig.groupList)
            if (entry.Find(effect) is > 0 and var found) return found;
        return 0;
    }

    static bool Has<T>(T[]? figures, int idx) => figures != null && (uint)idx < (uint)figures.Length;

    static T? At<T>(T[]? figures, int idx) => Has(figures, idx) ? figures![idx] : default;
}

public sealed partial class AttackInfo
{
    /// <summary>Adds what the rule shows; true when the rules after it no longer count.</summary>
    internal bool Ends(AttackVo attack, bool isSelf, List<int> shown)
    {
        // The first test has the configured value on its left, the second on its right.
        if (!BloodDataConfigVo.checkCondition(condition, isSelf, typeValue, BloodDataConfigVo.getAttackVoValue(type, typeIdx, attack))
            || !BloodDataConfigVo.checkCondition(valueCondition, isSelf, BloodDataConfigVo.getAttackVoValue(valueType, valueIdx, attack), value)) return false;
        if (showBloodType != 0)
        {
            shown.Add(showBloodType);
            return !needContinue;
        }
        if (attkInfoList != null)
            foreach (var child in attkInfoList)
                if (child.Ends(attack, isSelf, shown)) return true;
        if (elseConditionList == null) return false;
        foreach (var other in elseConditionList)
        {
            if (!BloodDataConfigVo.checkCondition(other.condition, isSelf, other.value, 0)) continue;
            shown.Add(other.showBloodType);
            if (!other.needContinue) return true;
        }
        return false;
    }
}

public sealed partial class GetMagicShowBloodType
{
    internal int Find(stEffectMagicUser effect)
    {
        if (showType != effect.showType) return 0;
        if (typeIdx == 1) return showBloodType;
        foreach (var test in conditions)
            if (test.showBloodType > 0 && BloodDataConfigVo.checkCondition(test.valueCondition, false, effect.effectId, test.value)) return test.showBloodType;
        return 0;
    }
}

public sealed partial class ShowMultipleBloodConfigVo
{
    /// <summary>Tests the result that is about to be divided.</summary>
    internal void Check(AttackVo attack)
    {
        foreach (var test in conditionList)
            test.checkResult = BloodDataConfigVo.checkCondition(test.condition, false, BloodDataConfigVo.getAttackVoValue(test.type, test.typeIdx, attack), test.value);
    }

    /// <summary>Leaves a copy of the result its share of one figure, and rewrites the figures that only the first part keeps.</summary>
    internal void Divide(AttackVo part, MultipleDamVo figure, int percent, bool isFirst)
    {
        float share = BloodDataConfigVo.getAttackVoValue(figure.type, figure.typeIdx, part) * (float)percent / 100;
        if (share > 0) BloodDataConfigVo.setAttackValue(figure.type, figure.typeIdx, share, part);
        if (isFirst) return;
        foreach (var set in indexSetList)
            if (set.conditionResult == ((uint)set.conditionIndex < (uint)conditionList.Count && conditionList[set.conditionIndex].checkResult))
                BloodDataConfigVo.setAttackValue(set.type, set.typeIdx, set.value, part);
    }
}
