/*
 * Draws an overlay panel that edits the lights below the node "UIModelLights" directly, so a
 * change shows at once. Toggle adds the component to that node or destroys it, and OnCreated
 * collects the lights one time for the panel's life. OnOverlay lists them for the set-up the
 * window asks for, with Draw handling one light. Only Keep stores anything, through
 * EditModelLightCom.
 */
namespace Client;

/// <summary>Turns, dims and colours the lights of the model in the open window, and keeps them as the set-up that the window asks for.</summary>
public sealed class ModelLightPanel : Component
{
    const float Width = 300, Height = 30, Turn = 5, Brighter = 0.1f;

    /// <summary>
    /// The colour text as typed, per light, since the light itself can't hold an unfinished entry.
    /// It is emptied when the set-up changes, so that the fields start again from the lights' own
    /// colours.
    /// </summary>
    readonly Dictionary<Light, string> colors = [];
    Light[] lights = [];
    uint shown;
    string kept = "";

    static UIManager Ui => UIManager.getInstance();

    /// <summary>Beside the lights of all windows, or away again.</summary>
    public static void Toggle()
    {
        var rig = Ui.m_UIRoot!.Transform.Find("UIModelLights")!.Owner;
        if (rig.GetComponent<ModelLightPanel>() is { } open) Objects.Destroy(open);
        else rig.AddComponent<ModelLightPanel>();
    }

    public override void OnCreated() => lights = Owner.FindAllBelow<Light>(true);

    public override void OnOverlay()
    {
        if (shown != Ui.curModelLightId)
        {
            shown = Ui.curModelLightId;
            colors.Clear();
        }
        // Models mostly stand at the left.
        var place = new Rect(Screen.Width - Width, 0, Width, Screen.Height);
        Overlay.Texture(place, Texture.White, new Color(0, 0, 0, 0.8f));
        Overlay.BeginArea(place);
        Overlay.Label(shown == 0 ? "No model stands in this window." : $"Set-up {shown}", Width, Height);
        if (shown != 0)
        {
            for (var i = 0; i < lights.Length; i++) Draw(lights[i], $"Light {i + 1}: {lights[i].Intensity:0.0}");
            if (Overlay.Button("Keep", Width, Height)) Keep(shown);
            if (Overlay.Button("Keep as a new set-up", Width, Height))
            {
                // The id of the new set-up is read back from CurSetModelLightId, so creating has
                // to come before keeping.
                EditModelLightCom.createLightData(0);
                Keep(EditModelLightCom.CurSetModelLightId);
            }
            Overlay.Label(kept, Width);
        }
        Overlay.EndArea();
    }

    void Draw(Light light, string label)
    {
        light.Enabled = Overlay.Toggle(light.Enabled, label, Width, Height);
        Overlay.BeginRow();
        var turn = light.Transform.LocalEuler;
        if (Pressed("left")) turn.Y -= Turn;
        if (Pressed("right")) turn.Y += Turn;
        if (Pressed("up")) turn.X -= Turn;
        if (Pressed("down")) turn.X += Turn;
        // Written only after a press, so an untouched light keeps its rotation exactly as it was.
        if (turn != light.Transform.LocalEuler) light.Transform.LocalEuler = turn;
        // Stops at 0, so 0.05 goes to 0 and not to -0.05; upwards there is no limit.
        if (Pressed("-")) light.Intensity = Math.Max(0, light.Intensity - Brighter);
        if (Pressed("+")) light.Intensity += Brighter;
        Overlay.EndRow();
        // What is half typed is no colour yet.
        var text = colors[light] = Overlay.TextField(colors.GetValueOrDefault(light, UIMiscUtils.ColorToHex(light.Color)), Width, Height);
        light.Color = UIMiscUtils.HexToColorOr(text, light.Color);
    }

    /// <summary>
    /// Six buttons share a row: 300 / 6 - 4 makes each 46 wide and leaves 4 for the gap.
    /// </summary>
    static bool Pressed(string label) => Overlay.Button(label, Width / 6 - 4, Height);

    void Keep(uint setup)
    {
        EditModelLightCom.CurSetModelLightId = setup;
        Owner.GetOrAdd<EditModelLightCom>().saveLightData();
        kept = $"Kept as {setup}. For content/tables/modelLight.tbl it is written in " + EditModelLightCom.makeLightTxt();
    }
}
