/*
 * Follows pets through their records: one leaves its master's list although its last record named
 * no master, and a child pet sits on its mount before and after its body changes. Both feed
 * records to Npcs and then look at the resulting objects.
 */
using Engine;
using Xunit;

namespace Client.Tests;

public sealed class PetTests(BuiltContent content) : CommandTest(content)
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

    [Fact]
    public void A_child_mounts_again_with_its_new_body()
    {
        using var lua = new LuaState();
        lua.ShowMarked(typeof(GameAvatar).Assembly);
        // The client asks this Lua manager for the child's mount; its one function returns
        // whatever the mount field holds, which is set next.
        var mounts = (LuaTableRef)lua.DoText("return { getChildrenPetVoByidToQuelma = function(self) return self.mount end }")[0]!;
        mounts["mount"] = GameTblManager.getInstance().getModeBaseVoByTypeAndId(1, 2);
        var managers = (LuaTableRef)lua.DoText("return {}")[0]!;
        managers["childrenPetManager"] = mounts;
        DataManager.getInstance().luaDataManager = managers;
        var record = Npc(7, 4001);
        record.petVo = new() { masterID = 5, pet_type = (byte)PetType.PET_CHILDREN, girlHorseID = 1 };
        Npcs.AddNpc(record);
        var child = Npcs.monsterObjDict[7];
        child.setVisible(true);
        Frames(10);
        var place = child.dirGameObject!.Transform;
        // A body directly under this node would be standing on its own; another parent means that
        // it is mounted.
        Assert.NotEqual(place, child.getBodyTransform()!.Parent);

        // The record is changed in place, and UpdateData then has to rebuild the body and seat it
        // again.
        record.petVo.heavebookID = 5;
        child.UpdateData(null);
        Frames(10);
        Assert.NotEqual(place, child.getBodyTransform()!.Parent);
    }
}
