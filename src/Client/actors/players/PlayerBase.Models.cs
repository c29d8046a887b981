/*
 * Turns a role's record into a guise row, a model path and the guise's id, all through static
 * methods that need no living player. setModelResInfo tries the morph body first, then the
 * activity body, the ship, the war car or mecha, and last the role's own body; NameOf and
 * setModelName make the path from the row. The proxy methods find the job's default body, weapon
 * or wing instead, and give an empty string when a table has no row.
 */
namespace Client;

// Which model a player shows. The viewer in windows asks the same questions.
public partial class PlayerBase
{
    /// <summary>
    /// Used when no guise row is found, so a name always comes out.
    /// </summary>
    const string DefaultBody = "1010001";
    const int WingModel = 2;

    /// <summary>The body's guise id; the name is a path below the models.</summary>
    public static uint setModelResInfo(out string modelName, ref AvatarGuiseCfg? avtGuiseCfg, RoleVo? roleVo, bool moveBrickState, bool useInUI, uint morphBodyId)
    {
        var tables = GameTblManager.getInstance();
        if (morphBodyId != 0)
        {
            avtGuiseCfg = tables.getAvatarGuiseCfg(morphBodyId);
            // The map mark blocks only rows of type KillGodRes. A blocked or unknown morph falls
            // through to the ordinary choice, and the id returned then tells the caller so.
            bool forbidden = World.getInstance().getCurrentMapConfig()?.checkMapOptMark((int)EMapOptMark.LimitUseAngerySkill) == true;
            if (avtGuiseCfg != null && !(forbidden && avtGuiseCfg.CheckResType(AvatarGuiseCfg.EResType.KillGodRes)))
            {
                modelName = avtGuiseCfg.modelName;
                return morphBodyId;
            }
        }
        // Without a role the row is the one handed in, or the morph's row if one was looked up,
        // and morphBodyId comes back even if that morph was refused.
        if (roleVo == null)
        {
            modelName = NameOf(avtGuiseCfg, useInUI);
            setModelName(avtGuiseCfg, ref modelName);
            return morphBodyId;
        }
        uint mapModel = roleVo.sculpt.mapUseModelId;
        // Windows ignore the map's model, and the activity and ship branches below as well.
        var mapRow = mapModel == 0 || useInUI ? null : tables.getAvatarGuiseCfg(mapModel);
        uint id;
        bool inFolder = true;
        if (moveBrickState && !useInUI)
        {
            id = StateManager.getMoveBrickMorphModelID(roleVo.type);
            avtGuiseCfg = tables.getAvatarGuiseCfg(id);
        }
        else if (!useInUI && World.getInstance().isInSeasMap())
        {
            // A map model beats the ship, and the ship beats the bare role type. With no map model
            // and no ship, type 3 gives id 3 and keeps the folder prefix; a ship with avatarId
            // 7001 gives 7001 without it.
            var ship = DataManager.getInstance().getWarShipData(roleVo.shipRank);
            // A rank without a ship goes on foot.
            inFolder = mapRow == null && ship == null;
            id = mapRow != null ? mapModel : ship?.avatarId ?? roleVo.type;
            avtGuiseCfg = mapRow ?? tables.getAvatarGuiseCfg(id);
        }
        else if (mapRow != null && (mapRow.CheckResType(AvatarGuiseCfg.EResType.WarCar) || mapRow.CheckResType(AvatarGuiseCfg.EResType.Mecha)))
        {
            inFolder = false;
            id = mapModel;
            avtGuiseCfg = mapRow;
        }
        else
        {
            id = roleVo.sculpt.bodyId;
            avtGuiseCfg = tables.getAvatarGuiseCfg(id);
            if (avtGuiseCfg != null && id == 0) EngineLog.Error("Avatar表中不要配Id为0的配置 这是给初始角色用的");
            // A body without a row falls back to the type, and id changes with it: bodyId 0 and
            // type 2 return 2.
            if (avtGuiseCfg == null) avtGuiseCfg = tables.getAvatarGuiseCfg(id = roleVo.type);
        }
        modelName = NameOf(avtGuiseCfg, useInUI);
        if (inFolder) setModelName(avtGuiseCfg, ref modelName);
        return id;
    }

    static string NameOf(AvatarGuiseCfg? guise, bool useInUI) =>
        guise == null ? DefaultBody : useInUI && guise.isIncludeUI == 1 ? guise.modelName + "_ui" : guise.modelName;

    /// <summary>Puts the folder in front, unless it is there.</summary>
    public static void setModelName(AvatarGuiseCfg? avtGuiseCfg, ref string modelName)
    {
        // The test is for the folder anywhere in the name, so a second call adds nothing.
        string folder = avtGuiseCfg?.CheckResType(AvatarGuiseCfg.EResType.Mecha) == true ? "Jijia/" : "character/";
        if (!modelName.Contains(folder)) modelName = folder + modelName;
    }

    // What stands in while the real model is on its way.

    public static string getBodyProxyResModelName(int job, out bool includeUI)
    {
        // The job number doubles as the guise id of the job's basic body, as in the fallback of
        // setModelResInfo.
        var guise = GameTblManager.getInstance().getAvatarGuiseCfg((uint)job);
        includeUI = guise?.isIncludeUI == 1;
        if (guise == null) return "";
        string name = guise.modelName;
        setModelName(guise, ref name);
        return name;
    }

    public static string getWeaponProxyResModelName(int job) => getWeaponProxyResModelName(job, out _);

    public static string getWeaponProxyResModelName(int job, out bool includeUI)
    {
        // Two lookups, job to default weapon and weapon to guise; a miss in either gives an empty
        // name and includeUI false.
        var guise = DataManager.getInstance().getJobConfig(job) is { } cfg ? GameTblManager.getInstance().getAvatarGuiseCfg(cfg.defaultWeapon) : null;
        includeUI = guise?.isIncludeUI == 1;
        return guise == null ? "" : "weapon/" + guise.modelName;
    }

    public static string getWingProxyResModelName(int job, bool isUIAsset)
    {
        if (DataManager.getInstance().getJobConfig(job) is not { } cfg) return "";
        var wing = GameTblManager.getInstance().getModeBaseVoByTypeAndId(WingModel, (int)cfg.defaultWing);
        return wing == null ? "" : isUIAsset ? wing.pathVoShow.assetName : wing.pathVoScence.assetName;
    }
}
