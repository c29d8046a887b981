-- Bricks that players carry from the mason to the builder. The server knows who stands where, and pays.

local brick_command, accept, give_up, deliver = 38, 75, 76, 77
local mason, builder = 1008, 1009
local kinds = { [mason] = 1, [builder] = 2 }

local bricks = {}

local function ask(para) LuaRequest(brick_command, para):SendCmd() end

-- Both say what they want when there is nothing to take or to bring.
function bricks:isRobBrickNpc(npc)
    local carries = GameMain.getInstance().m_SelfPlayer.moveBrickState
    if npc == mason and carries then ask(accept) elseif npc == builder and not carries then ask(deliver) end
    return kinds[npc] or 0
end
function bricks:getTempleInfoSkills() return "811-812" end
function bricks:acceptMoveBrick() ask(accept) end
function bricks:giveUpMoveBrick()
    local question = { yes = function() ask(give_up) end, holds = function() return GameMain.getInstance().m_SelfPlayer.moveBrickState end }
    UIManager.AskFor("Put the brick down? Nobody pays you for it then.", "Put it down", "Carry on", question, "yes", "", "holds", false)
end
function bricks:compeleteMoveBrick() ask(deliver) end

return { allianceRobBrickManager = bricks }
