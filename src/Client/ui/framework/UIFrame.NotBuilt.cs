/*
 * Declares the static flag isLoading, which starts as false.
 */
namespace Client;

public partial class UIFrame : UIControllerBase
{
    [NotBuilt] public static bool isLoading;
}
