/*
 * Reads and writes the controller's parameters by name or hash. Every overload ends in Get or Set,
 * which ask the state machine for the parameter's index and use it in this animator's own array.
 * Numbers, switches and triggers share that array as doubles, with 0 for false and 1 for true or a
 * set trigger.
 */
using System.Collections.Concurrent;

namespace ENGINE.ANIMATION;

public sealed partial class Animator
{
    /// <summary>
    /// Serves only to make warnings readable: a hash that never came from a name through Hash is
    /// shown as its number.
    /// </summary>
    static readonly ConcurrentDictionary<int, string> _names = new();

    /// <summary>The number of a name, the same in every run and before any animator exists.</summary>
    public static int Hash(string name)
    {
        var hash = NameHash.Of(name);
        _names.TryAdd(hash, name);
        return hash;
    }

    public float GetFloat(string name) => (float)Get(Hash(name));
    public float GetFloat(int hash) => (float)Get(hash);
    public int GetInt(string name) => Maths.ToInt(Get(Hash(name)));
    public int GetInt(int hash) => Maths.ToInt(Get(hash));
    public bool GetBool(string name) => Get(Hash(name)) != 0;
    public bool GetBool(int hash) => Get(hash) != 0;

    public void SetFloat(string name, float value) => Set(Hash(name), value);
    public void SetFloat(int hash, float value) => Set(hash, value);
    public void SetInt(string name, int value) => Set(Hash(name), value);
    public void SetInt(int hash, int value) => Set(hash, value);
    public void SetBool(string name, bool value) => Set(Hash(name), value ? 1 : 0);
    public void SetBool(int hash, bool value) => Set(hash, value ? 1 : 0);

    /// <summary>Holds until a transition uses it.</summary>
    public void SetTrigger(string name) => Set(Hash(name), 1);
    public void SetTrigger(int hash) => Set(hash, 1);

    static string NameOf(int hash) => _names.TryGetValue(hash, out var name) ? $"\"{name}\"" : hash.ToString();

    /// <summary>
    /// Reading Machine builds the state machine and fills the parameters with their defaults at
    /// first use, so this works before the first step. Without a controller, or for an unknown
    /// parameter, the result is 0 without a warning.
    /// </summary>
    double Get(int hash) => Machine is { } machine && machine.Parameter(hash) is >= 0 and var parameter ? _parameters[parameter] : 0;

    void Set(int hash, double value)
    {
        if (Machine is not { } machine)
            return;
        // A double holds every int exactly, where a float would turn 16,777,217 into 16,777,216.
        if (machine.Parameter(hash) is >= 0 and var parameter)
            _parameters[parameter] = value;
        else if (machine.Missing.Add(hash))
            Log.Warning($"{_controller} has no parameter {NameOf(hash)}", this);
    }
}
