namespace Client;

[NotBuilt] public partial class CheckUpdateScene : SceneBase;
