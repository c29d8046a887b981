namespace Client;

[NotBuilt] public partial class GuildWarehouseItemRender : Component;
