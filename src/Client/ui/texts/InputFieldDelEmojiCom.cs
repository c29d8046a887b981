namespace Client;

/// <summary>Lets an input field drop emoji and dingbats as they are typed: the game's fonts have none.</summary>
public sealed class InputFieldDelEmojiCom : Component
{
    public InputField? input;

    public override void OnCreated()
    {
        if (input.Alive()) input.Validate = MyonValidateInput;
    }

    public char MyonValidateInput(string text, int charIndex, char addedChar) => BEmoji(addedChar.ToString()) ? '\0' : addedChar;

    /// <summary>Both halves of all characters beyond the basic plane, and the dingbats.</summary>
    public static bool BEmoji(string text) => text.AsSpan().ContainsAnyInRange('\uD800', '\uDFFF') || text.AsSpan().ContainsAnyInRange('\u2702', '\u27B0');
}
