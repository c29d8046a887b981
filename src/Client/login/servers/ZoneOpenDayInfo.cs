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
