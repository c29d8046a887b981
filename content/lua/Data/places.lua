-- What the large map writes on the land, by the map's file: where, and what. And what the people are good for.

return {
    names = {
        harbour_town = {
            { 92, 159, "The Square" }, { 80, 51, "The Harbour" }, { 67, 36, "The Pier" }, { 58, 211, "The Mill" }, { 16, 46, "The Lighthouse" },
            { 155, 146, "Beyond the River" }, { 92, 224, "The North Gate" },
        },
        novice_village_01 = {
            { 140, 131, "The Crossroads" }, { 92, 15, "The Landing" }, { 208, 84, "The Farm" }, { 202, 186, "The Ring of Stones" },
            { 48, 205, "The West Wood" }, { 60, 58, "The Lake" },
        },
    },
    people = {
        [1001] = "Has work for newcomers", [1002] = "Sells bread, keeps your things", [1003] = "Sails to the other shore",
        [1004] = "Knows all guilds", [1007] = "Has a ship for you", [1008] = "Has bricks for the builder", [1009] = "Pays for each brick",
        [1010] = "Tells a story of this square", [1011] = "Sells at half the price while the fair is on", [5002] = "The best fighter of the ring", [5003] = "Rules the city",
        [1005] = "Watches the old field", [1006] = "Watches Old Horn", [5004] = "Guilds fight for it", [3001] = "To be gathered",
    },
}
