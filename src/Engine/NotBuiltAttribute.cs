namespace Engine;

/// <summary>Marks a member that is declared for its callers but not built yet: it returns its neutral value.</summary>
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class NotBuiltAttribute : Attribute;
