namespace Client;

public partial class BaseAnimation : Component
{
    [NotBuilt] public void playAnimation(string stateName, float speed) { }
}
