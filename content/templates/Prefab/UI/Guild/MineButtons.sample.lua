open("btnAddBuffClick0;GuildHegemonyMap;TobeNumber/TobeNumberLocalMap")
