/*
 * Deletes a pet by its scene id after a second record for that id came without a master, so the
 * master's pet list must be cleared by what the first record said.
 */
using Xunit;

namespace Client.Tests;

public sealed class PetLeavingTests(BuiltContent content) : CommandTest(content)
{
    [Fact]
    public void A_pet_whose_later_record_names_no_master_still_leaves_its_masters_pets()
    {
        const ulong master = 5, id = 7;
        var record = Npc(id, Slime);
        record.petVo = new() { masterID = master, pet_type = 1 };
        Npcs.AddNpc(record);
        var pets = Players.getPlayerPetInfo(master, false)!;
        Assert.NotNull(pets.getPetElement((PetType)1));

        Npcs.AddNpc(Npc(id, Slime));
        Npcs.deleteNpcBySceneId(id);
        Assert.Null(pets.getPetElement((PetType)1));
    }
}
