/*
 * Turns a rule for a four-legged beast into a finished model. A form is picked by kind and scaled,
 * a frame of bones is made from that look, and both the clips and the skin are built on the same
 * frame. The mesh has to exist before the template is written, because the box may take its height
 * from the mesh's bounds. The template then ties skeleton, clip graph, mesh and material together
 * through the references the model returns.
 */
using Engine;

namespace ContentTool;

static partial class ModelBuilder
{
    static void Beast(Model model, ArtRule rule)
    {
        string kind = rule.Text("form", "wolf");
        float size = rule.Number("size", 1);
        // Legs, back and neck make the kind; a rule may change the colours and the size.
        var form = kind switch
        {
            "wolf" => new BeastLook { Height = 0.63f, Half = 0.35f, Chest = 0.185f, Rump = 0.135f, Legs = 0.041f, Neck = new(0, 0.1f, 0.21f), NeckWidth = 0.14f, Snout = 0.9f },
            "pup" => new BeastLook
            {
                Height = 0.5f, Half = 0.2f, Chest = 0.14f, Rump = 0.12f, Neck = new(0, 0.16f, 0.1f), Head = 1.35f, Snout = 0.7f,
                Legs = 0.048f,
            },
            "bull" => new BeastLook
            {
                Height = 0.95f, Half = 0.46f, Chest = 0.34f, Rump = 0.25f, Legs = 0.095f, Neck = new(0, 0.02f, 0.3f), NeckWidth = 0.19f,
                Head = 1.5f,
            },
            "stag" => new BeastLook
            {
                Height = 1.0f, Half = 0.46f, Chest = 0.235f, Rump = 0.205f, Legs = 0.062f, Neck = new(0, 0.5f, 0.24f), NeckWidth = 0.105f,
                Head = 1.35f,
            },
            _ => throw rule.Wrong($"There is no form \"{kind}\" (wolf, pup, bull, stag)"),
        };
        // Body lengths and Head grow with the size, while Snout keeps the form's value. What a
        // form leaves unset, such as the pup's NeckWidth, starts from BeastLook's own default and
        // is scaled here too.
        var look = form with
        {
            Kind = kind, Height = form.Height * size, Half = form.Half * size, Chest = form.Chest * size, Rump = form.Rump * size,
            Legs = form.Legs * size, Neck = form.Neck * size, NeckWidth = form.NeckWidth * size, Head = form.Head * size,
            Coat = rule.Color("coat", "#7C8494"), Belly = rule.Color("belly", "#D9DCE0"), Dark = rule.Color("dark", "#4A5060"),
            Horn = rule.Color("horn", "#E8DCC0"), Eyes = rule.Color("eyes", "#F2C14E"),
        };
        var frame = new BeastFrame(look);
        bool mount = kind == "stag";
        bool heavy = look.Hooves;
        // The stag alone takes the mount's clips; among the others, a look with hooves passes 1.35
        // and 0.36 instead of 1 and 0.5.
        var clips = mount ? BeastClips.MakeMount(frame, 1.05f, 0.5f) : BeastClips.Make(frame, heavy ? 1.35f : 1, heavy ? 0.36f : 0.5f);
        if (rule.Text("clips") == "loose") model.Loose(clips);
        // The raging set is handed over beside the usual clips, which still go into the graph
        // below.
        if (rule.Text("clips") == "raging") model.Loose(BeastClips.MakeRaging(frame, 1.35f, 0.36f));
        var mesh = BeastBody.Make(model.Name, frame, look);
        model.Show(mesh, null, frame.Skeleton, clips);
        // The name stands at the box's top; whoever looks down on a long back sees it reach up there.
        float height = mount ? look.Height + look.Chest : Math.Max(mesh.Bounds.Max.Y, Math.Max(look.Height + look.Chest, frame[BeastFrame.Head].Y + 0.16f * look.Head) + 0.4f * look.Half);
        string seats = mount ? $"""<object name="seat1" at="{V(frame["seat1"])}"/> <object name="seat2" at="{V(frame["seat2"])}"/>""" : "";
        // The box stands on the ground because its centre lies at half its height. A wolf of size
        // 1 gets 0.185 * 3.2 = 0.592 across and 0.35 * 2.6 = 0.91 along. Head is placed relative
        // to Bip01, hence the subtraction.
        model.Template($"""
            <object name="{model.Name}">
              <Animator Skeleton="@{model.Skeleton(frame.Skeleton)}" Graph="@{model.Graph(clips)}"/>
              <BoxShape Center="{V(new(0, height / 2, 0))}" Size="{V(new(look.Chest * 3.2f, height, look.Half * 2.6f))}"/>
              <object name="body"> <SkinnedRenderer SeenWithin="{Far}" Mesh="@{model.Mesh(mesh)}" SharedMaterial="@{model.Material(large: rule.Text("large") == "yes")}"/> </object>
              <object name="Bip01" at="{V(frame[BeastFrame.Root])}"> <object name="Head" at="{V(frame[BeastFrame.Head] - frame[BeastFrame.Root])}"/> </object>
              {seats}
            </object>
            """);
    }
}
