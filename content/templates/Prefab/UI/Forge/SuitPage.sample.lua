like "Forge/EnhancePage"
