using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>Shows a share, from 0 to 1.</summary>
public abstract class Bar : SceneComponent
{
    public virtual void Init(float value) => Set(value);
    public abstract void Set(float value);
}

/// <summary>Shows it as the filled part of an image.</summary>
public class BarFill : Bar
{
    protected Image _fill = null!;
    protected bool _reverse;
    protected float _initValue;
    protected bool _initOnAwake;

    public override void Set(float value) => _fill.FillAmount = _reverse ? 1 - value : value;

    protected override void OnCreate()
    {
        if (_initOnAwake)
            Init(_initValue);
    }
}

public enum BarScaleValueType { X, Y, Z }

/// <summary>Shows it as the size of an image along one axis.</summary>
public sealed class BarScale : Bar
{
    Image _fill = null!;
    bool _reverse;
    BarScaleValueType _scaleValueType;
    float _initValue;
    bool _initOnAwake;

    public override void Set(float value)
    {
        var scale = _fill.Object.LocalScale;
        scale[(int)_scaleValueType] = _reverse ? 1 - value : value;
        _fill.Object.LocalScale = scale;
    }

    protected override void OnCreate()
    {
        if (_initOnAwake)
            Init(_initValue);
    }
}
