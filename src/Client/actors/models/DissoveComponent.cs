/*
 * Drives the _Amount value of a renderer's materials through a list of timed stages. enableEffect
 * loads the current stage, OnFrame moves the amount and steps to the next stage when time is up,
 * and updateMaterialAmount writes it out. curStage is kept when the effect is switched off.
 */
namespace Client;

/// <summary>One stage of dissolving.</summary>
[Serializable]
public sealed class DissoveVo
{
    public float initDissAmountCount;
    /// <summary>Change a second.</summary>
    public float speed = 0.005f;
    /// <summary>Seconds before the amount begins to change.</summary>
    public float offsetTimeOfStartPlayerEffect;
    public float durationTime = 100;
}

/// <summary>Dissolves a model in stages that its template lists.</summary>
[LuaVisible]
public sealed class DissoveComponent : Component
{
    const string Amount = "_Amount";

    public List<DissoveVo> dissoveStageArr = [new()];
    public int curStage;
    /// <summary>The object goes when the effect is switched off.</summary>
    public bool playEndNeedDeActive;

    Material?[]? materials;
    DissoveVo? curDissoveVo;
    float dissAmountValue;
    bool effectEnabled;
    float beginEffectTime, endEffectTime;

    public override void OnFirstFrame() => checkMaterials();

    /// <summary>Switched on again, the effect goes on with the stage that it had reached.</summary>
    public void enableEffect(bool enableEffectIn)
    {
        effectEnabled = enableEffectIn;
        if (enableEffectIn)
        {
            Owner.Active = true;
            setDissoveData();
        }
        else if (playEndNeedDeActive) Owner.Active = false;
        updateMaterialAmount();
    }

    /// <summary>
    /// Restarts the current stage from its initial amount and clock. With the defaults, the amount
    /// climbs from 0 by 0.005 a second for 100 seconds and ends near 0.5.
    /// </summary>
    public void setDissoveData()
    {
        if (!effectEnabled || curStage >= dissoveStageArr.Count) return;
        curDissoveVo = dissoveStageArr[curStage];
        dissAmountValue = curDissoveVo.initDissAmountCount;
        beginEffectTime = GameTime.Now + curDissoveVo.offsetTimeOfStartPlayerEffect;
        endEffectTime = beginEffectTime + curDissoveVo.durationTime;
    }

    public override void OnFrame()
    {
        if (!effectEnabled || curDissoveVo == null) return;
        if (GameTime.Now > endEffectTime)
        {
            if (curStage >= dissoveStageArr.Count)
            {
                curDissoveVo = null;
                return;
            }
            // After the last stage curStage equals the count, so setDissoveData changes nothing
            // and the next frame ends the run. Between stages, the new initial amount reaches the
            // materials only once its offset has passed.
            curStage++;
            setDissoveData();
        }
        else if (GameTime.Now >= beginEffectTime)
        {
            dissAmountValue = Math.Clamp(dissAmountValue + curDissoveVo.speed * GameTime.Delta, 0, 1);
            updateMaterialAmount();
        }
    }

    public void updateMaterialAmount()
    {
        checkMaterials();
        foreach (var material in materials ?? []) material.OrNull()?.SetFloat(Amount, dissAmountValue);
    }

    /// <summary>
    /// The materials are fetched once and kept; while no renderer is found, each call looks again.
    /// </summary>
    public void checkMaterials() => materials ??= GetComponent<Renderer>()?.Materials;
}
