namespace Client;

/// <summary>Skills that help the role by themselves.</summary>
public enum EAssistSkillType { PetOut, PetHelp, PetOnArray, FightPet, Hidden, NewJob, ActiveSuit }
