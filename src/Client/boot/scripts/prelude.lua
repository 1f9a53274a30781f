-- Runs before the first script. Removes functions that reach files or other programs, and adds those that use the client.
local host, package = ..., package

local kept = {}
for name in ([[
    _G _VERSION assert collectgarbage error getmetatable ipairs next pairs pcall rawequal rawget rawlen rawset require
    select setmetatable tonumber tostring type xpcall coroutine math string table utf8
]]):gmatch "%S+" do kept[name] = true end
for _, names in ipairs { _G, package.loaded } do
    for name in pairs(names) do
        if not kept[name] then names[name] = nil end
    end
end
string.dump = nil

-- Raises errors of the client here, so that they contain the script's file and line.
local function checked(fine, ...)
    if fine then return ... end
    error((...), 2)
end

local function guarded(call)
    return function(...) return checked(call(...)) end
end

for event, call in pairs(host.events) do host.object[event] = guarded(call) end
host.object.__metatable = false

for name, call in pairs(host.functions) do _G[name] = guarded(call) end

function print(...)
    local words = table.pack(...)
    for i = 1, words.n do words[i] = tostring(words[i]) end
    host.log(table.concat(words, "\t"))
end

package.searchers = { guarded(host.load) }

-- Turns a function that waits with coroutine.yield into one that continues to the next wait at each call.
return function(body)
    local thread = coroutine.create(body)
    return function()
        local fine, value = coroutine.resume(thread)
        if not fine then error(value, 0) end
        return coroutine.status(thread) ~= "dead", value
    end
end
