/*
 * Checks how ABNameGetter turns a resource path and its kind into a bundle name and an item path,
 * and that the content build packs files under the same names. The tables go through Names, which
 * wraps the ref parameters of resourcePathToABPath. The last test walks the built Assets folder,
 * chooses a kind for each file and compares BundleNames.Of with the client's answer. Answers are
 * remembered per path, so an earlier question can decide a later one until clearNamePathCache is
 * called.
 */
using ContentTool;
using Engine;
using Xunit;
using static Client.GameAssetType;

namespace Client.Tests;

[Collection("Game")]
public class BundleNameTests(BuiltContent content) : GameTest, IClassFixture<BuiltContent>
{
    /// <summary>
    /// The item goes in by ref and comes back completed; an empty one is derived from the path.
    /// </summary>
    static (string Bundle, string Item) Names(string path, GameAssetType kind, string item = "")
    {
        var bundle = "";
        ABNameGetter.resourcePathToABPath(path, ref bundle, ref item, kind);
        return (bundle, item);
    }

    /// <summary>
    /// Client paths leave out R, while item paths inside a bundle carry it.
    /// </summary>
    const string R = "Assets/Resources/", Village = "Assets/Resources/ProjectArt/Scene/Novice_village/";

    /// <summary>
    /// A bundle name is the lower-case path with @ for each slash, but the kind and folder decide
    /// where it is cut. Prefab/UI/Bag/BagMainView ends at its folder, bag, while Prefab/UI/Loading,
    /// which lies directly in UI, keeps its own name. Animations end at anim or animnew, however
    /// deep the clip lies. The extension follows the kind, and for streams also the folder: binary
    /// gives .bytes, json gives .json. Paths that match no known folder, such as Voice/hello, are
    /// only converted, and their item gets no extension.
    /// </summary>
    [Theory]
    [InlineData(GameAsset_Prefab, "Prefab/UI/Bag/BagMainView", "assets@resources@prefab@ui@bag.ab", R + "Prefab/UI/Bag/BagMainView.prefab")]
    [InlineData(GameAsset_Prefab, "Prefab/UI/Loading", "assets@resources@prefab@ui@loading.ab", R + "Prefab/UI/Loading.prefab")]
    [InlineData(GameAsset_Prefab, "ProjectArt/Effect/fx_hit01", "assets@resources@projectart@effect@fx_hit01.ab", R + "ProjectArt/Effect/fx_hit01.prefab")]
    [InlineData(GameAsset_Avatar, "ProjectArt/Creatures/Npc/npc01", "assets@resources@projectart@creatures@npc@npc01.ab", R + "ProjectArt/Creatures/Npc/npc01.prefab")]
    [InlineData(GameAsset_AvatarAni, "ProjectArt/Creatures/Npc/npc01/anim/idle", "assets@resources@projectart@creatures@npc@npc01@anim.ab", R + "ProjectArt/Creatures/Npc/npc01/anim/idle.anim")]
    [InlineData(GameAsset_AvatarAni, "ProjectArt/Creatures/Role/r1/animnew/run/run01", "assets@resources@projectart@creatures@role@r1@animnew.ab", R + "ProjectArt/Creatures/Role/r1/animnew/run/run01.anim")]
    [InlineData(GameAsset_Stream, "stream/binary/UIConfig", "assets@resources@stream@binary.ab", R + "stream/binary/UIConfig.bytes")]
    [InlineData(GameAsset_Stream, "stream/json/GameSundry", "assets@resources@stream@json.ab", R + "stream/json/GameSundry.json")]
    [InlineData(GameAsset_ZjUpdateResources, "UpdateResources/PathObs/map01Obstacle", "assets@resources@updateresources.ab", R + "UpdateResources/PathObs/map01Obstacle.bytes")]
    [InlineData(GameAsset_SpriteDynamics, "UITexture/Icons/Item/1001.png", "assets@uitexture@icons@item.ab", "Assets/UITexture/Icons/Item/1001.png")]
    [InlineData(GameAsset_SpriteDynamics, "UITexture/Common/btn_ok.png", "assets@uitexture@common.ab", "Assets/UITexture/Common/btn_ok.png")]
    [InlineData(GameAsset_AudioClip, "Audio/Skill/hit01", "assets@resources@audio@skill.ab", R + "Audio/Skill/hit01.ogg")]
    [InlineData(GameAsset_AudioClip, "Audio/Music/bgm_login", "assets@resources@audio@music@bgm_login.ab", R + "Audio/Music/bgm_login.ogg")]
    [InlineData(GameAsset_AudioClip, "Voice/hello", "voice@hello.ab", R + "Voice/hello")]
    [InlineData(GameAsset_Materials, "Materials/water01", "assets@resources@materials.ab", R + "Materials/water01.mat")]
    [InlineData(GameAsset_Font, "Font/main", "assets@resources@font.ab", R + "Font/main.fontsettings")]
    [InlineData(GameAsset_Shader, "Shader/Water/water_simple", "assets@resources@shader@water.ab", R + "Shader/Water/water_simple.shader")]
    [InlineData(GameAsset_SceneLoadXml, Village + "myPrefabs/scene", "novice_village_other.ab", Village + "myPrefabs/scene.xml")]
    [InlineData(GameAsset_ScenePrefab, "Novice_village/myPrefabs/tree", "novice_village_other.ab", Village + "myPrefabs/tree.prefab")]
    [InlineData(GameAsset_SceneCameraAni, "ProjectArt/Scene/Novice_village/camera/cam01", "novice_village@camera.ab", Village + "camera/cam01.prefab")]
    [InlineData(GameAsset_UIBgAni, "UIAni/Bg/login_bg/clip01", "assets@resources@uiani@bg@login_bg.ab", R + "UIAni/Bg/login_bg/clip01.anim")]
    [InlineData(GameAsset_Stream, "binary/UIConfig", "binary@uiconfig.ab", R + "binary/UIConfig")]
    public void A_path_and_its_kind_name_bundle_and_item(GameAssetType kind, string path, string bundle, string item) =>
        Assert.Equal((bundle, item), Names(path, kind));

