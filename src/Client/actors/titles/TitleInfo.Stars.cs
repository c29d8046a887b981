/*
 * Draws a level as up to ten stars. The setters store level and type, and DrawStars turns them
 * into pictures once the row is shown, using the images that BindStars found. The pair drawn last
 * is kept to skip equal calls, so it has to be reset whenever the row or the avatar changes.
 */
namespace Client;

// A row of stars counts a level: first all stars of one colour, then those of the next over them.
public sealed partial class TitleInfo
{
    const int Stars = 10;
    const float StarSpace = 3;

    readonly Image?[] starImgArr = new Image?[Stars];
    int starLevel, starType, curStarLv, curStarType;

    public void setStarImgActive(bool show, int level, int type)
    {
        Want(TitleShowElementType.STAR, show);
        setStarImgInfo(level, type);
    }

    public void setStarImgInfo(int level, int type)
    {
        (starLevel, starType) = (level, type);
        DrawStars();
    }

    void BindStars(RectNode row)
    {
        for (int i = 0; i < Stars; i++) starImgArr[i] = row.Find("star" + i)?.GetComponent<Image>();
        (curStarLv, curStarType) = (0, 0);
        DrawStars();
    }

    void DrawStars()
    {
        if (Shown(TitleShowElementType.STAR) is not { } row || starLevel < 1 || (starLevel, starType) == (curStarLv, curStarType)) return;
        if (DataManager.getInstance().getRoleTitleStarVo(starType) is not { maxStar: > 0 } look) return;
        (curStarLv, curStarType) = (starLevel, starType);
        // With maxStar 5 and maxColor 3, level 7 gives full 2, colour 2 and lastBright 1: stars 0
        // and 1 have colour 2, stars 2 to 4 still colour 1. Level 16 gives full 4, which is held
        // at colour 3 with all five bright.
        int full = look.maxColor >= 2 ? (starLevel - 1) / look.maxStar + 1 : 1;
        int color = Math.Min(full, Math.Max(look.maxColor, 1));
        int lastBright = full > color ? look.maxStar : (starLevel - 1) % look.maxStar;
        for (int i = 0; i < Stars; i++)
        {
            if (!starImgArr[i].Alive()) continue;
            // In the first colour there is none beneath, so level 3 shows three stars and hides
            // the rest.
            bool bright = i <= lastBright, shown = i < look.maxStar && (color > 1 || bright);
            starImgArr[i]!.Owner.Active = shown;
            if (shown) UIResManager.getInstance().changeImgSpriteSync(starImgArr[i], look.starImgPath.Replace("{0}", (bright ? color : color - 1).ToString()), false);
        }
        UIMiscUtils.LayoutTransform(row, 0, StarSpace, 0, 0);
    }

    void ForgetStars()
    {
        starLevel = starType = curStarLv = curStarType = 0;
        foreach (var star in starImgArr)
            if (star.Alive()) star.Owner.Active = false;
    }
}
