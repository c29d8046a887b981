-- A herb that is being gathered.
open(make("CollectionInfo", { npcVo = make("NpcVo", { tempID = 77, baseId = 3001 }) }))
EventManager.getInstance():Send("GATHER_STATE", true)
