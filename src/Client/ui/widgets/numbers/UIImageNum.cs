namespace Client;

/// <summary>A number made of pictures. Its own image is the first character, copies of it are the others.</summary>
[LuaVisible]
public sealed class UIImageNum : Component
{
    public enum AppendPos { AppendPos_Left, AppendPos_Right }

    readonly List<SceneObject> showList = [];
    Vector2 drawSize;
    Vector3 origeonPos;
    int curnum = -1;
    bool numbered;
    int align;
    Image? imgAppend;
    AppendPos imgAppendPos;
    string path = "", numimgprefix = "";

    /// <summary>Between the characters.</summary>
    public int gap
    {
        get;
        set
        {
            field = value;
            refreshPos();
        }
    }

    /// <summary>Of the characters and of the steps between them; it shows with the next number.</summary>
    public Vector2 d_imageScale { get; set; } = Vector2.One;

    float Step => d_imageScale.X * (drawSize.X + gap);

    /// <summary>Where the pictures lie and how their names begin. To be called before the first number.</summary>
    public void setImageNums(string path, string numimgprefix)
    {
        (this.path, this.numimgprefix) = (path, numimgprefix);
        if (showList.Count > 0) return;
        showList.Add(Owner);
        drawSize = ((RectNode)Transform).Size;
        origeonPos = Transform.LocalPosition;
    }

    public void setCurNum(int value)
    {
        if (curnum == value) return;
        (curnum, numbered) = (value, true);
        refreshPos();
    }

    /// <summary>The number begins (0), has its middle (1) or ends (2) where the image stands.</summary>
    public void setImageHorzAlign(int align) => this.align = align;

    /// <summary>How far so many characters move to the left for the alignment.</summary>
    public float d_posX(int imageNum) => Step * imageNum * align switch { 1 => 0.5f, 2 => 1, _ => 0 };

    /// <summary>A further picture before or behind the number.</summary>
    public void appendImage(string path, string image, int appendpos)
    {
        if (!imgAppend.Alive()) imgAppend = NewCharacter().GetComponent<Image>()!;
        imgAppendPos = (AppendPos)appendpos;
        Paint(imgAppend, $"{path}/{image}");
        refreshPos();
    }

    public void refreshPos()
    {
        if (showList.Count == 0 || !numbered) return;
        var text = curnum.ToString();
        for (var i = showList.Count - 1; i >= text.Length; i--)
        {
            Objects.Destroy(showList[i]);
            showList.RemoveAt(i);
        }
        var place = origeonPos - new Vector3(d_posX(text.Length), 0, 0);
        if (imgAppendPos == AppendPos.AppendPos_Left) PlaceAppended(ref place);
        for (var i = 0; i < text.Length; i++)
        {
            if (i == showList.Count) showList.Add(NewCharacter());
            showList[i].Transform.LocalPosition = place;
            place.X += Step;
            Paint(showList[i].GetComponent<Image>()!, $"{path}/{numimgprefix}{text[i] - '0'}.png");
        }
        if (imgAppendPos == AppendPos.AppendPos_Right) PlaceAppended(ref place);
    }

    void PlaceAppended(ref Vector3 place)
    {
        if (!imgAppend.Alive()) return;
        imgAppend.Transform.LocalPosition = place;
        place.X += Step;
    }

    void Paint(Image image, string picture)
    {
        image.Sprite = null;
        UIResManager.getInstance().changeImgSprite(image, picture, true, _ =>
        {
            if (image.Alive()) image.Node.SizeDelta *= d_imageScale;
        });
    }

    SceneObject NewCharacter()
    {
        var made = Objects.Clone(Owner, Transform.Parent);
        Objects.Destroy(made.GetComponent<UIImageNum>());
        made.GetComponent<Image>()!.Node.SizeDelta = drawSize * d_imageScale;
        return made;
    }
}
