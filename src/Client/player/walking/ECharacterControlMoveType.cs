/*
 * Chooses whether facing or target point directs a step.
 */
namespace Client;

/// <summary>
/// Ending a move resets it to NotMove.
/// </summary>
[LuaVisible]
public enum ECharacterControlMoveType { NotMove, JoystickMove, PathMove }
