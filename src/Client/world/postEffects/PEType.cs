namespace Client;

/// <summary>The full-screen image effects of the main camera.</summary>
public enum PEType
{
    PE_None,
    PE_Dissort,
    PE_DebugScreen,
    PE_UnderWaterDissort,
    PE_RadialBlurEffect,
    PE_Storm,
    PE_BackScreen,
}
