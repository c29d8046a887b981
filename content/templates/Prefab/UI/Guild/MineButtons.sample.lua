open("btnAddBuffClick0;TobeNumber/TobeNumberLocalMap")
