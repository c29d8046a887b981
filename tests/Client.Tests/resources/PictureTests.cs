/*
 * Checks how UIResManager shares pictures between images and counts who uses them. changeImgSprite
 * hands out one counted proxy per picture, and destroySprite, another picture or the destruction
 * of the image lets it go. At zero the picture leaves the manager, and with the last picture the
 * count on its bundle returns to zero. The constructor supplies one real icon bundle and two bare
 * images for each test.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class PictureTests : GameTest, IClassFixture<BuiltContent>
{
    const string Bread = "UITexture/Icons/Item/bread.png", Herb = "UITexture/Icons/Item/herb.png", Icons = "assets@uitexture@icons@item.ab";

    readonly Image one, two;

    static UIResManager Pictures => UIResManager.getInstance();

    public PictureTests(BuiltContent content)
    {
        Storage.Write(StorageRoot.Persistent, Icons, File.ReadAllBytes(Path.Combine(content.Folder, "web/content", Icons)));
        // Only the test of the special picture reads this copy; the other tests take theirs from
        // the bundle.
        Directory.CreateDirectory(Folder + "/streaming/Android/mkbundle");
        File.Copy(Path.Combine(content.Folder, "Assets", Bread), Folder + "/streaming/Android/mkbundle/special.png");
        one = new SceneObject("one").AddComponent<Image>();
        two = new SceneObject("two").AddComponent<Image>();
    }

    [Fact]
    public void Images_share_a_picture_until_the_last_lets_go()
    {
        var told = 0;
        var bread = Pictures.changeImgSprite(one, Bread, true, proxy => told += proxy.getRef())!;
        Assert.Same(bread, Pictures.changeImgSprite(two, Bread));
        // Two images on one picture still give 1/1, so getDictCount counts pictures, not images.
        Assert.Equal((1, 2, "1/1"), (told, bread.getRef(), Pictures.getDictCount()));
        Assert.Same(one.OverrideSprite, two.OverrideSprite);
        Assert.Equal(one.OverrideSprite!.Size, ((RectNode)one.Transform).SizeDelta);
        // The image shows this picture already, so the call returns null and counts nothing.
        Assert.Null(Pictures.changeImgSprite(one, Bread));

        Pictures.changeImgSprite(one, Herb);
        Assert.Equal((1, "2/2", Herb), (bread.getRef(), Pictures.getDictCount(), Pictures.getImageSpriteResPath(one)));
        Objects.Destroy(two.Owner);
        Steps(1);
        // Destroying the object is enough: one step later its hold on the bread is gone, and only
        // the herb remains.
        Assert.Equal((0, "1/1", null), (bread.getRef(), Pictures.getDictCount(), bread.getSprite()));
        Pictures.destroySprite(one);
        // A second release must not count below zero.
        Pictures.destroySprite(one);
        Assert.Equal("0/0", Pictures.getDictCount());
        Assert.Equal(0, GameResManager.getInstance().Find(Icons)!.getCount());

        // Released, but still to be seen: the next request counts it again.
        Assert.Equal(1, Pictures.changeImgSprite(one, Herb)!.getRef());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_picture_shown_by_other_means_gives_way_again()
    {
        var bread = Pictures.changeImgSprite(one, Bread)!;
        // The image loses its picture behind the manager's back. The next request must show it
        // again without counting the same image twice.
        one.OverrideSprite = null;
        Assert.Same(bread, Pictures.changeImgSprite(one, Bread));
        Assert.Equal((1, bread.getSprite()), (bread.getRef(), one.OverrideSprite));
    }

    [Fact]
    public void A_script_may_hold_a_picture_longer_than_its_images_do()
    {
        var bread = Pictures.changeImgSprite(one, Bread)!;
        // The count runs 1, 2 with the script, 1 without the first image, 2 with the second, 1
        // without it, and 0 after decRefForce.
        bread.addRef();
        Pictures.destroySprite(one);
        Assert.Same(bread, Pictures.changeImgSprite(two, Bread));
        Pictures.destroySprite(two);
        bread.decRefForce();
        Assert.Equal("0/0", Pictures.getDictCount());
        Assert.Equal(1, Pictures.changeImgSprite(two, Bread)!.getRef());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void What_does_not_exist_leaves_the_image_as_it_was()
    {
        Assert.Null(Pictures.changeImgSprite(one, "UITexture/Icons/Item/nothing.png"));
        Assert.Null(one.OverrideSprite);
        Assert.Equal("0/0", Pictures.getDictCount());
        // A failed request must not keep the bundle in which the picture was sought.
        Assert.Equal(0, GameResManager.getInstance().Find(Icons)!.getCount());
    }

    [Theory]
    [InlineData(true, "special.png", true)]
    [InlineData(true, "", false)]
    [InlineData(false, "special.png", false)]
    public void A_special_picture_comes_from_beside_the_program(bool wanted, string name, bool shown)
    {
        DataManager.getInstance().setUseSpecialBgImage(wanted);
        // The component is added while its object is inactive, so the name is set before
        // activation lets it decide whether to stay enabled.
        one.Owner.Active = false;
        var special = one.Owner.AddComponent<ReplaceSpecialImageCom>();
        special.specialImageName = name;
        one.Owner.Active = true;
        Assert.Equal(shown, special.Enabled);
        if (shown) Until(() => one.OverrideSprite != null);
    }
}
