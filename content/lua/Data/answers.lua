-- What the client hears from managers that have no module yet. Who writes one takes its line away.

local function nothing() end

return {
    AchieveManager = { getgetAchieveName = "" },
    allianceRobBrickManager = { isRobBrickNpc = 0, getTempleInfoSkills = "", giveUpMoveBrick = nothing },
    badgeManager = { getModelStr = "" },
    baoJiDianManager = { getTaskItemStr = "", reqEnterMap = nothing },
    businessActivityManager = { operSerTotalPayHasChargedCSharp = false, lingYuanGouHasAllReceived = false, lingYuanGouHasReceived = false },
    dailyBuyManager = { hasAllReceives = false },
    dailyChargeManager = { isDailyChargeGetFinish = false },
    dragonBlessManager = { HaveExpBlessCount = false },
    equipGuardManager = { GetEquipGuardByPropID = nothing },
    equipManager = {
        getGemCanXqNumByRank = "1,3", getShenWenCanXqNumByRank = "1,3", equipCanJingzhuToHost = false, equipCanMingKeToHost = false,
        getJingzhuRate = 0, getMingkeAttributeToHost = 0, getMingkeMaxLvToHost = 0, getJingzhuMaxLvToHost = 0, getGruadRankById = 0,
        getGruadEquipQualityById = 0, GuardJinJieIsOpen = false, getGruadJinjieAttrStr = "", getGruadJinjieSkillStr = "",
        needAddExtraJpPropertyToHost = false, getTgLevelADText = "",
    },
    fashionManager = {
        getFashionBodyPath = "notExist",
        getHeadImage = function(_, job) return "UITexture/MainUI/head/headicon" .. job .. ".png" end,
    },
    fightTokenManager = { isOpen = 0 },
    findTreasureManager = { isInDouble = false },
    friendManager = { getRelationTypeByTempId = 0 },
    gradeGiftManager = { requestActiveChangeGift = nothing },
    guaJiManager = { GetLiftTime = 0, GetCanBuyTime = 0 },
    heavenBookTargetManager = { isCompelete = false },
    loginRewardManager = { hasReceiveAllRewardCSharp = false },
    luaDragonBallManager = {
        getDragonballSkillId = 0, isDragonBallProp = false, funOpen = false, IsOpenToCSharp = false, hasStateToCSharp = false, canOperationPos = false,
        canOperationLevelUpToCSharp = false, canShowDragonBallImgToCSharp = false, chlidActiveNumToCSharp = 0, showDragonBallTips = nothing,
        onShowDragonBallTips = nothing,
    },
    luaHorseManager = { getCurrShipHHId = 1 },
    luaTaskManager = { showVisitNpcUI = false },
    luaRongLianManager = { updatePromptMark = nothing },
    mechaManager = { getUiModelScale = "1-1-1", getTitleName = "" },
    nobilityManager = { getTitleName = "" },
    ruinsDataManager = { getNoneTaskNum = 0, getAllTaskComplete = false, getTaskChatByid = "", getTaskQuaStrByid = "", ruinTaskItemClick = nothing },
    tobeNumberOneManager = { isPlaceState = false },
    warshipManager = {
        -- Every ten levels bring a better ship.
        getRank = function() return math.min(2, GameMain.getInstance().m_SelfPlayer.level // 10) end,
        getTupoAddProperty = nothing,
    },
}
