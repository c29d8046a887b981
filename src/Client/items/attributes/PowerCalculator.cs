/*
 * Methods that take a GameBasePropertyVo go to Lua on each call, and nothing is stored here.
 * getPower and getScore instead use fields of the PropVo as a cache in which 0 means not yet
 * asked. A script is asked through ScriptManager by function name, and its integer answer is cast
 * to uint.
 */
namespace Client;

/// <summary>Asks the power scripts, which own all formulas, and keeps an item's answers in the item.</summary>
[LuaVisible]
public static class PowerCalculator
{
    static readonly ScriptManager calculator = new("luaPowerCalculator");

    public static uint getFightCapacity(GameBasePropertyVo propertyVo) => (uint)calculator.Int("getFightCapacity", propertyVo);

    public static uint getEquipBaseFightCapacity(GameBasePropertyVo propertyVo) =>
        (uint)calculator.Int("getEquipBaseFightCapacity", propertyVo, isShowForceFight());

    public static uint getBaseFightCapacity(GameBasePropertyVo propertyVo, bool isShowForce) =>
        (uint)calculator.Int("getBaseFightCapacity", propertyVo, isShowForce);

    public static void addProperty(GameBasePropertyVo propertyVo, int pType, int pValue) => calculator.Call("addProperty", propertyVo, pType, pValue);
    public static void setPropertyVoByStr(GameBasePropertyVo propertyVo, string attrStr) => calculator.Call("setPropertyVoByStr", propertyVo, attrStr);
    public static void addPropertyVo(GameBasePropertyVo propertyVo, GameBasePropertyVo value) => calculator.Call("addPropertyVo", propertyVo, value);

    public static uint getPower(PropVo propVo, bool isShowForce)
    {
        // The ref local stands for the field itself, so the assignment below lands in the item.
        // The two fields keep the answers for both flag values apart. A nonzero field is returned
        // without asking the script, so it must be set to 0 before a changed item gives a new
        // number.
        ref uint power = ref isShowForce ? ref propVo.forcePower : ref propVo.equipPower;
        if (power == 0) power = (uint)calculator.Int("getPropVoPower", propVo, isShowForce);
        return power;
    }

    public static uint getScore(PropVo propVo)
    {
        if (propVo.equipScore == 0) propVo.equipScore = (uint)new ScriptManager("luaEquipPowerCalculator").Int("getScore", propVo);
        return propVo.equipScore;
    }

    /// <summary>Whether the force-fight value is shown in place of the plain power.</summary>
    public static bool isShowForceFight() => new ScriptManager("luaFightPowerManager").Is("isShowForceFight");

    public static string getForceFightImg() =>
        isShowForceFight() ? "UITexture/gamebase3/forceFight.png" : "UITexture/gamebase3/fightBg.png";
}
