using System.Globalization;
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.META.UI.CRAFT_WINDOW;

/// <summary>Lights that come on one after the other.</summary>
public sealed class META_UI_PANEL_CraftLightProgress : SceneComponent
{
    [Row("value", "image")]
    public sealed class ProgressLightStruct
    {
        public Image image = null!;

        /// <summary>From so many per cent on.</summary>
        public float value;
    }

    Sprite? _onLight;
    Sprite? _offLight;
    List<ProgressLightStruct> _lights = [];

    public void Invoke(float value)
    {
        foreach (var light in _lights)
            light.image.Sprite = MathF.Abs(value) * 100 >= light.value ? _onLight : _offLight;
    }
}

/// <summary>Two digits, each a picture.</summary>
public sealed class META_UI_PANEL_CraftNumberShow : SceneComponent
{
    [Row("symbol", "sprite")]
    public sealed class NumberToSpriteStruct
    {
        public string symbol = "";
        public Sprite? sprite;
    }

    Image _icon_number_1 = null!;
    Image _icon_number_2 = null!;
    List<NumberToSpriteStruct> _mapList = [];

    public void Init() => Invoke("");
    public void Invoke(int value) => Invoke(value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Of a longer text only the beginning.</summary>
    public void Invoke(string text)
    {
        text = text.Replace("-", "").PadLeft(2, '0');
        _icon_number_1.Sprite = Find(text[0]);
        _icon_number_2.Sprite = Find(text[1]);
    }

    Sprite? Find(char symbol)
    {
        if (_mapList.Find(entry => entry.symbol == $"{symbol}") is { } found)
            return found.sprite;
        GameLog.LogError($"Symbol {symbol} - is NOT found!");
        return null;
    }
}

/// <summary>A time in such digits.</summary>
public sealed class META_UI_PANEL_CraftTimerToSymbols : SceneComponent
{
    META_UI_PANEL_CraftNumberShow? _DAYS;
    META_UI_PANEL_CraftNumberShow? _HOURS;
    META_UI_PANEL_CraftNumberShow? _MINUTES;
    META_UI_PANEL_CraftNumberShow? _SECONDS;

    public void Init() { }

    /// <summary>A second that has only just begun to pass still counts.</summary>
    public void Invoke(TimeSpan time)
    {
        time = TimeSpan.FromSeconds(Math.Ceiling(time.Duration().TotalSeconds - 0.001));
        _DAYS?.Invoke(time.Days);
        _HOURS?.Invoke(time.Hours);
        _MINUTES?.Invoke(time.Minutes);
        _SECONDS?.Invoke(time.Seconds);
    }
}
