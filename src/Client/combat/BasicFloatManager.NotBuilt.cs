/*
 * Gives ClearRuingEffect an empty body, so calling it does nothing.
 */
namespace Client;

public partial class BasicFloatManager : Component
{
    [NotBuilt] public void ClearRuingEffect() { }
}
