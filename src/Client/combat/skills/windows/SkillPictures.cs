namespace Client;

/// <summary>What the skill windows share: pictures of skills, and figures of the own job.</summary>
static class SkillPictures
{
    public static SkillCfgVo? Row(uint skillId) => GameTblManager.getInstance().getSkillCfgVo(skillId, 1);

    public static void ShowIcon(Image? image, SkillCfgVo row) => Show(image, $"UITexture/skillIcons/{row.icon}.png");

    /// <summary>The plain picture, as lists of sub-skills have it.</summary>
    public static void ShowSmallIcon(Image? image, SkillCfgVo row) => Show(image, $"UITexture/skill/{row.icon}.png");

    public static void Show(Image? image, string path)
    {
        if (image.Alive()) UIResManager.getInstance().changeImgSprite(image, path, false);
    }

    /// <summary>Somebody of the own job in another shape, who isn't the own player. Shape 0 is the job's usual one.</summary>
    public static RoleVo Figure(MainPlayer self, uint bodyId)
    {
        var figure = new RoleVo { type = (ushort)self.getJob() };
        figure.sculpt.bodyId = bodyId;
        figure.sculpt.handId = self.getRoleVo()?.sculpt.handId ?? 0;
        return figure;
    }
}
