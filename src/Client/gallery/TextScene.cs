/*
 * Fills the canvas once with fixed samples of tags, wrapping, best fit, the nine alignments and
 * rising font sizes, all placed by hand from the upper left corner.
 */
namespace Client;

/// <summary>Sizes, styles, tags, line breaks and alignments, Latin and Chinese.</summary>
public sealed class TextScene : UiScene
{
    const string Paragraph = "Words break at blanks, 汉字可以在任意两个字之间换行, and a word that is wider than the line breaks inside itself.";

    protected override void Build()
    {
        AddText(Canvas, "Text 文字", 30, 20, 500, 60, 40);
        AddText(Canvas, "<b>bold 粗体</b>  <i>italic 斜体</i>  <color=#FFB040>colour 颜色</color>  <size=30>great</size> <size=14>small</size>", 30, 85, 800, 50, 22);
        AddPanel(Canvas, 30, 140, 340, 200, Panel);
        AddText(Canvas, Paragraph, 40, 150, 320, 180, 22);
        AddPanel(Canvas, 390, 140, 340, 200, Panel);
        AddText(Canvas, "An icon <quad size=24 width=1.5 /> keeps its place in the line, and an <unknown> tag shows as it was typed.", 400, 150, 320, 180, 22);
        AddPanel(Canvas, 750, 140, 350, 200, Panel);
        // The paragraph twice over, at size 30, is too much for this box, which gives BestFit
        // something to shrink.
        var fit = AddText(Canvas, Paragraph + Paragraph, 760, 150, 330, 180, 30);
        fit.BestFit = true;

        // The order must follow the values of Align, since the index is cast to it. Index 5,
        // "right", lands at x 390, y 445.
        string[] names = ["top left", "top", "top right", "left", "center", "right", "bottom left", "bottom", "bottom right"];
        for (int i = 0; i < 9; i++)
        {
            float x = 30 + i % 3 * 180, y = 360 + i / 3 * 85;
            AddPanel(Canvas, x, y, 170, 75, Panel);
            AddText(Canvas, names[i], x, y, 170, 75, 18, (Align)i);
        }
        // y grows before i does, so each step uses the size just drawn: 360, 374, 393, 417 and so
        // on to 519, for sizes 12 to 36.
        for (int i = 0, y = 360; i < 7; y += 14 + i * 5, i++) AddText(Canvas, $"{12 + i * 4} 像素 pixels", 600, y, 500, 60, 12 + i * 4);
    }
}
