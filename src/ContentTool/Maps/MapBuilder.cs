/*
 * Turns the text of one map file into assets, scene objects, grids and spawn data. Steps gives the
 * build one step for each map file; Begin reads the text and starts the constructor in the
 * background, where the land is worked out and the two pictures are painted. All then waits for
 * nothing more and writes the results in four passes: Drawn, Grids, Elements and Marks. The passes
 * read the same land and map, and add their scene objects to one list, which All hands to the
 * build at the end under the name of the scene.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using Client;
using Engine;

namespace ContentTool;

/// <summary>
/// Makes all that belongs to a map from its one source: what is drawn, what rays hit, the grids of client and server, who stands where, and
/// the picture of it.
/// </summary>
sealed class MapBuilder
{
    const string SceneRoot = "Assets/Resources/ProjectArt/Scene/", Scenery = "Assets/Resources/Materials/scenery.mat", NearScenery = "Assets/Resources/Materials/sceneryNear.mat", Sea = "Assets/Resources/Materials/sea.mat";
    /// <summary>Pieces of this many steps of the ground are culled as one.</summary>
    const int Squares = 10;
    /// <summary>A stone throws whoever steps on it, and paths pass it at a distance, along both axes.</summary>
    const float JumpReach = 1.35f, JumpBerth = 2;

    /// <summary>
    /// The build is kept for the passes that All runs; the constructor itself writes nothing
    /// through it.
    /// </summary>
    readonly BuildContext build;
    readonly MapSource map;
    readonly MapLand land;
    /// <summary>
    /// Object appends here as soon as it is called, and callers go on changing the element it
    /// returns. Marks also searches the list by name, to put barriers under one parent.
    /// </summary>
    readonly List<TemplateElement> objects = [];

    /// <summary>
    /// Encoded PNG data: cover is spread over the ground and read again by the grass materials,
    /// picture is the map seen from above.
    /// </summary>
    readonly byte[] cover, picture;

    /// <summary>
    /// Runs on a background thread, for several maps at once, so it must not touch anything that
    /// maps share without care for that.
    /// </summary>
    MapBuilder(BuildContext build, MapSource map)
    {
        (this.build, this.map) = (build, map);
        land = new MapLand(map);
        // Comes before the ground, the sun and the solids are read from the land below.
        land.Build();
        var paint = new MapPaint(map, land.Ground) { Sun = land.Sun };
        // Gathers what stands on the ground. Floors are left out here and join only the view from
        // above, so the ground's cover is painted without knowing of them.
        Solid[] solids = [.. land.Pieces.Values, .. land.RoofedThings.Select(t => t.Looks), .. land.Houses.Select(h => h.Looks), .. land.OpenHouses.SelectMany(h => new[] { h.Walls, h.Roof })];
        cover = paint.Cover(solids);
        picture = paint.FromAbove([.. solids, land.Floors], land.ColorFromAbove);
    }

    /// <summary>
    /// A step for each map. Drawing takes long, and no map needs another one: those that have to be made are all drawn at once, in the background.
    /// </summary>
    public static List<KeptStep> Steps(BuildContext build) => [.. build.Sources.Files("maps", ".map").Select(file =>
    {
        // One variable for each file, caught by both lambdas below: whichever calls Begin first
        // starts the drawing, and the other gets the same task.
        Task<MapBuilder>? drawn = null;
        // GetResult throws the task's own exception, where Wait or Result would wrap it in an
        // AggregateException. So Try meets a mistake in the map as it was thrown.
        return new KeptStep(file, build => build.Try(file, () => Begin(build).GetAwaiter().GetResult().All()), build => Begin(build));

        Task<MapBuilder> Begin(BuildContext build)
        {
            // Read here, since the step remembers by it what it was made of.
            string text = build.Sources.Read(file);
            // The source is parsed inside the task too, so a line that can't be read shows up when
            // the step waits, not when the drawing begins. Later calls still read the text but
            // keep the first task.
            return drawn ??= Task.Run(() => new MapBuilder(build, new MapSource(text, file)));
        }
    })];

    /// <summary>
    /// The order of the passes is the order of the objects in the list. It is handed over last, so
    /// a pass that throws leaves no half-filled scene part behind.
    /// </summary>
    void All()
    {
        Drawn();
        Grids();
        Elements();
        foreach (var row in map.Rows) Marks(row);
        build.SceneParts[map.Scene] = objects;
    }

    /// <summary>
    /// Goes by the scene's name, while grids, spawn data and pictures go by the map's own name.
    /// </summary>
    string Folder => $"{SceneRoot}{map.Scene}/";
    /// <summary>
    /// At most three decimals and a point on every machine: 1.23456 becomes "1.235" and 2 becomes
    /// "2". A decimal comma would fall together with the commas between the numbers of a vector.
    /// </summary>
    static string Text(float number) => number.ToString("0.###", CultureInfo.InvariantCulture);
    static string Text(Vector3 v) => $"{Text(v.X)},{Text(v.Y)},{Text(v.Z)}";

    /// <summary>
    /// The new object is part of the scene at once. Attributes such as "static" or "at" are set on
    /// the returned element afterwards.
    /// </summary>
    TemplateElement Object(string name, string layer, params ReadOnlySpan<TemplateElement> components)
    {
        var element = Element("object", ("name", name), ("layer", layer));
        element.Children.AddRange(components);
        objects.Add(element);
        return element;
    }

    /// <summary>
    /// Belongs to nothing yet: the element gets into the scene only when a caller adds it as a
    /// child or to the list.
    /// </summary>
    TemplateElement Element(string name, params ReadOnlySpan<(string Key, string Value)> attributes)
    {
        var element = new TemplateElement(name, map.File);
        foreach (var (key, value) in attributes) element[key] = value;
        return element;
    }

    /// <summary>
    /// The file is named after the mesh, so names have to differ within a scene; that is why pieces
    /// carry their column and row and houses their number. What comes back is the path with "@"
    /// before it, the form in which attributes name an asset.
    /// </summary>
    string Save(Mesh mesh)
    {
        string path = $"{Folder}{mesh.Name}.mesh";
        build.Write(path, MeshFile.Write(mesh));
        return "@" + path;
    }

    /// <summary>
    /// Writes the mesh as a side effect. The material is passed without "@", which is added here.
    /// </summary>
    TemplateElement Renderer(Mesh mesh, string material) => Element("MeshRenderer", ("Mesh", Save(mesh)), ("SharedMaterial", "@" + material));

    void Drawn()
    {
        // The cover lies once over the whole ground and is clamped, so its edges don't mix with
        // the opposite side; the grain repeats.
        build.Write(Folder + "cover.png", cover, ("wrap", "Clamp"), ("filter", "Bilinear"));
        build.Write(Folder + "grain.png", MapPaint.Grain, ("wrap", "Repeat"), ("filter", "Trilinear"));
        build.Write(Folder + "ground.mat", $"shader Custom/Scene/Terrain\n_MainTex @{Folder}cover.png\n_Grain @{Folder}grain.png\n{land.GroundColors}");

        var ground = land.Ground;
        for (int y = 0; y < ground.PiecesY(Squares); y++)
            for (int x = 0; x < ground.PiecesX(Squares); x++)
            {
                // Piece takes its start in steps of the ground, not in pieces: with 10 steps each,
                // the piece at x = 2 begins at step 20.
                var piece = ground.Piece(x * Squares, y * Squares, Squares, $"ground_{x}_{y}");
                // Here the ground is drawn and is also what rays hit. The shape names no mesh,
                // unlike the one in Stop, which has no renderer beside it.
                Object(piece.Name, "Terrain", Renderer(piece, Folder + "ground.mat"), Element("MeshShape"))["static"] = "true";
            }
        foreach (var ((x, y), solid) in land.Pieces)
        {
            // What is small is only seen from nearby, and makes up a good part of all triangles.
            var (things, details) = solid.BySize(0.6f);
            Piece($"things_{x}_{y}", things);
            // Piece gives null when there is nothing small in this place, and then there is no
            // renderer to limit.
            if (Piece($"details_{x}_{y}", details) is { } renderer) renderer["SeenWithin"] = "45";
        }
        for (int i = 0; i < land.Houses.Count; i++) House($"house_{i + 1}", land.Houses[i]);
        foreach (var ((x, y), floor) in land.Floors.ByPlace(MapLand.PieceSize)) Object($"floors_{x}_{y}", "Terrain", Renderer(floor.ToMesh($"floors_{x}_{y}"), Scenery))["static"] = "true";
        Stop("walls", "Terrain", land.Walls);
        RoofedThings();
        Grass();
        int lakes = 0;
        foreach (var mesh in land.Water())
        {
            // The layer "Water" is drawn when all else is: what fades before it would leave a hole. Only the sea needs it, to bend the picture behind it.
            var water = Object($"water_{lakes++}", land.IsSea ? "Water" : "Terrain1", Renderer(mesh, Sea));
            water["static"] = "true";
            // The camera's copy of the picture has its price, and only at sea one looks at water all the time.
            if (land.IsSea) water.Children.Add(Element("BendingWater"));
        }
        for (int i = 0; i < land.OpenHouses.Count; i++) OpenHouse(i + 1, land.OpenHouses[i]);
        var near = Element("NearScenery", ("Usual", "@" + Scenery), ("Near", "@" + NearScenery));
        Object("near", "Default", near);

        build.Write($"Assets/UITexture/BigMap/{map.Name}.png", picture);
        build.Write($"Assets/UITexture/{map.Name}.png", picture);
    }

    /// <summary>
    /// They are templates of their own, which bring their places in the map's light map along. A map with a list of what it loads only near
    /// the player has them there.
    /// </summary>
    void RoofedThings()
    {
        // Without such things there is no light map and no list, and the scene isn't read.
        if (land.RoofedThings.Count == 0) return;
        // A map with roofed things needs a "sun" line; the values left out in it are filled in
        // below.
        var sun = map.Rows.Find(r => r.Words is ["sun", ..])!;
        string scene = $"scenes/{map.Scene}.xml";
        var air = TemplateElement.Parse(build.Sources.Read(scene), scene).Children.Find(c => c.Name == "Atmosphere");
        // The defaults for colour and strength are those that Marks gives to the scene's light.
        // They have to change together, or the baked light no longer fits the sun that shines on
        // the rest. The sky's light is the scene's own ambient colour, or a grey when it names
        // none.
        var baker = new LightBaker(land.Sun, MapSource.Tint(sun, "colour", "#FFF2DC") * MapSource.Number(sun, "strength", 0.8f), Color.FromHex((air?["Ambient"] ?? "#666666").TrimStart('#')));
        // An empty path means that the map has no list. Then the things are placed in the scene
        // itself by "use"; otherwise they go into the list, and the scene doesn't hold them.
        string list = ABNameGetter.getSceneXmlFullPath(map.Scene);
        var listed = new StringBuilder($"<Scene TerrRect=\"0,0,{map.Width},{map.Height}\">\n");
        foreach (var thing in land.RoofedThings)
        {
            // Baked before it is split, so that the small parts still shade the large ones and the
            // other way round. The one baker serves the whole loop, since it deals out patches of
            // a single picture.
            var (large, details) = baker.Bake(thing.Looks).BySize(0.6f);
            var whole = Element("object", ("name", thing.Name), ("static", "true"));
            // Filled by Add, one record for each renderer, and attached once both parts are
            // through.
            var records = Element("m_RendererInfo");
            Add(whole, large, thing.Name, "");
            if (details.Triangles > 0)
            {
                var small = Element("object", ("name", "details"));
                // The last argument is the path from the template's root to the object with the
                // renderer: "details" for the child, and empty for the root itself.
                Add(small, details, thing.Name + "_details", "details")["SeenWithin"] = "45";
                whole.Children.Add(small);
            }
            var light = Element("PreDataLightmap");
            light.Children.Add(records);
            whole.Children.Add(light);
            if (thing.Name.StartsWith("stall", StringComparison.Ordinal)) whole.Children.Add(Element("MovieHideObjectCom"));
            // The template is kept and used without an ending, but the list names it with
            // ".prefab".
            string path = $"Prefab/Scenery/{map.Name}/{thing.Name}";
            build.MadeTemplates[path] = whole;
            if (list.Length == 0) objects.Add(Element("use", ("template", "@Assets/Resources/" + path), ("name", thing.Name)));
            else listed.Append(Listed(thing, $"Assets/Resources/{path}.prefab"));

            TemplateElement Add(TemplateElement to, Solid solid, string name, string part)
            {
                var renderer = Renderer(solid.ToMesh(name), Scenery);
                to.Children.Add(renderer);
                // Scale 1,1 and offset 0,0 leave the coordinates as they are, since Bake has
                // already made them places in the whole picture. The index is 0 because the map
                // has one light map.
                records.Children.Add(Element("RendererInfo", ("renderer", "#" + part), ("lightmapIndex", "0"), ("lightmapOffsetScale", "1,1,0,0")));
                return renderer;
            }
        }
        if (list.Length > 0) build.Write(list + ".xml", listed.Append("</Scene>").ToString());
        // Has to wait until the loop is done: each Bake paints its patches into the baker's
        // points, and Picture encodes what is there at that moment.
        build.Write(Folder + "light.png", baker.Picture(), ("wrap", "Clamp"), ("filter", "Bilinear"));
        var maps = Element("LightMaps");
        maps.Children.Add(Element("Texture"));
        maps.Children[0].Text = $"@{Folder}light.png";
        var atmosphere = Element("Atmosphere");
        atmosphere.Children.Add(maps);
        objects.Add(atmosphere);
    }

    /// <summary>Its box reaches as far as one sees it, so that it is there before.</summary>
    static string Listed(RoofedThing thing, string template)
    {
        const float seen = 55;
        var bounds = thing.Looks.ToMesh(thing.Name).Bounds;
        // Centre, then half the size, widened along the ground but not upwards. A thing 6 wide and
        // 4 deep gets 3 + 55 = 58 and 2 + 55 = 57.
        string box = $"{Text(bounds.Center)},{Text(bounds.Size / 2 + new Vector3(seen, 0, seen))}";
        // The transform changes nothing, because the corners of the mesh are already in the map's
        // coordinates.
        return $"""<GameObject Name="{thing.Name}" Asset="{template}" itemIdx="0" Transform="0#0#0,0#0#0#1,1#1#1" Layer="Default" Box="{box}"/>""" + "\n";

        // In this list "#" parts the numbers of a vector and the comma parts one vector from the
        // next.
        static string Text(Vector3 v) => MapBuilder.Text(v).Replace(',', '#');
    }

    /// <summary>The ground's picture tells the tufts how much sun they get. Each level of quality has a material of its own.</summary>
    void Grass()
    {
        if (land.Grass.Count == 0) return;
        var whole = land.Ground.Whole;
        // One more block than the size needs in each direction. If a block were 16 wide, a map of
        // 100 would get 7 + 1 = 8 columns.
        var blocks = new List<Tuft>[(int)MathF.Ceiling(map.Width / GrassInstance.BlockSize.X) + 1, (int)MathF.Ceiling(map.Height / GrassInstance.BlockSize.Y) + 1];
        int wide = blocks.GetLength(0), high = blocks.GetLength(1);
        foreach (var tuft in land.Grass)
        {
            // A tuft beyond the border goes into the nearest block instead of outside the array. A
            // block's list is only made with its first tuft.
            var (x, y) = GrassInstance.PosToBlock(tuft.At.X, tuft.At.Z);
            (blocks[Math.Clamp(x, 0, wide - 1), Math.Clamp(y, 0, high - 1)] ??= []).Add(tuft);
        }
        var text = new StringBuilder($"<GrassData BlockXMax=\"{wide}\" BlockYMax=\"{high}\"><GrassTextures>");
        foreach (string name in GrassArt.Names) text.Append($"<Texture>@{GrassArt.Picture(name)}</Texture>");
        text.Append("</GrassTextures><BlockList>\n");
        // Empty blocks are written as well. An entry carries no place of its own, so only its
        // position tells which block it is: row by row, with x running fastest.
        for (int y = 0; y < high; y++)
            for (int x = 0; x < wide; x++)
            {
                // Each tuft's LightmapOffset holds in its last two numbers where it stands as a
                // share of the whole ground: at x = 25 on ground from 0 to 100 that is 0.25. With
                // it the shader finds the tuft's point in the cover.
                var block = new GrassBlock();
                foreach (var tuft in blocks[x, y] ?? [])
                    block.GrassItems.Add(new()
                    {
                        TransformMatrix = Solid.At(tuft.At, tuft.Yaw, tuft.Scale), ColorInfo = tuft.Color, TextureName = tuft.Looks,
                        LightmapOffset = new(0, 0, (tuft.At.X - whole.X) / whole.Width, (tuft.At.Z - whole.Y) / whole.Height),
                    });
                text.Append($"<GrassBlock Packed=\"{block.Packed}\"/>\n");
            }
        build.Write(Folder + "grass.asset", text.Append("</BlockList></GrassData>").ToString());

        var grass = Element("GrassInstance", ("_CurMesh", "@" + GrassArt.Mesh));
        var levels = Element("_GrassMaterialList");
        // Higher levels show grass further away, 20, 26 and 32, and the lowest does without wind.
        foreach (var (level, reach, wind) in new[] { (0, 20, 0), (1, 26, 1), (2, 32, 1) })
        {
            build.Write($"{Folder}grass_{level}.mat", $"shader Custom/Scene/Grass\n_Ground @{Folder}cover.png\n_Reach {reach}\n_Wind {wind}\n");
            var material = Element("Material");
            material.Text = $"@{Folder}grass_{level}.mat";
            levels.Children.Add(material);
        }
        grass.Children.Add(levels);
        // Starts inactive; MapGrass below gets the data and a reference to this child by its path.
        var tufts = Element("object", ("name", "tufts"), ("active", "false"));
        tufts.Children.Add(grass);
        Object("grass", "Default", Element("MapGrass", ("GrassDataInfo", $"@{Folder}grass.asset"), ("GrassInstanceObj", "#grass/tufts")), tufts);
    }

    void House(string name, ClosedHouse house)
    {
        // Neither part gets a shape of its own. What stops rays is the plain box added at the end,
        // on the layer of the ground.
        var (large, details) = house.Looks.BySize(0.6f);
        var whole = Object(name, "Default", Renderer(large.ToMesh(name), Scenery), Element("SightFade"));
        if (details.Triangles > 0)
        {
            var renderer = Renderer(details.ToMesh(name + "_details"), Scenery);
            renderer["SeenWithin"] = "45";
            var small = Element("object", ("name", "details"));
            small.Children.Add(renderer);
            whole.Children.Add(small);
        }
        var walls = Element("object", ("name", "walls"), ("layer", "Terrain"));
        walls.Children.Add(Box(house.Walls.Size, house.Walls.Center));
        whole.Children.Add(walls);
    }

    /// <summary>
    /// Walls and roof become separate objects that share one material, so that the roof can be
    /// addressed alone.
    /// </summary>
    void OpenHouse(int number, OpenHouse house)
    {
        var inside = house.Inside;
        string material = $"{Folder}house_{number}.mat", roof = $"roof_{number}";
        // Centre and half size, with half a unit to spare on each side: a room 8 by 6 around 20,30
        // is written as 20,30,4.5,3.5.
        build.Write(material, $"shader Custom/Scene/Near\n_Whole {Text(inside.Center.X)},{Text(inside.Center.Y)},{Text(inside.Width / 2 + 0.5f)},{Text(inside.Height / 2 + 0.5f)}\n");
        Object($"rooms_{number}", "Default", Renderer(Simplifier.WithLevels(house.Walls.ToMesh($"rooms_{number}")), material))["static"] = "true";
        // Unlike the rooms it isn't marked static. The trigger below finds it by its name, so the
        // two names have to stay the same.
        Object(roof, "Default", Renderer(Simplifier.WithLevels(house.Roof.ToMesh(roof)), material));
        // The box is 4 high and its centre is lifted by 2, so it begins at the ground on which the
        // object is placed.
        var space = Box(new(inside.Width, 4, inside.Height), new(0, 2, 0), ("Trigger", "true"));
        Object("in_" + roof, "Default", space, Element("IndoorTrigger", ("indoorNodeName", roof)))["at"] = Text(land.Ground.On(inside.Center.X, inside.Center.Y));
    }

    /// <summary>
    /// Gives null and writes no file when the solid is empty; otherwise it returns the renderer, so
    /// that the caller can add to it.
    /// </summary>
    TemplateElement? Piece(string name, Solid solid)
    {
        if (solid.Triangles == 0) return null;
        var renderer = Renderer(Simplifier.WithLevels(solid.ToMesh(name)), Scenery);
        Object(name, "Default", renderer)["static"] = "true";
        return renderer;
    }

    /// <summary>
    /// Something that stops but isn't seen: a shape with a mesh and no renderer. An empty solid
    /// leaves neither object nor file.
    /// </summary>
    void Stop(string name, string layer, Solid solid)
    {
        if (solid.Triangles > 0)
            Object(name, layer, Element("MeshShape", ("Mesh", Save(solid.ToMesh(name))), ("OneSided", "true")))["static"] = "true";
    }

    void Grids()
    {
        string client = build.Place($"Assets/Resources/UpdateResources/PathObs/{map.Name}Obstacle.bytes");
        string server = build.Place($"{ServerFiles.Folder}{map.Name}.tile");
        // The grid is indexed by row first, [y, x]. It already contains the changes saved by the
        // map editor, so the checks below judge the ground as it will be played.
        var cells = land.Cells(Changes());
        if (land.IsSea) Stop("surface", "Terrain", land.Surface());
        Stop("edges", "wall", land.High);
        Stop("banks", "Default", land.Low);
        // Monsters and both ends of a jump need free ground in every case. An npc is let off when
        // a stall or pedestal has exactly the same place, since those block the cell they stand
        // on.
        foreach (var row in map.Rows)
        {
            if (row.Words is ["free", .. var places])
                foreach (string place in places)
                {
                    var (x, y) = MapSource.Pair(row, place);
                    NeedFree(row, new(x, y));
                }
            else if (row.Words is ["monster", ..] || row.Words is ["npc", ..] && !Stands(row)) NeedFree(row, MapSource.Place(row));
            else if (row.Words is ["jump", ..])
            {
                // The landing is checked like the start, but KeepAway further down is called for
                // the start only.
                NeedFree(row, MapSource.Place(row));
                NeedFree(row, MapSource.Place(row, "to"));
            }
        }
        // Whoever only passes by isn't thrown over the river.
        foreach (var row in map.Rows)
            if (row.Words is ["jump", ..]) KeepAway(MapSource.Place(row));
        // Both files come from the same cells, so client and server agree on where one can walk.
        // They are written after the berths are marked, and the berths come after the checks,
        // since they cover the very cells on which the stones lie.
        ZjMpsFile.createClientFile(client, map.Width, map.Height, cells, 1, 1, Vector3.Zero);
        ZjMpsFile.createServerFile(server, map.Width, map.Height, cells);

        void KeepAway(Vector2 stone)
        {
            // Takes in each cell that the berth touches. For a stone at 117 these are 115 to 118,
            // and at 50.5 they are 48 to 52.
            for (int y = (int)MathF.Floor(stone.Y - JumpBerth); y < stone.Y + JumpBerth; y++)
                for (int x = (int)MathF.Floor(stone.X - JumpBerth); x < stone.X + JumpBerth; x++) cells[y, x]!.MarkAsObstacle(TileBlockType.TILE_FINDPATH_BLOCK);
        }

        // Reports the mistake and goes on, so that one build names all such places of a map.
        // Fractions are cut off: 12.7 is looked up in cell 12.
        void NeedFree(SourceRow row, Vector2 at)
        {
            // What lies outside is named with the other mistakes of the map's lines.
            if (at.X < map.Width && at.Y < map.Height && cells[(int)at.Y, (int)at.X]!.IsObstacle(false, false, true)) build.Error(row.Wrong($"{Text(at.X)},{Text(at.Y)} has to be free ground").Message);
        }

        // Below the roof of a stall, or on a pedestal.
        bool Stands(SourceRow who) => map.Rows.Exists(row => row.Words is ["stall" or "pedestal", ..] && MapSource.Place(row) == MapSource.Place(who));
    }

    /// <summary>What the map editor has saved beside the picture.</summary>
    MapCells Changes()
    {
        // Has the same name as the map but for its ending. Without the file, an empty set of
        // changes leaves the land as it was worked out.
        string file = Path.ChangeExtension(map.File, ".cells");
        if (build.Sources.Find(file) == null) return new();
        try
        {
            // A mistake in the format is thrown on as a ContentException that names the file,
            // which the message alone wouldn't.
            return MapCells.Read(build.Sources.Read(file));
        }
        catch (FormatException e)
        {
            throw new ContentException($"{file}: {e.Message}");
        }
    }

    /// <summary>Who stands on the map and what its zones are: as lines for the server, as a stream for the client.</summary>
    void Elements()
    {
        var lines = new StringBuilder();
        var xml = new StringBuilder("<map>\n");
        foreach (var row in map.Rows)
        {
            // All named values of a line, written as attributes. Only npcs and monsters pass them
            // on to the client.
            string more = string.Concat(row.Names.Select(n => $" {n}=\"{row.Find(n)}\""));
            switch (row.Words)
            {
                case ["npc" or "monster", var id, ..]:
                    // The server gets the words as they stand in the source, while the client gets
                    // whole cells: 12.7 is cut to 12.
                    var at = MapSource.Place(row);
                    lines.AppendJoin(' ', row.Words).Append('\n');
                    xml.Append(CultureInfo.InvariantCulture,
                        $"<{(row.Words[0] == "npc" ? "npc" : "mob")} id=\"{id}\" x=\"{(int)at.X}\" y=\"{(int)at.Y}\"{more}/>\n");
                    break;
                case ["zone", var type, ..]:
                    var area = MapSource.AreaOf(row);
                    lines.AppendJoin(' ', row.Words).Append('\n');
                    xml.Append(CultureInfo.InvariantCulture,
                        $"<zonedef type=\"{type}\" x=\"{(int)area.X}\" y=\"{(int)area.Y}\" width=\"{(int)area.Width}\" height=\"{(int)area.Height}\"/>\n");
                    break;
                // Goes to the client alone; the server's lines have nothing of it.
                case ["drops", .. var items]:
                    foreach (string item in items) xml.Append($"<dropItem id=\"{item}\"/>\n");
                    break;
            }
        }
        // Lines that fit no case above are left out here, and the file is written even when none
        // fits.
        build.WriteFile($"{ServerFiles.Folder}{map.Name}.spawn", Encoding.UTF8.GetBytes(lines.ToString()));
        string stream = $"Assets/Resources/stream/binary/map/{map.Name}.bytes";
        // The elements are read back from their text into the object that knows the client's
        // binary form. It writes straight to the place, past the build's own writing, so the file
        // is announced afterwards.
        ConfigStreams.WriteFile(build.Place(stream), MapElementVo.FromDocument(xml.Append("</map>").ToString()).serialize);
        build.Announce(stream);
    }

    /// <summary>
    /// Size is the full extent and the centre is relative to the object that holds the box. Both
    /// are set last, so they win over the same keys in the extra attributes.
    /// </summary>
    TemplateElement Box(Vector3 size, Vector3 center, params ReadOnlySpan<(string, string)> more)
    {
        var box = Element("BoxShape", more);
        (box["Size"], box["Center"]) = (Text(size), Text(center));
        return box;
    }

    /// <summary>Lines that become objects of the scene.</summary>
    void Marks(SourceRow row)
    {
        // Lines of other kinds are passed over, as the other passes deal with them.
        switch (row.Words)
        {
            case ["sun", ..]:
                // Turns the direction to the sun into the angles of a light that shines the
                // opposite way, hence the minus signs. A sun at (1, 1, 0) gives 45 degrees down
                // and a turn of -90.
                Object("Sun", "Default", Element("Light", ("Color", row.Find("colour") ?? "#FFF2DC"), ("Intensity", row.Find("strength") ?? "0.8")))["turn"] =
                    $"{Text(MathF.Asin(land.Sun.Y / land.Sun.Length()) * Geo.ToDegrees)},{Text(MathF.Atan2(-land.Sun.X, -land.Sun.Z) * Geo.ToDegrees)},0";
                break;
            case ["jump", var id, ..]:
                Jump(row, id);
                break;
            case ["area", var happening, ..]:
                // The client's test reaches the box's whole size to each side.
                var area = MapSource.AreaOf(row);
                // So an area of 10 by 6 gets a box of 5 by 3, which the test stretches to 5 and 3
                // on each side of the centre.
                var space = Box(new(area.Width / 2, 4, area.Height / 2), default);
                var trigger = Object("area_" + happening, "Default", space, Element("AreaEventTriggerCom", ("enterTriggerEvent", happening)));
                trigger["at"] = Text(land.Ground.On(area.Center.X, area.Center.Y));
                break;
            case ["barrier", ..]:
                var closed = MapSource.AreaOf(row);
                // The first barrier line makes the parent and later ones find it. It has no place
                // of its own, so the children's places are the map's.
                var barriers = objects.Find(o => o["name"] == "mirrorDungeonArea") ?? Object("mirrorDungeonArea", "wall");
                var barrier = Element("object", ("name", "barrier"), ("at", Text(land.Ground.On(closed.Center.X, closed.Center.Y))));
                // Six high from the ground up, and disabled at first: the way is open until
                // something enables the box.
                barrier.Children.Add(Box(new(closed.Width, 6, closed.Height), new(0, 3, 0), ("Enabled", "false")));
                barriers.Children.Add(barrier);
                break;
        }
    }

    /// <summary>
    /// "jump 7 at 117,100 to 133,100 over 6": a flight in an arc, with the jumper turned along it. With "filmed=7" the camera flies by
    /// itself, low and so far aside, and looks up to the jumper.
    /// </summary>
    void Jump(SourceRow row, string id)
    {
        Vector2 from = MapSource.Place(row), to = MapSource.Place(row, "to");
        // The height is required and has no default; a line without it stops the map with a
        // message that names the line.
        if (!float.TryParse(MapSource.After(row, "over"), CultureInfo.InvariantCulture, out float high)) throw row.Wrong("a jump needs a height: over 6");
        // Without "report" the number is 0, which passes the check like any other from 0 to 25.
        if (!int.TryParse(row.Find("report") ?? "0", out int report) || report is < 0 or > 25) throw row.Wrong("a jump is reported under a number up to 25");
        string name = JumpPoint.NAME_PR + id;
        // The turn is measured from the z axis: a jump from 117,100 to 133,100 gives atan2(16, 0),
        // which is 90 degrees.
        var turn = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(to.X - from.X, to.Y - from.Y), 0, 0);
        var points = Element("Points");
        const int parts = 4;
        for (int i = 0; i <= parts; i++)
        {
            float share = (float)i / parts;
            var place = Vector2.Lerp(from, to, share);
            // The base runs straight from the ground at one end to the ground at the other, so a
            // jump between different heights lands where it should. Hills in between are not
            // looked at.
            var at = Vector3.Lerp(land.Ground.On(from.X, from.Y), land.Ground.On(to.X, to.Y), share) with { X = place.X, Z = place.Y };
            // A parabola that is 0 at both ends and reaches the full height halfway. Over 6, the
            // five points rise by 0, 4.5, 6, 4.5 and 0.
            at.Y += high * 4 * share * (1 - share);
            points.Children.Add(Element("PathPoint", ("Position", Text(at)), ("Rotation", $"{Text(turn.X)},{Text(turn.Y)},{Text(turn.Z)},{Text(turn.W)}")));
        }
        var path = Element("CurvePath");
        path.Children.Add(points);
        var steps = Element("jumpStepList");
        steps.Children.Add(Element("JumpParam", ("ani", "jump")));
        var jump = Element("JumpPoint", ("pathAnimator", "#" + name), ("junpTrailLife", "1.2"), ("jumpColletId", $"{report}"));
        jump.Children.Add(steps);
        // Path, animator and jump sit on the same object and refer to it by name. What the
        // animator moves is the empty child "rider".
        var point = Object(name, "Default", Box(new(JumpReach, 4, JumpReach), default), path,
            Element("PathAnimator", ("Path", "#" + name), ("Moved", $"#{name}/rider"), ("Speed", "14"), ("Look", "None")),
            jump, Element("object", ("name", "rider")));
        point["at"] = Text(land.Ground.On(from.X, from.Y));
        if (row.Find("filmed") is not { } aside) return;
        // The camera stands to the north-east of the player.
        var way = Vector2.Normalize(to - from);
        // Square to the flight, and flipped where needed so that it points to the camera's usual
        // side. For a flight along x it is (0, -1) first and then (0, 1), so "filmed=7" puts the
        // camera at 125,107 for the jump from 117,100 to 133,100.
        var side = new Vector2(way.Y, -way.X);
        if (side.X + side.Y < 0) side = -side;
        var middle = (from + to) / 2 + side * float.Parse(aside, CultureInfo.InvariantCulture);
        var view = Element("CurvePath", ("Enabled", "false"));
        view.Children.Add(Element("Points"));
        // The camera's path has a single point, one unit above the ground at the start of the
        // jump, whatever the ground below the camera is like.
        view.Children[0].Children.Add(Element("PathPoint", ("Position", Text(new Vector3(middle.X, land.Ground.On(from.X, from.Y).Y + 1, middle.Y)))));
        point.Children.Add(Element("object", ("name", "camera")));
        // Path and animator start disabled, and the jump gets the camera's object by name, so both
        // stay at rest until they are enabled.
        point.Children[^1].Children.AddRange([view, Element("PathAnimator", ("Path", $"#{name}/camera"), ("Speed", "14"), ("Enabled", "false"))]);
        jump["cameraPathObj"] = $"#{name}/camera";
    }
}
