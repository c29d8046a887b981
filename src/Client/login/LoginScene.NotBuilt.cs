namespace Client;

[NotBuilt] public partial class LoginScene : SceneBase;
