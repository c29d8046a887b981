/*
 * Loads the effects of the own player's skills ahead of use and has each rehearsed by
 * MagicManager. The constructor registers the object for the clearing of game data and for two
 * events; both events lead to onSkillsKnown, which walks the skills, their effect rows and the
 * children of those rows. The handles stay in kept until onClearGameData destroys them, after
 * which the next event loads anew.
 */
namespace Client;

/// <summary>Keeps loaded what the own player's skills show, so that the first cast shows as soon as any other.</summary>
sealed class OwnSkillEffects : IGameDataManager
{
    readonly Dictionary<string, AssetGameObjectProxy> kept = [];

    public OwnSkillEffects()
    {
        DataManager.getInstance().addGameDataManager(this);
        EventManager.getInstance().Add(SceneEvent.LOAD_SCENE_COMPLETE, onSkillsKnown);
        EventManager.getInstance().Add(SkillEvent.SKILL_UPDATE, onSkillsKnown);
    }

    bool onSkillsKnown(string eventName, object? data)
    {
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is not { } player || DataManager.getInstance().m_isSceneLoading) return true;
        var skills = SkillManager.getInstance();
        foreach (uint skill in skills.getJobSkillIds(player.getJob()) ?? []) Keep(skill);
        Keep(skills.getAngerySkillId());
        return true;
    }

    void Keep(uint skill)
    {
        foreach (var row in GameTblManager.getInstance().getSkillCfgVo(skill, 1)?.serEffectData ?? []) Keep(row);
    }

    void Keep(MagicData? row)
    {
        if (row == null) return;
        // A second row with the same path is neither loaded nor rehearsed, but its children are
        // still walked.
        if (row.EffectPath.Length > 0 && !kept.ContainsKey(row.EffectPath))
        {
            var handle = AssetGameObjectProxy.Create();
            kept.Add(row.EffectPath, handle);
            handle.LoadRes(row.EffectPath, GameAssetType.GameAsset_Avatar, _ => MagicManager.getInstance().Rehearse(row), needInstIfPrefabIn: false, isImportRes: false);
        }
        foreach (var child in row.childDatas ?? []) Keep(child);
    }

    public void onClearGameData()
    {
        foreach (var handle in kept.Values) handle.destroy();
        kept.Clear();
    }
}
