/*
 * Gives the engine's layers their names and keeps their numbers for the rest of the client.
 * initLayer names the layers, looks up each id, and then sets which layers ignore each other and
 * the mask for the black screen. Until it has run, the id fields are 0, which is also the number
 * of "Default".
 */
namespace Client;

public static partial class EngineConfig
{
    /// <summary>
    /// The position is the layer's number: "Default" is 0, "Role" 8, "HideEffect" 22. A name
    /// inserted in the middle would shift all that follow.
    /// </summary>
    static readonly string[] layerNames =
    [
        "Default", "Terrain", "Terrain1", "Plant", "Water", "UI", "wall", "Road", "Role", "MyRole", "Npc", "enemy", "effect",
        "dissort", "Far", "small", "uiBg", "PopUI", "ui3d", "ui3d0", "Hide", "Movie", "HideEffect",
    ];

    static readonly Dictionary<string, int> layerNameToIdDict = [];

    public static int dissortLayerId, effectLayerId, roleLayerId, myRoleLayerId, farLayerId, smallLayerId, terrainLayerId,
        platLayerId, waterLayerId, wallLayerId, uiBgLayerId, popUILayerId, ui3dLayerId, ui3d0LayerId, hideLayerId, uiLayerId,
        movieLayerId, hideEffectLayerId, npcLayerId, roadLayerId, defaultLayerId, enemyLayerId;

    /// <summary>What a skill's black screen leaves visible.</summary>
    public static int magicBlackScreenKeepCullMask;

    /// <summary>
    /// Asks the engine once for a name and keeps whatever it answers, so a lookup before nameLayers
    /// would keep an answer from the unnamed table.
    /// </summary>
    public static int getLayerId(string layerName)
    {
        if (!layerNameToIdDict.TryGetValue(layerName, out int id)) layerNameToIdDict[layerName] = id = Layers.Of(layerName);
        return id;
    }

    /// <summary>Fills the engine's table; templates and scenes name their layers from the first one on.</summary>
    public static void nameLayers()
    {
        for (int i = 0; i < layerNames.Length; i++) Layers.Name(i, layerNames[i]);
    }

    public static void initLayer()
    {
        // Must come first, since the lookups below find layers by these names.
        nameLayers();
        dissortLayerId = getLayerId("dissort");
        effectLayerId = getLayerId("effect");
        roleLayerId = getLayerId("Role");
        myRoleLayerId = getLayerId("MyRole");
        farLayerId = getLayerId("Far");
        smallLayerId = getLayerId("small");
        terrainLayerId = getLayerId("Terrain");
        platLayerId = getLayerId("Plant");
        waterLayerId = getLayerId("Water");
        wallLayerId = getLayerId("wall");
        uiBgLayerId = getLayerId("uiBg");
        popUILayerId = getLayerId("PopUI");
        ui3dLayerId = getLayerId("ui3d");
        ui3d0LayerId = getLayerId("ui3d0");
        hideLayerId = getLayerId("Hide");
        uiLayerId = getLayerId("UI");
        movieLayerId = getLayerId("Movie");
        hideEffectLayerId = getLayerId("HideEffect");
        npcLayerId = getLayerId("Npc");
        roadLayerId = getLayerId("Road");
        defaultLayerId = getLayerId("Default");
        enemyLayerId = getLayerId("enemy");
        // Figures in windows lie somewhere in the world too, and must be in nobody's way.
        foreach (int window in (ReadOnlySpan<int>)[uiLayerId, uiBgLayerId, popUILayerId, ui3dLayerId, ui3d0LayerId])
        {
            // Only the own role and the default layer are parted from the windows here; pairs with
            // other layers, such as "Npc", stay as they were.
            Layers.SetTouch(myRoleLayerId, window, false);
            Layers.SetTouch(defaultLayerId, window, false);
        }
        magicBlackScreenKeepCullMask = Layers.Mask("Role", "Npc", "enemy", "MyRole", "effect", "dissort");
    }
}
