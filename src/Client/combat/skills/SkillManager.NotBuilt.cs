namespace Client;

/// <summary>Skills that help the role by themselves.</summary>
public enum EAssistSkillType { PetOut, PetHelp, PetOnArray, FightPet, Hidden, NewJob }

public partial class SkillManager
{
    [NotBuilt] public void SetAssistSkillAutoUse(EAssistSkillType type, bool autoUse) { }
    [NotBuilt] public void refreshSuitAutoSkill() { }
    [NotBuilt] public void Init() { }
    [NotBuilt] public void setSkillTargetPos(Vector3 pos) { }
    [NotBuilt] public void clearQuickNearInfo() { }
    [NotBuilt] public uint getCanUseSkillId() => 0;
    [NotBuilt] public bool AutoUseSkill(uint skillId, bool flag) => false;
    [NotBuilt] public void showSkillScreenEff(int showID) { }
    [NotBuilt] public void playDanceSkill(uint skillId) { }
    [NotBuilt] public void setQuickNearTarget(uint npcId) { }
    [NotBuilt] public bool doQuickNear(float distance) => false;
    [NotBuilt] public bool isQuickNearCDing() => false;
    [NotBuilt] public bool isCanDoNextAction() => true;
    [NotBuilt] public void onMainRoleCreated() { }
    [NotBuilt] public void tryExecuteDelayAttack() { }
    [NotBuilt] public void execAttack(DelayAttackVo attack, int cdType) { }
    [NotBuilt] public void SendRealAttackToServer(uint skillId, ulong targetTempId) { }
}
