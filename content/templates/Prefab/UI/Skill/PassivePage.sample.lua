like "Skill/SkillPage"
