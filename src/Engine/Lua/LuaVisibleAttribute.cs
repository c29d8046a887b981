namespace Engine;

/// <summary>Shows a class and its marked public members to scripts, under their exact names.
/// On a class the mark means all public members that the class itself declares.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Interface | AttributeTargets.Enum
    | AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Field | AttributeTargets.Constructor, Inherited = false)]
public sealed class LuaVisibleAttribute : Attribute;

/// <summary>Keeps one member of a marked class from scripts.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Field | AttributeTargets.Constructor, Inherited = false)]
public sealed class LuaHiddenAttribute : Attribute;
