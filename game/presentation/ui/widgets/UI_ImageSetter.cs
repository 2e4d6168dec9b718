/*
 * Changes the sprite or colour of the Image on its own object, chosen by an index into its lists.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.UI;

/// <summary>Gives the image on its object one of several pictures or colours.</summary>
public sealed class UI_ImageSetter : SceneComponent
{
    List<Sprite> _sprites = [];
    List<Color> _colors = [];

    [NonSerialized] Image? _image;

    /// <summary>
    /// The setters call this too, so they work before OnCreate. As long as no image is found, each
    /// call looks again.
    /// </summary>
    public void Init() => _image ??= Object.Get<Image>();

    public void Set(int index)
    {
        Init();
        // An index outside the list, such as -1, keeps the present picture.
        if (_image is not null && index >= 0 && index < _sprites.Count)
            _image.Sprite = _sprites[index];
    }

    public void Set(float index) => Set(Maths.ToInt(index));

    public void SetColor(int index)
    {
        if (index >= 0 && index < _colors.Count)
            SetColor(_colors[index]);
    }

    public void SetColor(Color color)
    {
        Init();
        if (_image is not null)
            _image.Color = color;
    }

    protected override void OnCreate() => Init();
}
