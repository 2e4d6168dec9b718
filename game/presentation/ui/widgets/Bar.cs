using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>Shows a share, from 0 to 1.</summary>
public abstract class Bar : SceneComponent
{
    public virtual void Init(float value) => Set(value);
    public abstract void Set(float value);
}

/// <summary>Base of bars that are an image.</summary>
public abstract class ImageBar : Bar
{
    protected Image _fill = null!;

    /// <summary>Shows what is missing.</summary>
    bool _reverse;
    float _initValue;
    bool _initOnAwake;

    protected float Shown(float value) => _reverse ? 1 - value : value;

    protected override void OnCreate()
    {
        if (_initOnAwake)
            Init(_initValue);
    }
}

/// <summary>Shows the share as the filled part of the image.</summary>
public class BarFill : ImageBar
{
    public override void Set(float value) => _fill.FillAmount = Shown(value);
}

public enum BarScaleValueType { X, Y, Z }

/// <summary>Shows the share as the size of the image along one axis.</summary>
public sealed class BarScale : ImageBar
{
    BarScaleValueType _scaleValueType;

    public override void Set(float value)
    {
        var scale = _fill.Object.LocalScale;
        scale[(int)_scaleValueType] = Shown(value);
        _fill.Object.LocalScale = scale;
    }
}
