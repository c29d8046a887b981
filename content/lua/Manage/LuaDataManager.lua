-- The client runs this file anew for each question about the module; the data itself exists once.
return require "Data/managers"
