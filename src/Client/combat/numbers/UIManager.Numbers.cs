/*
 * Finds or makes the layers that floating texts are drawn on. Each property keeps its layer in a
 * field and asks FloatLayer again when the field is empty or its layer is gone. A layer can be
 * null, so callers must check, and the next access tries again.
 */
namespace Client;

// The layers of flying numbers; each is made when it is first asked for.
public sealed partial class UIManager
{
    BloodEffManager? _bloodEffMgr;
    BasicFloatManager? _expFloatWordMgr;
    BasicFloatManager? _selfHpFloatWordMgr;
    BasicFloatManager? _proetyFloatWordMgr;

    public BloodEffManager? bloodEffMgr =>
        _bloodEffMgr = _bloodEffMgr.OrNull() ?? FloatLayer<BloodEffManager>("blood", UICanvasType.SceneCanvas, "bloodCanvas");

    public BasicFloatManager? expFloatWordMgr =>
        _expFloatWordMgr = _expFloatWordMgr.OrNull() ?? FloatLayer<BasicFloatManager>("expFloatWord", UICanvasType.StaticCanvasTop, "expFloatWordCanvas");

    public BasicFloatManager? selfHpFloatWordMgr =>
        _selfHpFloatWordMgr = _selfHpFloatWordMgr.OrNull() ?? FloatLayer<BasicFloatManager>("hpFloatWord", UICanvasType.StaticCanvasTop, "hpFloatWordCanvas");

    public BasicFloatManager? proetyFloatWordMgr =>
        _proetyFloatWordMgr = _proetyFloatWordMgr.OrNull() ?? FloatLayer<BasicFloatManager>("proetyFloatWord", UICanvasType.EffectsCanvas, "");

    T? FloatLayer<T>(string template, UICanvasType canvas, string child) where T : Component
    {
        var parent = GetParentTransform((int)canvas);
        // An empty name puts the layer directly under the canvas.
        if (child.Length > 0) parent = parent?.Find(child).OrNull();
        return HudPart(template, parent)?.GetOrAdd<T>();
    }

    public void ClearAllBloodEffect()
    {
        // Reads the fields, not the properties, so that clearing doesn't create layers.
        _selfHpFloatWordMgr.OrNull()?.ClearRuingEffect();
        _bloodEffMgr.OrNull()?.ClearRuingEffect();
        _expFloatWordMgr.OrNull()?.ClearRuingEffect();
    }

    /// <summary>
    /// Goes through the manager, since gains that wait and the count of running ones must be reset
    /// together with the texts.
    /// </summary>
    public void cleanExpBlood() => ExpFloatWordMgr.getInstance().onClearGameData();
}
