/*
 * Rotates through a list of items. Play, the timer in OnFrame and swipes all end in Turn, which
 * picks the index, and in Switch mode shows that item alone and restarts the wait, then tells the
 * script function. In ModelTest mode Turn leaves items and wait alone, and MoveEnd or
 * ResetPlayState must restart the wait.
 */
namespace Client;

public enum MoveModel { Switch, ModelTest }
public enum PlayState { STATE_AUTO, STATE_TOUTH }

/// <summary>A carousel: one child of the content at a time, the next after a while or by a swipe. A script function hears which.</summary>
[LuaVisible]
public sealed class ScrollRollCom : Component
{
    const float Swipe = 150;

    [LuaHidden] public MoveModel moveModel;
    public float inervalTime = 2;

    readonly List<Transform> rollItemList = [];
    RectNode? content;
    PlayState playState;
    LuaTableRef? luaTable;
    string luaFun = "";
    float startTime, mousePosBeginX, mousePosEndX;
    /// <summary>
    /// -1 means nothing was chosen yet, so the first Turn(1) lands on item 0.
    /// </summary>
    int currentIndex = -1;
    bool enterClick;

    [LuaHidden]
    public override void OnCreated()
    {
        content = GetComponent<ScrollView>()?.Content;
        startTime = GameTime.Now;
        TakeChildren();
    }

    void TakeChildren()
    {
        if (content.Alive()) rollItemList.AddRange(content.Children);
    }

    public void AddRollItemList(Transform rollItem)
    {
        if (!rollItemList.Contains(rollItem)) rollItemList.Add(rollItem);
    }

    public void setLuaFun(LuaTableRef? table, string functionName)
    {
        // The reference belongs to this component: it is released when replaced and in
        // OnDestroyed.
        luaTable?.Release();
        (luaTable, luaFun) = (table, functionName);
    }

    public void Play()
    {
        // Picks up children that were added to the content after OnCreated.
        if (rollItemList.Count == 0) TakeChildren();
        Turn(1);
    }

    void Turn(int by)
    {
        // Destroyed items go first, so that the count used for wrapping is right. With three
        // items, 2 is followed by 0, and going back from 0 leads to 2.
        rollItemList.RemoveAll(static item => !item.Alive());
        if (rollItemList.Count == 0) return;
        var next = currentIndex + by;
        if (next >= rollItemList.Count) next = 0;
        if (next < 0) next = rollItemList.Count - 1;
        // A single item leads back to itself, and the script is not told again.
        if (next == currentIndex) return;
        currentIndex = next;
        if (moveModel == MoveModel.Switch)
        {
            for (var i = 0; i < rollItemList.Count; i++) rollItemList[i].Owner.Active = i == currentIndex;
            ResetPlayState();
        }
        GameLuaClient.Tell(luaTable, luaFun, currentIndex);
    }

    /// <summary>1 is the next one, any other number the one before.</summary>
    [LuaHidden]
    public void SetFingerRollItem(int direction)
    {
        // Keeps the timer from turning further; in Switch mode Turn sets the state back at once.
        playState = PlayState.STATE_TOUTH;
        Turn(direction == 1 ? 1 : -1);
    }

    [LuaHidden] public void MoveEnd() => ResetPlayState();

    [LuaHidden]
    public void ResetPlayState()
    {
        playState = PlayState.STATE_AUTO;
        startTime = GameTime.Now;
    }

    [LuaHidden]
    public override void OnFrame()
    {
        // Read before the count is checked, so a swipe over fewer than two items is used up rather
        // than carried out later.
        var way = SwipeWay();
        if (rollItemList.Count < 2) return;
        if (way != 0) SetFingerRollItem(way);
        if (playState == PlayState.STATE_AUTO && GameTime.Now - startTime >= inervalTime) Turn(1);
    }

    // A press that was no swipe keeps its begin: two short ones in one direction count together.
    int SwipeWay()
    {
        if (Input.Button(0))
        {
            mousePosEndX = Input.PointerPosition.X;
            if (!enterClick) mousePosBeginX = mousePosEndX;
            enterClick = true;
        }
        if (!Input.ButtonUp(0)) return 0;
        // Pressed at 500 and released at 300 gives -200: a swipe to the left, which returns 1 for
        // the next item.
        var way = mousePosEndX - mousePosBeginX;
        if (Math.Abs(way) < Swipe) return 0;
        enterClick = false;
        mousePosBeginX = mousePosEndX;
        return way > 0 ? 2 : 1;
    }

    [LuaHidden]
    public override void OnDestroyed()
    {
        luaTable?.Release();
        luaTable = null;
    }
}
