/*
 * Keeps a loop flag and a clip name that playAnimation leaves alone; isTimeEnd answers false even
 * after it.
 */
namespace Client;

public partial class BaseAnimation : Component
{
    [NotBuilt] public bool isLoop = true;
    [NotBuilt] public string curAnim = "";
    [NotBuilt] public void playAnimation(string stateName, float speed) { }
    [NotBuilt] public bool isHaveStateName(string stateName) => false;
    [NotBuilt] public bool isTimeEnd() => false;
}
