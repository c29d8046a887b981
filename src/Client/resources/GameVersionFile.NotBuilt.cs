/*
 * Gives the version file's name as a compile-time constant.
 */
namespace Client;

public partial class GameVersionFile
{
    public const string VERSION_FILE = "wexoVersion.ver";
}
