namespace Client;

public static class UITextureLoadHelper
{
    /// <summary>The picture of a loaded handle: the item itself, or what a loose template shows.</summary>
    public static Sprite? getSprite(AssetGameObjectProxy? handle) => handle?.getAssetItem() switch
    {
        Sprite sprite => sprite,
        SceneObject shown => shown.GetComponent<SpriteRenderer>()?.Sprite,
        _ => null,
    };
}
