-- The settings, with the values of a new device. An opening tells frame, tab and what the page makes of the rest.
SettingDataBase.getInstance():setDefaultSeting()
open(make("int[]", { 4, 0, 0 }))
