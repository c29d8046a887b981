open("btnAddBuffClick0;GuildHegemonyMap")
