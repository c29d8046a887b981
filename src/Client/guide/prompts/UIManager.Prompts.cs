/*
 * Creates the power banner, the menu of ways to grow stronger and the experience line on first
 * access, and offers short calls onto them. Each getter keeps what it made and tries again at the
 * next access if HudPart found nothing. Calls that display something go through the property and
 * may create the part, while those that hide or clear use the field and do not.
 */
namespace Client;

// Power gained, ways to grow stronger, experience that falls short.
public sealed partial class UIManager
{
    FightChangeEffect? _fightChangeEffect;
    ChangeSrongerManager? _changeStrongerMenuUI;
    ExpDefficiency? _expDefficiencyText;
    public FightChangeEffect? fightChangeEffect
    {
        get
        {
            if (_fightChangeEffect == null && HudPart("fightChange", GetParentTransform((int)UICanvasType.ToolTipsCanvas)) is { } part)
                _fightChangeEffect = part.GetOrAdd<FightChangeEffect>();
            return _fightChangeEffect;
        }
    }
    public ChangeSrongerManager? m_changeStrongerMenuUI
    {
        get
        {
            if (_changeStrongerMenuUI != null) return _changeStrongerMenuUI;
            if (HudPart("changStrongMenuUI", GetParentTransform((int)UICanvasType.TopPopupCanvas)) is not { } part) return null;
            // The field is set only when the part exists, so Init runs once for it and a failed
            // attempt can be repeated.
            _changeStrongerMenuUI = ChangeSrongerManager.getInstance();
            _changeStrongerMenuUI.Init(part);
            return _changeStrongerMenuUI;
        }
    }
    public ExpDefficiency? expDefficiencyText
    {
        get
        {
            if (_expDefficiencyText != null) return _expDefficiencyText;
            _expDefficiencyText = HudPart("expDefficiencyText", GetStaticTransform((int)UIStaticLayoutType.BOTTOM_CENTER))?.GetOrAdd<ExpDefficiency>();
            // Runs only on the access that creates the line, because each Init subscribes to the
            // item event.
            _expDefficiencyText?.Init();
            return _expDefficiencyText;
        }
    }

    public void ShowFightChange(ulong fightPowerValue, int fightType)
    {
        // The kind goes first: a new one ends the running sum, which ShowFightChange would
        // otherwise add to.
        fightChangeEffect?.SetFightType(fightType);
        fightChangeEffect?.ShowFightChange(fightPowerValue);
    }

    public void hideFightEff() => _fightChangeEffect?.onSetFalse();

    public void setExpDefficiencyText()
    {
        if (ScenePlayerService.getInstance().canShowExpDefficiency())
            expDefficiencyText?.setText(UIMiscUtils.numberFormatYi(MainPlayer.killMonsterExp));
        else
            _expDefficiencyText?.clear();
    }

    /// <summary>
    /// Reading this can create the line, as it goes through the property.
    /// </summary>
    public Transform? getExpDefficiencyTran() => expDefficiencyText?.Transform;
}
