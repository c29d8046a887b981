namespace Client;

public partial class HumanNpc : PlayerBase
{
}
