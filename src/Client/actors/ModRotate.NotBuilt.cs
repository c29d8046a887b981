namespace Client;

[NotBuilt] public partial class ModRotate : Component;
