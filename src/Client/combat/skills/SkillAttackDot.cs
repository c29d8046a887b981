namespace Client;

/// <summary>Marks the point of a model from which its blows come.</summary>
[LuaVisible]
public sealed class SkillAttackDot : Component;
