/*
 * Lets the player change a number within a minimum and a maximum. OnCreated ties the buttons and
 * the pad's digits to Step, Clear, Enter and Type, and OnFrame adds the physical keys. All of them
 * change the number through SetValue, which stores num, redraws it and sends the change event
 * unless told not to. Beside num, initNum holds what has been typed so far, so that a first digit
 * starts a new number instead of extending the shown one.
 */
namespace Client;

/// <summary>Chooses a quantity: by buttons for less, more and the most, by typing it, or on a pad of digits that the number opens.</summary>
[LuaVisible]
public sealed class KeyboardInput : Component
{
    const string Changed = "keyboardValChange";

    public uint maxVal;
    public uint minVal = 1;
    /// <summary>Shows the number as a role's level.</summary>
    public bool IsRoleLevel;

    SceneObject? keyboardObj;
    Text? numText;
    uint num;
    uint initNum;
    /// <summary>
    /// Set by Clear: the next digit then replaces initNum. With a minimum of 1, Clear and then 5
    /// gives 5, not 15.
    /// </summary>
    bool isEnterClear;
    int maxClickAddValue;

    public override void OnCreated()
    {
        numText = Transform.Part<Text>("numText/Text");
        keyboardObj = Transform.Part("keyboard");
        Press("numText", () => ShowPad(true));
        Press("subBtn", () => Step(num > minVal, num - 1, UITexts.LeastNumber));
        Press("addBtn", () => Step(num < maxVal, num + 1, UITexts.MostNumber));
        if (Transform.OptionalPart("maxBtn") != null) Press("maxBtn", () => Step(num < maxVal, MaxStep(), UITexts.MostNumber));
        Press("keyboard/clear", Clear);
        Press("keyboard/enter", Enter);
        var keys = Transform.Part("keyboard/key")?.Transform;
        for (uint i = 0; i < keys?.ChildCount; i++)
        {
            // Each action needs its own copy, since the loop's i is shared and would have its last
            // value at the press.
            var digit = i;
            Press($"keyboard/key/{i}", () => Type(digit));
        }
        SetValue(minVal);
    }

    void Press(string path, Action action) => Transform.Part<Button>(path)?.OnClick.Add(action);

    public void setMaxVal(uint maxVal, uint maxLimiteVal)
    {
        this.maxVal = Math.Min(maxVal, maxLimiteVal);
        initNum = 0;
        SetValue(minVal);
    }

    /// <summary>
    /// The maximum has to be set first, since it caps the minimum: with maxVal still 0, minVal
    /// becomes 0.
    /// </summary>
    public void setMinValue(uint mainValue) => minVal = Math.Min(maxVal, mainValue);

    /// <summary>How much the button for the most adds; 0 goes to the most at once.</summary>
    public void setMaxClickAddValue(int value) => maxClickAddValue = value;

    /// <summary>Shows a value without telling anybody.</summary>
    public void initDataNum(uint value) => SetValue(value, false);

    public uint getTextVal() => num;
    public bool isKeyboardShow() => keyboardObj.Alive() && keyboardObj.Active;

    void SetValue(uint value, bool tells = true)
    {
        // An equal value neither redraws nor sends.
        if (!numText.Alive() || value == num) return;
        num = value;
        numText.Value = IsRoleLevel ? UIMiscUtils.getZhiZunLv((int)value) : value.ToString();
        if (tells) EventManager.getInstance().Send(Changed);
    }

    void Step(bool allowed, uint value, string hint)
    {
        initNum = 0;
        if (allowed) SetValue(value);
        else Hint(hint);
    }

    /// <summary>
    /// The sum is a long, so it cannot wrap. With a step of 10 and a maximum of 100, 85 goes to 95,
    /// and 95 straight to 100.
    /// </summary>
    uint MaxStep() => maxClickAddValue != 0 && num + maxClickAddValue <= maxVal ? (uint)(num + maxClickAddValue) : maxVal;

    static void Hint(string text) => UIManager.getInstance().ShowHintMsg(text);

    void ShowPad(bool shown)
    {
        if (keyboardObj.Alive()) keyboardObj.Active = shown;
    }

    void Clear()
    {
        isEnterClear = true;
        initNum = minVal;
        SetValue(minVal);
    }

    void Enter()
    {
        if (num == 0) SetValue(1);
        ShowPad(false);
    }

    void Type(uint digit)
    {
        // Worked out in 64 bits and capped, so a long entry cannot wrap. With limits of 1 and 50,
        // 4 and 7 give 47; a further 1 gives 471, which is cut to 50.
        initNum = isEnterClear ? digit : (uint)Math.Min(initNum * 10ul + digit, uint.MaxValue);
        isEnterClear = false;
        if (initNum >= maxVal)
        {
            initNum = Math.Max(maxVal, 1);
            Hint(UITexts.MostNumber);
        }
        else if (initNum < minVal)
        {
            initNum = minVal;
            Hint(UITexts.LeastNumber);
        }
        SetValue(initNum);
    }

    // Beside others a number takes what is typed while its pad is open.
    bool HasKeys => !MyKeyBoardCharacterController.IsInputState() && !UIManager.getInstance().isMessageBoxShowing()
        && (isKeyboardShow() || Objects.FindAll<KeyboardInput>().Length == 1 && numText.OrNull()?.Node is { } shown && UIManager.IsFree((RectNode)shown.Parent!));

    void TakeKeys()
    {
        var erases = Input.KeyTyped(KeyCode.Backspace);
        // HasKeys may search for other inputs, so it is asked last, when something was typed.
        if (Input.Text.Length == 0 && !erases || !HasKeys) return;
        foreach (var typed in Input.Text)
            if (char.IsAsciiDigit(typed)) Type((uint)(typed - '0'));
        if (!erases) return;
        // 47 becomes 4. Erasing the 4 leaves initNum at 0 while the minimum is shown, so the next
        // digit starts afresh.
        initNum = num / 10;
        SetValue(Math.Max(initNum, minVal));
    }

    public override void OnFrame()
    {
        TakeKeys();
        // Also while the pad is hidden: who opens it again types a new number.
        if (keyboardObj.OrNull()?.Transform is not RectNode pad || !pad.PressedOutside()) return;
        ShowPad(false);
        initNum = 0;
        isEnterClear = false;
    }
}
