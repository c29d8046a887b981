using System.Diagnostics.CodeAnalysis;

namespace Client;

/// <summary>The avatar of a fighter in a duel. It stands below its place on the stage, and only the duel moves it.</summary>
public sealed class ArenaPlayer : Player
{
    public uint arenaTempId { get; private set; }

    public void setArneaRoleTempId(uint id) => arenaTempId = id;

    [LuaHidden]
    public override void chectAvatarGameNode(enumLoadCause cause)
    {
        if (transGameObject.Alive() || SceneObject.Find($"Player{arenaTempId}") is not { } place) return;
        transGameObject = Below(place, $"ArenaPlayer{arenaTempId}");
        dirGameObject = Below(transGameObject, $"ArenaPlayerPosDir{arenaTempId}");
    }

    static SceneObject Below(SceneObject parent, string name)
    {
        var node = new SceneObject(name);
        node.Transform.SetParent(parent.Transform, false);
        return node;
    }

    public override void OnCreate(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, assetGameObject) || Model is not { } model || !dirGameObject.Alive()) return;
        model.Transform.SetParent(dirGameObject.Transform, false);
        resetTransform(model.Transform);
        base.OnCreate(proxy);
        // Its parts go to the layer of players as soon as it counts as there.
        setCreated(true);
        refreshVisibleState();
    }

    static void resetTransform(Transform node) => (node.LocalPosition, node.LocalScale, node.LocalRotation) = (default, Vector3.One, Quaternion.Identity);

    [LuaHidden] public override void registerHit() { }
    public override void updatePosition(float sx, float sz) { }
    public override void UpdatePlayerBaseInfo(bool isUpdatePos) { }
    [LuaHidden] public override int getLayerId() => EngineConfig.roleLayerId;
    public override bool isArenaPlayer() => true;

    /// <summary>Back on its feet for another duel.</summary>
    public void Rise() => setIsDeath(false);
}

static class ArenaPlayers
{
    /// <summary>Whether the fighter is there and can be seen.</summary>
    public static bool Stands([NotNullWhen(true)] this ArenaPlayer? fighter) => fighter?.isModCreated() == true;
}
