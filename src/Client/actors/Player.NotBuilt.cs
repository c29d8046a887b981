namespace Client;

public partial class Player : PlayerBase
{
}
