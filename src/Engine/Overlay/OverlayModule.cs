namespace Engine;

sealed class OverlayModule : RuntimeModule
{
    public enum Way { Row, Column, Area, Scroll }
    public Color Tint = Color.White;
    public void Label(string text, float width, float height, OverlayStyle? style) { }
    public bool Button(string text, float width, float height) => false;
    public bool Toggle(bool value, string text, float width, float height) => value;
    public string TextField(string text, float width, float height) => text;
    public void Label(Rect place, string text, OverlayStyle? style) { }
    public bool Button(Rect place, string text) => false;
    public void Texture(Rect place, Texture? texture, Color color) { }
    public void Space(float pixels, bool flexible) { }
    public void Begin(Way way, float width, float height) { }
    public void End(Way way) { }
    public void BeginArea(Rect place) { }
    public Vector2 BeginScroll(Vector2 position, float width, float height) => position;
    public Vector2 Measure(string text, OverlayStyle? style, float width) => default;
    public void Line(Vector3 from, Vector3 to, Color color, float thickness) { }
}
