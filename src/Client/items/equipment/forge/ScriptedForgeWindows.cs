namespace Client;

// Windows of the forge whose scripts do all the work.
public sealed class GemUpgradeUI : UIControllerBase;
public sealed class EquipIntensify : UIFrameElementBase;
public sealed class EquipIntensifySuit : UIControllerBase;
public sealed class EquipMKUpTips : UIControllerBase;