    /// <summary>
    /// Four cases of a given item. A bare file name with an extension is put below the path. For
    /// audio the path wins and the item b is ignored. An item that is itself a path replaces the
    /// first path and gets the kind's extension, unless it already has one, as .tga does.
    /// </summary>
    [Theory]
    [InlineData(GameAsset_Prefab, "Prefab/UI/Bag", "BagMainView.prefab", R + "Prefab/UI/Bag/BagMainView.prefab")]
    [InlineData(GameAsset_AudioClip, "Audio/Music/a", "b", R + "Audio/Music/a.ogg")]
    [InlineData(GameAsset_AvatarAni, "Npc/anim/a", "Npc/anim/b", R + "Npc/anim/b.anim")]
    [InlineData(GameAsset_Texture, "Art/a", "Art/b.tga", R + "Art/b.tga")]
    public void A_given_item_is_completed(GameAssetType kind, string path, string item, string result) => Assert.Equal(result, Names(path, kind, item).Item);

    [Fact]
    public void The_first_answer_for_a_path_stands_until_the_names_are_forgotten()
    {
        var window = Names("Prefab/UI/Bag/View", GameAsset_Prefab);
        // The kind is not part of what is remembered: asked as an avatar, the path still gets the
        // window's bundle, which ends at bag.
        Assert.Equal(window, Names("Prefab/UI/Bag/View", GameAsset_Avatar));
        // With an item given, the remembered answer for the bare path is not used.
        Assert.NotEqual(window, Names("Prefab/UI/Bag/View", GameAsset_Avatar, "Other"));
        ABNameGetter.clearNamePathCache();
        // Once forgotten, the avatar rule applies and the bundle carries the file's own name,
        // view.
        Assert.Equal("assets@resources@prefab@ui@bag@view.ab", Names("Prefab/UI/Bag/View", GameAsset_Avatar).Bundle);
        // Scenes have a form of their own: the extension goes and _ab.sab is appended.
        Assert.Equal("scene@novice_village@novice_village_ab.sab", ABNameGetter.getSceneABPathFromNoAb("Scene/Novice_village/Novice_village.kerna", false));
    }

    [Fact]
    public void The_content_build_packs_every_file_where_the_client_looks_for_it()
    {
        var root = Path.Combine(content.Folder, "Assets");
        var checkedFiles = 0;
        foreach (var file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories))
        {
            // Windows gives backslashes here, but the prefixes compared below use forward slashes.
            var path = "Assets/" + Path.GetRelativePath(root, file).Replace('\\', '/');
            // Picks the kind a client would ask with. Files without one, such as prefabs outside
            // Resources, give null and are skipped.
            GameAssetType? kind = Path.GetExtension(path) switch
            {
                ".prefab" when path.StartsWith(R) => BuiltContent.KindOf(path),
                ".ogg" => GameAsset_AudioClip,
                ".mat" when path.StartsWith(R + "Materials/") => GameAsset_Materials,
                ".shader" => GameAsset_Shader,
                ".bytes" => path.Contains("UpdateResources") ? GameAsset_ZjUpdateResources : GameAsset_Stream,
                ".png" or ".jpg" when path.StartsWith("Assets/UITexture/") => GameAsset_SpriteDynamics,
                ".clip" => GameAsset_AvatarAni,
                _ => null,
            };
            if (kind is not { } asked) continue;
            // Files under Resources are asked for without R and extension, the others from below
            // Assets with their extension, as in UITexture/Common/btn_ok.png.
            var wanted = path.StartsWith(R) ? path[R.Length..^Path.GetExtension(path).Length] : path["Assets/".Length..];
            // The path stands on both sides only so that a failure shows which file it was.
            Assert.Equal((path, BundleNames.Of(path)), (path, Names(wanted, asked).Bundle));
            checkedFiles++;
        }
        // Without this the test would also pass on an empty or wrongly located folder.
        Assert.True(checkedFiles > 100);
    }
}
