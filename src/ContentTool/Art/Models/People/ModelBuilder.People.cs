/*
 * Turns a rule for a person into a body mesh, a face texture, animation clips and the object
 * templates that tie them together. Human and Statue both end in Person, which reads the rule,
 * builds everything from one HumanFrame and registers the results on the model. The hew function
 * decides between them: null keeps the rule's colours and gives moving clips, while a function
 * recolours body and face and gives still clips. Glance supplies an extra hair clip for the graph
 * of unhewn people whose style isn't "hands".
 */
using System.Numerics;
using Engine;

namespace ContentTool;

static partial class ModelBuilder
{
    static void Human(Model model, ArtRule rule) => Person(model, rule, null);

    /// <summary>A person from a rule above, hewn from one material.</summary>
    static void Statue(Model model, ArtRule rule)
    {
        // The colour comes from the statue's own rule; all else, such as height, clothes and
        // style, is read from the rule that "of" names.
        var material = rule.Color("colour", "#B9B4A6");
        Person(model, model.Rule(rule.Text("of")), color => Tint.Carve(material, color));
    }

    static void Person(Model model, ArtRule rule, Func<Color, Color>? hew)
    {
        var frame = new HumanFrame(rule.Number("height", 1.75f), rule.Number("legLength", 1), rule.Number("shoulders", 1), rule.Number("head", 1.14f));
        // Woman and WideSleeves need exactly "yes" and "wide"; any other text leaves them off
        // without an error.
        var look = new HumanLook
        {
            Skin = rule.Color("skin", "#F2C9A4"), Eyes = rule.Color("eyes", "#4A6FA5"), HairColor = rule.Color("hairColour", "#5A3A28"),
            Top = rule.Color("top", "#4F7FB5"), Trim = rule.Color("trim", "#E8C070"), Legs = rule.Color("legs", "#4A4652"),
            Boots = rule.Color("boots", "#6A4630"), Gloves = rule.Color("gloves", "#7A5238"), Cape = rule.ColorOrNone("cape"),
            Apron = rule.ColorOrNone("apron"), Hair = rule.Text("hair", "short"), Hat = rule.Text("hat"), Shoulders = rule.Text("armour"),
            Back = rule.Text("back"), Beard = rule.Text("beard"), Front = rule.Text("front"), Woman = rule.Text("woman") == "yes",
            WideSleeves = rule.Text("sleeves") == "wide", Skirt = rule.Number("skirt", 0.8f), Bulk = rule.Number("bulk", 1),
        };
        string style = rule.Text("style", "hands");
        var body = HumanBody.Make(model.Name, frame, look, hew);
        var face = FacePainter.Paint(look);
        // FacePainter doesn't receive hew, so its finished picture is recoloured here. Dividing by
        // the size turns a pixel's place into the 0 to 1 range for At.
        if (hew != null) face.Each(p => hew(face.At(p / new Vector2(face.Width, face.Height))));
        // The order matters: hew wins over style, so a statue of a "hands" person gets still
        // clips. Pace counts only in the last case.
        var clips = hew != null ? HumanClips.MakeStill(frame, style) : style == "hands" ? HumanClips.MakeCalm(frame) : HumanClips.Make(frame, style, rule.Number("pace", 1));
        model.Show(body, face, frame.Skeleton, clips);
        var (mesh, material) = (model.Mesh(body), model.Material(face, large: hew != null));
        if (rule.Text("clips") == "loose" && hew == null) model.Loose(HumanClips.MakeRiding(frame, style, 1));
        string graph = style == "hands" || hew != null ? model.Graph(clips) : model.Graph(clips, [Glance()], "create_role");
        // Names stand above hats and helmets.
        float height = Math.Max(body.Bounds.Max.Y, frame[HumanFrame.Head].Y + 0.4f * frame.Scale * frame.HeadSize);
        var chest = frame[HumanFrame.Chest];
        // A plain difference of two frame positions, so it fits only an object nested under that
        // parent.
        Vector3 Below(string bone, string parent) => frame[bone] - frame[parent];
        // The box is centred at half the height to stand on the ground: a height of 1.8 gives
        // centre 0.9 and reaches from 0 to 1.8.
        string text = $"""
            <object name="{model.Name}">
              <Animator Skeleton="@{model.Skeleton(frame.Skeleton)}" Graph="@{graph}"/>{(style != "hands" && hew == null ? " <PlaySoundOnRoleRun/>" : "")}
              <BoxShape Center="{V(new(0, height / 2, 0))}" Size="{V(new(0.8f, height, 0.8f))}"/>
              <object name="body"> <SkinnedRenderer SeenWithin="{Far}" Mesh="@{mesh}" SharedMaterial="@{material}"/> </object>
              <object name="Bip01" at="{V(frame[HumanFrame.Root])}">
                <object name="CamLookAtPos" at="{V(new(0, chest.Y - frame[HumanFrame.Root].Y, 0))}"/>
                <object name="wuqiZDL" at="{V(Below("wuqiZDL", HumanFrame.Root))}"/>
                <object name="wuqiZDR" at="{V(Below("wuqiZDR", HumanFrame.Root))}"> <SkillAttackDot/> </object>
                <object name="Bip01 L Hand" at="{V(Below("Bip01 L Hand", HumanFrame.Root))}"/>
                <object name="Bip01 R Hand" at="{V(Below("Bip01 R Hand", HumanFrame.Root))}"/>
                <object name="Bip01 Head" at="{V(Below(HumanFrame.Head, HumanFrame.Root))}"/>
                <object name="Bip01 Pelvis">
                  <object name="Bip01 Spine" at="{V(Below(HumanFrame.Spine, HumanFrame.Pelvis))}">
                    <object name="Bip01 Spine1" at="{V(Below(HumanFrame.Chest, HumanFrame.Spine))}"> <object name="chibangZD" at="{V(Below(HumanFrame.Wing, HumanFrame.Chest))}"/> </object>
                  </object>
                </object>
              </object>
              <object name="CamPos" at="{V(new(0, chest.Y * 1.05f, 3.6f))}"/>
            </object>
            """;
        model.Template(text);
        // Windows and the login ask for a form of their own; one body serves both.
        if (rule.Text("enters") == "glowing")
        {
            const string appears = """<DissoveComponent> <dissoveStageArr> <DissoveVo initDissAmountCount="1" speed="-0.9" durationTime="1.5"/> </dissoveStageArr> </DissoveComponent>""";
            // Replace looks for the exact renderer text written above; if that changes, nothing is
            // replaced and no error tells of it.
            text = text.Replace($"""SharedMaterial="@{material}"/>""", $"""SharedMaterial="@{model.AppearingMaterial()}"/> {appears}""");
        }
        model.Template(text, "_ui");
    }

    /// <summary>Lies over the stance of a newly shown role: hair in the wind.</summary>
    static AnimationClip Glance()
    {
        // 60 steps at a rate of 30 last 2, the length given to the clip, so these change together.
        // A 61st key repeats the first to close the loop.
        const int samples = 60;
        static Quaternion Hair(int sample)
        {
            float angle = sample * MathF.Tau / samples;
            // Whole multiples of the angle bring each wave back to its start. At sample 15 the
            // first angle is 14 + 7 - 3 = 18, at sample 45 it is 10.
            return Geo.FromEuler(14 + 7 * MathF.Sin(angle) + 3 * MathF.Sin(angle * 3), 0, 5 * MathF.Sin(angle * 2));
        }
        return new("CreatRoleEX", 2, true)
        {
            Rate = samples / 2f,
            Bones = [new(HumanFrame.Hair, [], [.. Enumerable.Range(0, samples + 1).Select(Hair)], [])],
        };
    }
}
