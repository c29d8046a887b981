open { title = "Split", about = "Bread: 12 in this stack", most = 11, verb = "Take out" }
