using SERIALIZATION;

namespace GAME.CORE.STATE;

/// <summary>A named number of the save: a currency, a limit, a count.</summary>
[Serializable]
public sealed class SavedValue : IAfterLoad
{
    /// <summary>Raised at every assignment, with the old and the new number.</summary>
    [field: NonSerialized] public event Action<SavedValue, float, float>? OnValueChange;

    public readonly string ID;
    [NonSerialized] SavedValueSO? _savedValueSO;
    float _value;

    public SavedValue(string ID)
    {
        this.ID = ID;
        _value = SavedValueSO?.InitValue ?? 0;
        Register();
    }

    public SavedValue(SavedValue other) => (ID, _value) = (other.ID, other._value);

    public SavedValueSO? SavedValueSO => _savedValueSO ??= SavedValueSO.Get(ID);

    /// <summary>What is no number is refused: it could be neither paid nor earned ever again.</summary>
    public float Value
    {
        get => _value;
        set
        {
            if (!float.IsFinite(value))
            {
                GameLog.LogError($"{ID} can't become {value}, it stays {_value}");
                return;
            }
            var old = _value;
            _value = value;
            PlayerData.IsWorthSaving |= value != old;
            OnValueChange?.Invoke(this, old, value);
        }
    }

    /// <summary>The save's number for an asset, made at the first question for it.</summary>
    public static SavedValue Get(SavedValueSO savedValueSO) => Get(savedValueSO.ID) ?? new SavedValue(savedValueSO.ID);

    public static SavedValue? Get(string ID) => GameServices.Get<SavedValue>(ID);

    public void Register() => GameServices.Register(this, ID);

    /// <summary>The same number, not yet part of any save.</summary>
    public SavedValue Copy() => new(this);

    void IAfterLoad.OnAfterLoad() => _value = float.IsFinite(_value) ? _value : 0;
}
