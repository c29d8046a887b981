namespace Client;

public partial class AutoAttackTarget : Component
{
}
