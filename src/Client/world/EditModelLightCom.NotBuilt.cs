/*
 * Offers a static serializeLightConfig whose body is empty, so calling it changes nothing.
 */
namespace Client;

public partial class EditModelLightCom : Component
{
    [NotBuilt] public static void serializeLightConfig() { }
}
