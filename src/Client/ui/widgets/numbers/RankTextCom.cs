namespace Client;

/// <summary>A rank in written numerals, in which ten has a sign of its own: up to 99.</summary>
[LuaVisible]
public sealed class RankTextCom : Component
{
    const int Ten = 10;

    /// <summary>0 to 9, and the sign for ten.</summary>
    public Sprite?[] NumImgs = [];

    readonly Image?[] images = new Image?[3];

    public override void OnCreated()
    {
        for (var i = 0; i < images.Length; i++) images[i] = Transform.Part<Image>("num_" + i);
    }

    public void setNumber(int number)
    {
        var (tens, unit) = (number / 10, number % 10);
        ReadOnlySpan<int> signs = number switch
        {
            < 0 or > 99 => [],
            <= Ten => [number],
            < 20 => [Ten, unit],
            _ when unit == 0 => [tens, Ten],
            _ => [tens, Ten, unit],
        };
        for (var i = 0; i < images.Length; i++)
        {
            if (images[i] is not { } image) continue;
            var sprite = i < signs.Length ? NumImgs.ElementAtOrDefault(signs[i]) : null;
            image.Owner.Active = sprite != null;
            if (sprite != null) image.Sprite = sprite;
        }
    }
}
