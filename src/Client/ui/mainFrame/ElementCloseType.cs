namespace Client;

/// <summary>Why a tab of the main frame is locked.</summary>
public enum ElementCloseType
{
    UnKnow,
    ReincarnateLevel,
    FunctionOpen,
    LandOpenDay,
    FuncExclude,
}
