namespace Client;

public partial class TopBtnChildGroupCom : Component
{
}
