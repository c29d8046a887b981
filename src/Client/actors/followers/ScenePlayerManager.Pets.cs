namespace Client;

// Whose pets are in the scene, and buffs whose effect on speed begins later.
public sealed partial class ScenePlayerManager
{
    /// <summary>A change of speed that waits for its time.</summary>
    readonly record struct PlayerBufferAheadDecay(ulong tempId, float endTime, AheadDecayVo decayVo);

    readonly Dictionary<ulong, PlayerPet> playerPetDict = [];
    readonly List<PlayerBufferAheadDecay> playerBufferAheadDecayList = [];

    public void addPlayerPetInfo(ulong playerID, GameAvatar pet, int petType)
    {
        if (playerID != 0) getPlayerPetInfo(playerID, true)!.addPetElement(pet, (PetType)petType);
    }

    public PlayerPet? getPlayerPetInfo(ulong playerID, bool create)
    {
        if (!playerPetDict.TryGetValue(playerID, out var pets) && create) playerPetDict.Add(playerID, pets = new(playerID));
        return pets;
    }

    public void removePlayerPetInfo(ulong playerID, int petType) => playerPetDict.GetValueOrDefault(playerID)?.removePetElement((PetType)petType);

    /// <summary>Whoever its master was: a later record of the pet may no longer name one.</summary>
    [LuaHidden]
    public void forgetPet(GameAvatar pet)
    {
        foreach (var pets in playerPetDict.Values) pets.forget(pet);
    }

    public void addAheadDecay(PlayerBase? player, AheadDecayVo? value)
    {
        if (player == null || value == null) return;
        if (value.time == 0) player.executeAheadDecay(value);
        else playerBufferAheadDecayList.Add(new(player.tempId, GameTime.UnscaledNow + value.time, value));
    }

    void ApplyDueDecays()
    {
        for (int i = 0; i < playerBufferAheadDecayList.Count; i++)
        {
            var decay = playerBufferAheadDecayList[i];
            if (decay.endTime > GameTime.UnscaledNow) continue;
            playerBufferAheadDecayList.RemoveAt(i--);
            getPlayer(decay.tempId)?.executeAheadDecay(decay.decayVo);
        }
    }
}
