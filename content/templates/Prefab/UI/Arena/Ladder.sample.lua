-- Fourth from below.
local arena = require("Data/managers").arenaManager
arena.place, arena.left = 8, 7
arena.opponents = {
    { place = 4, name = "Malka", job = 4, level = 45 }, { place = 5, name = "Osric", job = 1, level = 34 },
    { place = 6, name = "Ilse", job = 2, level = 25 }, { place = 7, name = "Pavo", job = 3, level = 17 },
}
