namespace Client;

// Records that others name already. Whoever builds one takes its line away.
[NotBuilt] public partial class PropFlayItem;
[NotBuilt] public partial class NpcBaseCfgData;
[NotBuilt] public partial class MapCfgVo;
[NotBuilt] public partial class MagicData;
[NotBuilt] public partial class GameBasePropertyVo;
[NotBuilt] public partial class ClientServerInfo;
[NotBuilt] public partial class ButtonData;
[NotBuilt] public partial class AniSetTimeScaleVo;
