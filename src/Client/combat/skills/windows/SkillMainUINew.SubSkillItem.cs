/*
 * Handles a sub-skill row of the page: draws it and lets the player learn or raise the sub-skill,
 * or look for the item that it lacks. The page sets the pair of skills through setSkillInfo and
 * calls updateSkillInfo when the bag or the skills change. What a click does depends on the last
 * drawing, because updateSkillInfo leaves its result in the visibility of the marker and the add
 * button and in needPropVo, and the click handlers read it there. Raising sends a request; the
 * page calls onUpgrade when the matching event arrives.
 */
namespace Client;

public sealed partial class SkillMainUINew
{
    /// <summary>One sub-skill of the skill that is shown: what it does, and whether it can be had or raised now.</summary>
    public sealed class SubSkillItem
    {
        const int SubSkillTip = 7;
        /// <summary>
        /// Row 1 names its level in words; row 0 leaves that text empty.
        /// </summary>
        const int RowWithLevel = 1;

        readonly SkillMainUINew page;
        /// <summary>The row, and the place that the server knows.</summary>
        readonly int subSkillIndex;
        readonly Image? skillIcon, optTipsImage;
        readonly Button? button;
        readonly Text? skillName, skillDescText, skillLevelText;
        readonly SceneObject? upgradeEff, addImage;
        readonly UISimpleEffectCom? upDownEffCom;
        readonly ParticleEffectCom? upgradeEffCom;
        /// <summary>What the next level takes.</summary>
        readonly PropVo needPropVo = new();

        public Transform? transform { get; }
        public uint mainSkillId { get; private set; }
        public uint subSkillId { get; private set; }

        public SubSkillItem(SkillMainUINew page, int index)
        {
            (this.page, subSkillIndex) = (page, index);
            // Without its part in the page the row has no buttons wired, and setActive does
            // nothing.
            if (page.Part("skillInfo/subSkill" + index)?.Transform is not { } row) return;
            transform = row;
            skillIcon = row.Part<Image>("iconBg/icon");
            skillName = row.Part<Text>("skillName");
            skillLevelText = row.Part<Text>("skillLevel");
            skillDescText = row.Part<Text>("skillDesc");
            upgradeEff = row.Part("effect");
            optTipsImage = row.Part<Image>("effect/upArrow");
            upDownEffCom = row.Part<UISimpleEffectCom>("effect/upArrow");
            upgradeEffCom = row.Part<ParticleEffectCom>("3000052");
            addImage = row.Part("addImage");
            button = row.Part<Button>("iconBg");
            button?.OnClick.Add(onSkillIconClick);
            row.Part<Button>("addImage")?.OnClick.Add(onAddImageClick);
        }

        public void setActive(bool on) => transform.OrNull()?.Owner.Active = on;

        public void setSkillInfo(uint mainSkill, uint subSkill)
        {
            (mainSkillId, subSkillId) = (mainSkill, subSkill);
            updateSkillInfo();
        }

        public void updateSkillInfo()
        {
            // The ids are 0 until setSkillInfo has run, and the page's events can call this
            // earlier, for example while the rage tab is shown.
            if (mainSkillId == 0 || subSkillId == 0 || SkillPictures.Row(subSkillId) is not { } row) return;
            int level = Skills.getSubSkillStudyLevel(mainSkillId, subSkillId), highest = Skills.getSubSkillMaxLevel(subSkillId);
            // The same object is handed over each time, and onAddImageClick reads 0 as "no item".
            // An id left from the last call could lead the player to the wrong item.
            needPropVo.propId = 0;
            // The code decides three things below: CanUpgrade lights the marker, LacksItem shows
            // the add button, and NotYet lets Missing name the condition.
            int code = Skills.subSkillCanUpgrade(mainSkillId, subSkillId, needPropVo);
            ShowMarker(code == SkillManager.CanUpgrade, level > 0);
            addImage.OrNull()?.Active = code == SkillManager.LacksItem;
            // A sub-skill that isn't learned is described by its highest level: with a highest of
            // 5, level 3 shows the text of 3, and level 0 that of 5.
            if (Skills.getSubSkillLevelCfg(subSkillId, level >= 1 && level <= highest ? level : highest) is { } shown) skillDescText.OrNull()?.Value = shown.desc;
            skillName.OrNull()?.Value = level > 0 ? row.name : $"{row.name}   {Missing(code)}";
            skillLevelText.OrNull()?.Value = level > 0 && subSkillIndex == RowWithLevel ? LevelName(level) : "";
            SkillPictures.ShowIcon(skillIcon, row);
            UIMiscUtils.setImageGray(skillIcon, level == 0);
        }

        /// <summary>
        /// The condition is that of level 1, the step from not learned to learned. Other codes, or
        /// a condition without text, read as not learned.
        /// </summary>
        string Missing(int code) => code == SkillManager.NotYet && Skills.getSubSkillLevelCfg(subSkillId, 1) is { openConditionStr: { Length: > 0 } condition }
            ? condition : CombatTexts.NotLearned;

        void ShowMarker(bool on, bool learned)
        {
            upgradeEff.OrNull()?.Active = on;
            upDownEffCom.OrNull()?.starPlay(on);
            // The same marker serves two steps: level 0 gets the picture for learning, a higher
            // level the one for raising.
            if (on) SkillPictures.Show(optTipsImage, $"UITexture/ui_skill/{(learned ? "levelUp" : "canActive")}.png");
        }

        public void onUpgrade() => upgradeEffCom.OrNull()?.rePlay();

        void onSkillIconClick()
        {
            // The marker is lit when the last check gave CanUpgrade, so its visibility decides
            // between raising and the tip.
            if (upgradeEff is { Active: true }) Raise();
            else ToolTipsManager.getInstance().showToolTips(SubSkillTip, new[] { mainSkillId, subSkillId }, true);
        }

        void Raise()
        {
            // The request names the main skill and the row, not the sub-skill. The rows must
            // therefore keep the order of subSkillIDList, from which the page fills them.
            new rqUpgradeSubSkillCmd { skillId = mainSkillId, index = (byte)subSkillIndex }.SendCmd();
            // The same request learns or raises, so either event can be the answer.
            SinglePress.Await(button, changes: true, SkillEvent.SUBSKILL_ACTIVE, SkillEvent.SUBSKILL_UPGRADE);
        }

        void onAddImageClick()
        {
            if (addImage is { Active: true } && needPropVo.propId != 0)
                GuidQuickBuyManager.getInstance().openLinkGuide(needPropVo.propId, page.Owner.FindAbove<UIControllerBase>());
        }
    }
}
