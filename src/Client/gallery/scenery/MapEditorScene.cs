/*
 * Loads the harbour town with its obstacle table, switches developer mode on and opens the map
 * project; the editor is toggled only while closed, since a toggle would otherwise shut it.
 */
namespace Client;

/// <summary>The map editor on the town. Saving needs the game itself.</summary>
public sealed class MapEditorScene : ModelScene
{
    public override void Open()
    {
        if (Files == null) return;
        AppConst.useABModel = false;
        EngineConfig.initLayer();
        Scenes.Load("Resources/ProjectArt/Scene/town/harbour_town");
        ZjGridManager.GetInstance().InitByTable("harbour_townObstacle", "", "", false, null, null);
        DeveloperMode.On = true;
        MapProject.Open("", Path.Combine(ProjectFolder, ".."));
        if (!MapEditor.IsOpen) MapEditor.Toggle();
    }
}
