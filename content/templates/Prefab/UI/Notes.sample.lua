open("Ask Mara about the bread")
