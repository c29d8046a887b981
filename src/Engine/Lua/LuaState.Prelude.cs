namespace Engine;

public sealed partial class LuaState
{
    /// <summary>
    /// The Lua side of the binding. C# functions hand back the mark "fail" and a text when they failed; the wrappers here raise the error,
    /// so that it never jumps over C# frames. It returns the tools that the C# side keeps.
    /// </summary>
    const string Prelude = """
        local fail, load_module, log, alive = ...
        local error, type, rawget, rawset, setmetatable, tostring, select = error, type, rawget, rawset, setmetatable, tostring, select
        local traceback, mathtype, rawpairs, rawipairs, rawload = debug.traceback, math.type, pairs, ipairs, load

        os = { time = os.time, date = os.date, clock = os.clock }
        io, debug, dofile, loadfile, string.dump = nil, nil, nil, nil, nil
        function load(chunk, name, _, ...)
          if select("#", ...) > 0 then return rawload(chunk, name, "t", (...)) end
          return rawload(chunk, name, "t")
        end
        function print(...)
          local texts = { ... }
          for i = 1, select("#", ...) do texts[i] = tostring(texts[i]) end
          log(table.concat(texts, "\t"))
        end

        local function check(r, ...)
          if r == fail then error((...), 2) end
          return r, ...
        end
        local function none(f)
          return function(...)
            local r, e = f(...)
            if r == fail then error(e, 2) end
          end
        end
        local function one(f)
          return function(...)
            local r, e = f(...)
            if r == fail then error(e, 2) end
            return r
          end
        end
        local function many(f)
          return function(...) return check(f(...)) end
        end
        local wrap = { none, one, many }

        local loaded = {}
        package = { loaded = loaded }
        local load_one = one(load_module)
        function require(name)
          local value = loaded[name]
          if value ~= nil then return value end
          value = load_one(name)
          if value == nil then value = loaded[name] end
          if value == nil then value = true end
          loaded[name] = value
          return value
        end
        IsAlive = one(alive)

        -- The members of a class, found at their first use: 1 to 3 methods by the number of results, 4 a value.
        local function members(resolve)
          local methods, getters, setters = {}, {}, {}
          local function index(o, k)
            local m = methods[k]
            if m then return m end
            local g = getters[k]
            if g then
              local v, e = g(o)
              if v == fail then error(e, 2) end
              return v
            end
            if g == false then return nil end
            local kind, f = resolve(k, false)
            if kind == fail then error(f, 2) end
            if kind == nil then getters[k] = false
            elseif kind == 4 then getters[k] = f
            else methods[k] = wrap[kind](f) end
            return index(o, k)
          end
          local function newindex(o, k, v)
            local s = setters[k]
            if not s then
              local kind, f = resolve(k, true)
              if kind == fail then error(f, 2) end
              setters[k] = f
              s = f
            end
            local r, e = s(o, v)
            if r == fail then error(e, 2) end
          end
          return index, newindex
        end

        local function class(resolve, name, collect, get, set, walk, count, textkeys, invoke)
          local index, newindex = members(resolve)
          local meta = { __gc = collect, __name = name, __metatable = false, __index = index, __newindex = newindex }
          if get then
            function meta.__index(o, k)
              if type(k) ~= "string" or textkeys then
                local v, e = get(o, k)
                if v == fail then error(e, 2) end
                if v ~= nil or type(k) ~= "string" then return v end
              end
              return index(o, k)
            end
            function meta.__newindex(o, k, v)
              if type(k) == "string" and not textkeys then return newindex(o, k, v) end
              local r, e = set(o, k, v)
              if r == fail then error(e, 2) end
            end
          end
          if count then meta.__len = one(count) end
          if walk then
            function meta.__pairs(o)
              local all, n = walk(o)
              if all == fail then error(n, 2) end
              local i = 0
              return function()
                i = i + 2
                if i <= n then return all[i - 1], all[i] end
              end
            end
          end
          if invoke then
            local f = many(invoke)
            function meta.__call(_, ...) return f(_, ...) end
          end
          meta.__tostring = function(o) return name end
          return meta
        end
        function ipairs(t)
          if type(t) == "userdata" then return rawpairs(t) end
          return rawipairs(t)
        end

        local function statics(resolve, name, construct)
          local index, newindex = members(resolve)
          local make = construct and one(construct)
          return setmetatable({}, {
            __name = name, __metatable = false, __index = index, __newindex = newindex,
            __call = function(_, ...)
              if not make then error(name .. " can't be created", 2) end
              return make(...)
            end,
          })
        end

        -- Vectors, rectangles and colours: tables with the exact field names; lower-case names read and write the same fields.
        local function value(name, fields, defaults)
          local meta = { __name = name, __metatable = false }
          local alias = {}
          for i, f in rawipairs(fields) do alias[f:lower()] = f end
          function meta.__index(t, k)
            local f = alias[k]
            if f then return rawget(t, f) end
          end
          function meta.__newindex(t, k, v)
            local f = alias[k]
            if not f then error(name .. " has no field " .. tostring(k), 2) end
            rawset(t, f, v)
          end
          function meta.__eq(a, b)
            for _, f in rawipairs(fields) do
              if rawget(a, f) ~= rawget(b, f) then return false end
            end
            return true
          end
          function meta.__tostring(t)
            local texts = {}
            for i, f in rawipairs(fields) do texts[i] = tostring(rawget(t, f)) end
            return name .. "(" .. table.concat(texts, ", ") .. ")"
          end
          _G[name] = setmetatable({}, { __metatable = false, __call = function(_, ...)
            local t = {}
            for i, f in rawipairs(fields) do t[f] = (select(i, ...)) or defaults[i] end
            return setmetatable(t, meta)
          end })
          return meta
        end

        local function globals(find)
          setmetatable(_G, { __metatable = false, __index = function(t, k)
            local v, e = find(k)
            if v == fail then error(e, 2) end
            if v ~= nil then rawset(t, k, v) end
            return v
          end })
        end

        local function trace(e) return tostring(e) .. "\0" .. traceback("", 2) end
        local function get(t, k) return t[k] end
        local function set(t, k, v) t[k] = v end
        local function len(t) return #t end
        return trace, get, set, len, class, statics, value, globals
        """;
}
