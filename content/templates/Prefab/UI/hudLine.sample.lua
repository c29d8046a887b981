-- One template for all windows with news.
open()
require("Data/notices").say(window, "The fair on the square begins", 600)
