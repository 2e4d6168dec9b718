namespace ENGINE.CANVAS;

static class Typeface
{
    public static float WidthOf(char sign, bool isBold) => 0.5f;
}
