/*
 * Creates its one SkillService at the first call of getInstance.
 */
namespace Client;

public partial class SkillService
{
    static SkillService? _instance;

    public static SkillService getInstance() => _instance ??= new SkillService();

    [NotBuilt] public void ready() { }
}
