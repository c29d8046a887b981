-- The activity server publishes this between two releases; the client runs it when its version has changed. See lua/Data/activities.lua.

local baker, town, visits = { id = 1002, x = 79, y = 184 }, 100, 1

require("Data/activities").timeIngActiveManager:publish {
    id = 101, name = "Fresh bread", map = town, from = "08:00", to = "12:00", text = "Tomas has it warm from the oven.",
    act = function()
        local me = GameMain.getInstance().m_SelfPlayer
        me:StopMoveAndAttack("activity.bread", true, false)
        me:OnUserOptionMove()
        UIMiscUtils.MoveToTargetAndDoOpt(baker.x, baker.y, town, baker.id, visits, "activity.bread")
    end,
}
