namespace Client;

// Records that others name already. Whoever builds one takes its line away.
[NotBuilt] public partial class t_MainUserData;
[NotBuilt] public partial class RoleVo;
[NotBuilt] public partial class NpcVo;
[NotBuilt] public partial class SelectUserInfo;
[NotBuilt] public partial class PropFlayItem;
[NotBuilt] public partial class MapVo;
[NotBuilt] public partial class GuildSortInfoVo;
[NotBuilt] public partial class ClientServerInfo;
[NotBuilt] public partial class AttackVo;
[NotBuilt] public partial class AttackCmdVo;
