namespace Client;

/// <summary>The pets of one player, one of each kind, which show and hide with it.</summary>
[LuaVisible]
public sealed class PlayerPet(ulong masterID)
{
    readonly Dictionary<PetType, GameAvatar> petDict = [];

    public ulong getMasterID() => masterID;

    /// <summary>A pet that came back takes the place of its earlier self.</summary>
    public void addPetElement(GameAvatar avatar, PetType type)
    {
        if (!petDict.TryGetValue(type, out var known) || known.tempId == 0 || known.tempId == avatar.tempId) petDict[type] = avatar;
        avatar.setVisible(ScenePlayerManager.getInstance().getPlayer(masterID)?.isHidde() == false);
    }

    public GameAvatar? getPetElement(PetType type) => petDict.GetValueOrDefault(type);
    public void removePetElement(PetType type) => petDict.Remove(type);

    [LuaHidden]
    public void forget(GameAvatar avatar)
    {
        foreach (var (type, pet) in petDict)
            if (pet == avatar) petDict.Remove(type);
    }

    public void setActive(bool active)
    {
        foreach (var (type, pet) in petDict)
            if (type != PetType.PET_FABAO) pet.setVisible(active);
    }
}
