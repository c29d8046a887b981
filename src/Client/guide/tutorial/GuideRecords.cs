using System.Xml;

namespace Client;

/// <summary>What starts a guide.</summary>
public enum ETriggerType
{
    FunctionOpen = 1, UIOpen, UIClose, UIFrameOpen, UIFrameClose, BeAttacked,
    /// <summary>Only scripts start it. It is never reported and stands in nobody's way.</summary>
    HMTriggerType = 1000,
}

public enum EGuideNeedOpt { No_Opt, Ride }
public enum ESelecteType { NO_Selecte, Selecte_Rect, Selecte_Circle }
public enum EArrowsType { NoArrow, Arrow, Hand, DragUp }

/// <summary>One guide through the interface, and how far the player has come in it.</summary>
public sealed class FunctionGuideVo : IStreamRecord
{
    public int id;
    public int triggerType;
    public string triggerCondition = "";
    public int needLevel, needFunID, needFinishGuideID;
    /// <summary>The guide ends when this window closes.</summary>
    public string relevancyWindow = "";
    public bool keepPopMenu;
    public int minPassStep;
    public List<FunctionGuideStepVo> steps = [];
    public FunctionGuideTimeOut? timeOutOpt;
    /// <summary>The highest canvas that shows beside a darkened step; −1 leaves all as they are.</summary>
    public int canvasType = -1;
    public bool skipNotSynchor, waitNextGuide;
    public CommonOptVo? skipOpt;

    /// <summary>No trigger starts it any more.</summary>
    public bool isPass;
    public int stepIndex;
    /// <summary>The server knows that it is finished.</summary>
    public bool synchroMark;

    public bool IsScripted => triggerType == (int)ETriggerType.HMTriggerType;

    public FunctionGuideStepVo? getStep() => stepIndex < steps.Count ? steps[stepIndex] : null;
    public int getStepCount() => steps.Count;
    public int getCurStepIndex() => stepIndex;

    public void moveToNextStep()
    {
        stepIndex++;
        Report(stepIndex);
        if (stepIndex >= minPassStep || stepIndex >= steps.Count) isPass = true;
    }

    public bool needSynchro() => !IsScripted && !synchroMark;

    public void trySynchorMark()
    {
        // What ends because the line is cut, unheard by the server, comes again.
        if (!needSynchro() || MessageEventsMgr.getInstance().isReConnecting()) return;
        Report(0);
        isPass = synchroMark = true;
    }

    /// <summary>0 means that the guide is finished.</summary>
    public void Report(int step) => new rqFinishFunctionGuide { value = id, step = (byte)step }.SendCmd();

    public void reset()
    {
        isPass = synchroMark = false;
        resetStep();
    }

    public void resetStep()
    {
        stepIndex = 0;
        foreach (var step in steps) step.clickCount = 0;
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref id, "id");
        s.Field(ref triggerType, "triggerType");
        s.Field(ref triggerCondition, "triggerCondition");
        s.Field(ref needLevel, xml => xml.IntIfPresent("needLevel"));
        s.Field(ref relevancyWindow, "relevancyWindow");
        s.Field(ref needFunID, xml => xml.IntIfPresent("needFunID"));
        s.Field(ref needFinishGuideID, xml => xml.IntIfPresent("needFinishGuideID"));
        s.Field(ref keepPopMenu, xml => xml.IntIfPresent("keepPopMenu") != 0);
        s.Field(ref minPassStep, "minPassStep");
        s.Field(ref canvasType, xml => CanvasOf(xml.GetAttribute("canvasType")));
        s.Field(ref waitNextGuide, "waitNextGuide");
        s.Field(ref skipNotSynchor, "skipNotSynchor");
        s.All(steps, "step");
        s.Optional(ref timeOutOpt, "timeOutOpt");
        s.Optional(ref skipOpt, xml => OperationIn(xml, "skipOpt"));
    }

    internal static CommonOptVo? OperationIn(XmlElement xml, string child) => xml[child] is { } operation ? new(operation) : null;

    // Names that aren't canvases change nothing.
    static int CanvasOf(string name) =>
        name.Length > 0 && Enum.TryParse(name, out UICanvasType canvas) && canvas is >= UICanvasType.GUI_Camera and <= UICanvasType.MovieCanvas ? (int)canvas : -1;
}

/// <summary>One step: the control to press, and what points to it.</summary>
public sealed class FunctionGuideStepVo : IStreamRecord
{
    /// <summary>The path of the control in the scene; none for a step without one.</summary>
    public string targetWindowName = "";
    public int needClickTime, needOpt;
    public bool showMask, canIgnore;
    public CommonOptVo? opt;
    public GuideSelectVo? guideSelectVo;

    public int clickCount;

    public void Fields(StreamFields s)
    {
        s.Field(ref targetWindowName, "targetWindowName");
        s.Field(ref needClickTime, "needClickTime");
        s.Field(ref needOpt, xml => xml.IntIfPresent("needOpt"));
        s.Field(ref showMask, "showMask");
        s.Field(ref canIgnore, "canIgnore");
        s.Optional(ref opt, xml => FunctionGuideVo.OperationIn(xml, "opt"));
        s.Optional(ref guideSelectVo, "guideSelect");
    }
}

/// <summary>How long a guide may take, and what follows its end.</summary>
public sealed class FunctionGuideTimeOut : IStreamRecord
{
    /// <summary>In seconds; 0 is without limit.</summary>
    public double time;
    public CommonOptVo? opt;
    /// <summary>On the game's clock; 0 while it doesn't run.</summary>
    public double timeOut;

    public void Fields(StreamFields s)
    {
        s.Field(ref time, xml => xml.Float("time"));
        s.Optional(ref opt, xml => xml.HasAttribute("type") ? new CommonOptVo(xml) : null);
        s.Field(ref timeOut);
    }
}

/// <summary>What the overlay of a step shows.</summary>
[LuaVisible]
public sealed class GuideSelectVo : IStreamRecord
{
    public int selecteType;
    public Vector3 selecteScale, selecteOffset;
    public int arrowType;
    public Vector3 arrowOffset;
    /// <summary>In eighths of a turn.</summary>
    public int arrowDir;
    public GuideTipVo? guideTip;
    public bool hideSkipBtn, updatePt;
    public RectNode? targetTransform;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref selecteType, "selecteType");
        s.Field(ref selecteScale, xml => GuideTipVo.Vector(xml, "selecteScale"));
        s.Field(ref selecteOffset, xml => GuideTipVo.Vector(xml, "selecteOffset"));
        s.Field(ref arrowType, "arrowType");
        s.Field(ref arrowOffset, xml => GuideTipVo.Vector(xml, "arrowOffset"));
        s.Field(ref arrowDir, "arrowDir");
        s.Optional(ref guideTip, "guideTip");
        s.Field(ref hideSkipBtn, "hideSkip");
        s.Field(ref updatePt, "updatePt");
    }
}

[LuaVisible]
public sealed class GuideTipVo : IStreamRecord
{
    public Vector3 point;
    public string msg = "";

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref point, xml => Vector(xml, "point"));
        s.Field(ref msg, xml => xml.InnerText);
    }

    /// <summary>Up to three numbers; those that are missing are 0.</summary>
    internal static Vector3 Vector(XmlElement xml, string name)
    {
        var parts = xml.GetAttribute(name).Split(',');
        float Part(int i) => i < parts.Length ? ConfigXml.Float(parts[i]) : 0;
        return new(Part(0), Part(1), Part(2));
    }
}
