/*
 * Covers the screen except for the guide's target and switches off the canvases above the one the
 * guide uses. Darken sets this up, and disableGuideHllowOutMask undoes it; canvasesChanged tells
 * whether there is anything to restore.
 */
namespace Client;

// The dark cover with a hole, and the canvases that step aside for it.
public sealed partial class FunctionGuideModel
{
    const int Reason = (int)UIManager.EBgActiveType.FunctionGuide;

    bool canvasesChanged;

    void Darken(RectNode? target)
    {
        if (!guideHllowOutMask.Alive()) guideHllowOutMask = UI.GetParentTransform((int)UICanvasType.GuideCanvas)?.Owner.AddComponent<HollowOutMask>();
        if (!guideHllowOutMask.Alive()) return;
        guideHllowOutMask.Enabled = true;
        guideHllowOutMask.SetTarget(target);
        SetCanvases();
    }

    void SetCanvases()
    {
        // Without a guide, or with a negative canvasType, the canvases stay as they are.
        if (currentGuideVo is not { canvasType: >= 0 and var highest }) return;
        canvasesChanged = true;
        // With canvasType 2, canvases from 3 on go off, except GuideCanvas, which carries the
        // mask.
        for (var canvas = highest + 1; canvas < (int)UICanvasType.Canvas_Max; canvas++)
            if (canvas != (int)UICanvasType.GuideCanvas) UI.SetCanvasActive(canvas, false, Reason);
        if (highest <= (int)UICanvasType.StaticCanvas) UI.ForceActiveCanvas(highest);
        UI.setBlurBgEnable(false);
    }

    public void disableGuideHllowOutMask()
    {
        if (guideHllowOutMask.Alive()) guideHllowOutMask.Enabled = false;
        if (!canvasesChanged) return;
        canvasesChanged = false;
        // Uses the same Reason as the switching off.
        for (var canvas = 0; canvas < (int)UICanvasType.Canvas_Max; canvas++) UI.SetCanvasActive(canvas, true, Reason);
        UI.setBlurBgEnable(true);
    }
}
