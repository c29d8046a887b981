/*
 * Names three movement states, with NONE as the default value 0.
 */
namespace Client;

public enum PMoveState
{
    NONE,
    RUN,
    IDEL,
}
