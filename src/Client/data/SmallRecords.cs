using System.Xml;

namespace Client;

/// <summary>From which day of a server and of its continent something is open.</summary>
public sealed class ZoneOpenDayInfo
{
    public int zoneOpenServerDay;
    public int zoneShowServerDay;
    public int openServerDay;
    public string starTime = "";
    public string endTime = "";

    public void fromXML(XmlElement zoneCondition)
    {
        zoneOpenServerDay = zoneCondition.Int("openServerDay");
        zoneShowServerDay = zoneCondition.Int("showServerDay");
        openServerDay = zoneCondition.Int("needOpenServer");
        starTime = zoneCondition.GetAttribute("startTime");
        endTime = zoneCondition.GetAttribute("endTime");
    }
}

/// <summary>Shows or hides the background behind windows.</summary>
[LuaVisible]
public sealed class ActiveTypeData(bool a, int t)
{
    public bool active = a;
    public int activeType = t;
}

/// <summary>A point of a jump path.</summary>
public sealed class FloatPos : IWireRecord
{
    public float x;
    public float y;

    public void Fields(Wire w) { w.Num(ref x); w.Num(ref y); }
}

/// <summary>Which transformation of which kind.</summary>
public sealed class HuanHuanHuaIdTypeVo : IStreamRecord
{
    public int huanhuaId;
    public int huanhuaType;

    public void Fields(StreamFields s)
    {
        s.Field(ref huanhuaId);
        s.Field(ref huanhuaType);
    }
}
