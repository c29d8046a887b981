-- The lines of news over the map. Each window "hudLine" stands for one kind of news and registers itself here.

local notices = { windows = {}, waiting = {} }

-- Shows a text in the window of that name for some seconds, or until it is taken back. Nothing happens while that window is closed.
function notices.say(name, text, seconds)
    local window = notices.windows[name]
    if window then window:say(text, seconds) end
end

function notices.take_back(name)
    local window = notices.windows[name]
    if window then window:hush() end
end

return notices
