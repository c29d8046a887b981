using System.Xml;

namespace Client;

public enum EAutoTriggerType
{
    ADVERT = 1,
    /// <summary>Its button stands on the function bar while it is on.</summary>
    SHOW_FUNCTION_BTN,
    EXECUTE_OPT,
    /// <summary>Buttons inside a group of the bar show while it is on.</summary>
    INSIDE_ACTIVATE,
}

/// <summary>Something that is on while its time window is open and the own player meets its conditions.</summary>
public sealed class AutoTriggerVo : IStreamRecord
{
    public int type;
    public int triggerId;
    /// <summary>For triggers that show a button; 0 for none.</summary>
    public int btnId;
    public int keepTimeS;
    /// <summary>It is on.</summary>
    public bool isTrigger;
    /// <summary>The kind of activity that scripts can close early; -1 for none.</summary>
    public int actAvanceType = -1;
    public CheckTimeVo? checkTime;
    public ConditionInfoVo? condition;
    /// <summary>Only once for each role.</summary>
    public bool triggerOnce;
    /// <summary>Carried out when it turns on, and when it turns off.</summary>
    public CommonOptVo? opt, timeOutOpt;
    /// <summary>Whether it has been on for this role; empty until somebody asks.</summary>
    public bool? triggerMark;

    string MarkKey => $"AutoTrigger{triggerId}";

    public bool isTriggerd() => triggerMark ??= UIMiscUtils.GetInt(MarkKey) > 0;

    public void makeTriggerd()
    {
        triggerMark = true;
        UIMiscUtils.SetInt(MarkKey, triggerOnce ? 1 : 0);
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref type, "type");
        s.Field(ref triggerId, "triggerId");
        s.Field(ref keepTimeS, "keepTime");
        s.Field(ref btnId, xml => xml.IntOr("btnId"));
        s.Optional(ref condition, "condition");
        s.Optional(ref checkTime, xml => xml["timeInfo"] is { } window ? new(window) : null);
        s.Field(ref actAvanceType, xml => xml.IntOr("actAvanceType", -1));
        s.Field(ref triggerOnce, xml => xml.GetAttribute("triggerOnce") is not ("" or "0"));
        s.Optional(ref opt, xml => Operation(xml["opt"]));
        s.Optional(ref timeOutOpt, xml => Operation(xml["timeOutOpt"]));

        static CommonOptVo? Operation(XmlElement? xml) => xml == null ? null : new(xml);
    }
}

/// <summary>What the own player has to be for a trigger.</summary>
public sealed class ConditionInfoVo : IStreamRecord
{
    /// <summary>From the lowest to the highest level; both 0 for any.</summary>
    public Vector2 levelInfo;
    /// <summary>0 for any map.</summary>
    public uint limitMapId;
    public uint needPayment;
    public uint needVip;
    public bool iosVerfiyingDisable;
    public int[]? goodVersions;

    public void Fields(StreamFields s)
    {
        s.Field(ref levelInfo, xml => xml.HasAttribute("minLevel") && xml.HasAttribute("maxLevel") ? new(xml.Int("minLevel"), xml.Int("maxLevel")) : default);
        s.Field(ref limitMapId, xml => xml.UIntOrZero("limitMapId"));
        s.Field(ref needPayment, xml => xml.UIntOrZero("needPayment"));
        s.Field(ref needVip, xml => xml.UIntOrZero("needVip"));
        s.Field(ref iosVerfiyingDisable, "iosVerfiyingDisable");
        s.Nullable(ref goodVersions, xml => xml.GetAttribute("goodVersions") is { Length: > 0 } versions
            ? [.. versions.Split(',').Select(version => ConfigXml.TryInt(version, out var number) ? number : 0)] : null);
    }

    public bool checkSelfCondition()
    {
        var game = GameMain.getInstance().OrNull();
        var player = game?.m_SelfPlayer;
        int level = player?.level ?? 0;
        if (levelInfo != default && (level < levelInfo.X || level > levelInfo.Y)) return false;
        if (iosVerfiyingDisable && AppConst.iosVerfiying) return false;
        if (goodVersions != null && !goodVersions.Contains(DataManager.getInstance().getUpdateServerConfig()?.getGoodVersion() ?? 0)) return false;
        if (limitMapId != 0 && limitMapId != (game?.currMapVo?.mapId ?? 0)) return false;
        return (game?.getSelfVipLv() ?? 0) >= needVip && (player?.mainData?.paymentValue ?? 0) >= needPayment;
    }
}
