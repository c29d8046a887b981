like "Guild/guildList"
