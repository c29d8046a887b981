/*
 * The loading screen's component. Its setters store nothing, so the queries answer false or 0 even
 * straight after Show or setPercenge.
 */
namespace Client;

public partial class LoadingManager : Component
{
    [NotBuilt] public void Show() { }
    [NotBuilt] public void setActive(bool active) { }
    [NotBuilt] public bool isShow() => false;
    /// <summary>
    /// Only the percentage and the frame must be given. The counts and sizes default to 0.
    /// </summary>
    [NotBuilt] public void setPercenge(int percentNew, int frame, bool secLoading = false, int curcount = 0, int totalcount = 0, float curfilesize = 0, float totalfilesize = 0) { }
    [NotBuilt] public void setProgressActive(bool active) { }
    [NotBuilt] public void showLoadBar2(bool show, int minPercentIn) { }
    [NotBuilt] public void setLoadingInfo(string info) { }
    [NotBuilt] public int getCurLoadPercent() => 0;
    /// <summary>
    /// A property, unlike the queries around it, so it is read without parentheses.
    /// </summary>
    [NotBuilt] public bool isShowProgeressVisable => false;
    [NotBuilt] public bool isProgressShowing() => false;
    [NotBuilt] public void setShowProgress2Num(bool show) { }
    [NotBuilt] public bool getCurLoadShow() => false;
}
