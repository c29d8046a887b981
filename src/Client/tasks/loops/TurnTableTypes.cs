namespace Client;

/// <summary>The wheel that waits for the player of the daily loop.</summary>
public enum ETaskTurnTableType : byte { None, PropTurnTable, MoneyTurbTable }

/// <summary>Whose wheel is turned.</summary>
[LuaVisible]
public enum TurnTableType { DAILY_TASK, GUILD_TASK }
