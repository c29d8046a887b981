/*
 * Measures the bag with 1,000 items in it, from decoding to tooltips. Setup starts the windows
 * through Begin, fills the Lua holdings item by item with Put and opens the main frame, which has
 * to be on screen for the benchmarks that show something. Read works on a byte buffer of its own.
 * The two benchmarks of changes send an event and then run the frame that follows it.
 */
using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>A thousand items: read as the server sends them, looked up, shown in the bag, and one of them explained beside the worn piece.</summary>
[IterationCount(5)]
public class ItemBench : WindowMeasure
{
    const int Items = 1000, Bag = 1;
    const uint Worn = 1107014, Better = 1107034;

    BytesBuffer body = null!;
    LuaFunctionRef put = null!;
    PropVo helmet = null!;
    uint changes;

    [GlobalSetup]
    public void Setup()
    {
        Begin();
        // Three bytes of header, then 386 for each item, which stay zero. The count goes in low
        // byte first: 1,000 becomes 232 and 3.
        body = new(3 + Items * 386);
        (body.bytes[0], body.bytes[1], body.bytes[2]) = (1, Items & 255, Items >> 8);
        put = (LuaFunctionRef)GameLuaClient.GetMainLuaState()!.DoText("""return function(item) require("Data/bag/holdings"):put(item) end""", "bench")[0]!;
        uint[] kinds = [1001, 1002, 1003, 1109012, 1109023, Better];
        for (var i = 0; i < Items; i++) Put(kinds[i % kinds.Length], Bag, i);
        Put(Worn, 2, 6);
        helmet = Put(Better, Bag, Items);
        UIManager.getInstance().ShowMainFrame(1, 0, 0);
        Step(60);
        if (!UIManager.getInstance().IsShow(UINameDict.UIFrame)) throw new InvalidOperationException("the bag didn't open");
    }

    PropVo Put(uint kind, uint grid, int slot)
    {
        // The id follows from the place: slot 500 of the bag is 10,500 each time, while num rises
        // with each call, so a repeated Put still brings a change. Slots have to stay below
        // 10,000, or the ids of two grids would meet.
        var item = new PropVo { propId = kind, num = ++changes, thisId = grid * 10_000 + (uint)slot, propPos = new() { gridType = grid, y = slot } };
        put.Call(item);
        return item;
    }

    [Benchmark]
    public int Read()
    {
        body.resetPosition();
        var list = new stItemAddListUserCmd();
        list.unserialize(body);
        return list.addList.Count;
    }

    [Benchmark]
    public int LookUp()
    {
        var (bag, found) = (PropManager.getInstance(), 0);
        for (var i = 0; i < Items; i++)
            if (bag.getPropVo(Bag, i) != null) found++;
        return found;
    }

    [Benchmark]
    public void ShowOneChange()
    {
        Put(1001, Bag, 500);
        EventManager.getInstance().Send(PropEvent.UPDATE_BAG_ITEM);
        Step();
    }

    [Benchmark]
    public void ShowAllAnew()
    {
        EventManager.getInstance().Send(PropEvent.UPDATE_ROLE_EQUIP);
        Step();
    }

    [Benchmark]
    public void ExplainWithComparison()
    {
        ToolTipsManager.ShowPropTips(helmet);
        Step();
        ToolTipsManager.getInstance().hideToolTips();
    }

    [Benchmark] public void FrameWithTheBag() => Step();
}
