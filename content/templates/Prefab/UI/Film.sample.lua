open("story_light")
