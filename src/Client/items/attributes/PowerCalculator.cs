namespace Client;

/// <summary>Asks the power scripts, which own all formulas, and keeps an item's answers in the item.</summary>
[LuaVisible]
public static class PowerCalculator
{
    const string Calculator = "luaPowerCalculator";

    public static uint getFightCapacity(GameBasePropertyVo propertyVo) => Number(Ask(Calculator, "getFightCapacity", propertyVo));

    public static uint getEquipBaseFightCapacity(GameBasePropertyVo propertyVo) =>
        Number(Ask(Calculator, "getEquipBaseFightCapacity", propertyVo, isShowForceFight()));

    public static uint getBaseFightCapacity(GameBasePropertyVo propertyVo, bool isShowForce) =>
        Number(Ask(Calculator, "getBaseFightCapacity", propertyVo, isShowForce));

    public static void addProperty(GameBasePropertyVo propertyVo, int pType, int pValue) => Ask(Calculator, "addProperty", propertyVo, pType, pValue);
    public static void setPropertyVoByStr(GameBasePropertyVo propertyVo, string attrStr) => Ask(Calculator, "setPropertyVoByStr", propertyVo, attrStr);
    public static void addPropertyVo(GameBasePropertyVo propertyVo, GameBasePropertyVo value) => Ask(Calculator, "addPropertyVo", propertyVo, value);

    public static uint getPower(PropVo propVo, bool isShowForce)
    {
        ref uint power = ref isShowForce ? ref propVo.forcePower : ref propVo.equipPower;
        if (power == 0) power = Number(Ask(Calculator, "getPropVoPower", propVo, isShowForce));
        return power;
    }

    public static uint getScore(PropVo propVo)
    {
        if (propVo.equipScore == 0) propVo.equipScore = Number(Ask("luaEquipPowerCalculator", "getScore", propVo));
        return propVo.equipScore;
    }

    /// <summary>Whether the force-fight value is shown in place of the plain power.</summary>
    public static bool isShowForceFight() =>
        DataManager.getInstance().CallLuaDataManagerFunction("luaFightPowerManager", "isShowForceFight", (object?)null) is [{ } answer, ..]
        && Convert.ToBoolean(answer);

    public static string getForceFightImg() =>
        isShowForceFight() ? "UITexture/gamebase3/forceFight.png" : "UITexture/gamebase3/fightBg.png";

    static object?[]? Ask(string manager, string function, params object?[] arguments) =>
        DataManager.getInstance().CallLuaDataManagerFunction(manager, function, arguments);

    static uint Number(object?[]? answer) => answer is [{ } first, ..] ? (uint)Convert.ToInt64(first) : 0;
}
