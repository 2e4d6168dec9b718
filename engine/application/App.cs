using System.Reflection;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace ENGINE;

/// <summary>What the program knows of itself and of the device it runs on.</summary>
public static partial class App
{
    static readonly Assembly _engine = typeof(App).Assembly;
    static string? _dataFolder;
    static string? _deviceId;

    public static string Product { get; } = _engine.GetCustomAttribute<AssemblyProductAttribute>()!.Product;
    public static string Company { get; } = _engine.GetCustomAttribute<AssemblyCompanyAttribute>()!.Company;
    public static string Version { get; } = _engine.GetName().Version!.ToString(3);

    public static string DeviceType => "Desktop";

    /// <summary>The language of the device by its English name; a test may set it.</summary>
    public static string SystemLanguage { get; set; } = LanguageNames.ByCode.GetValueOrDefault(SystemLocale.Split('_', '-', '.', '@')[0], "English");

    /// <summary>Where the game keeps what it remembers; a test gives its own.</summary>
    public static string DataFolder
    {
        get => _dataFolder ??= Environment.GetEnvironmentVariable("FARCAMP_DATA") is { Length: > 0 } given ? given : UsualFolder;
        set => (_dataFolder, _deviceId) = (value, null);
    }

    /// <summary>The data folder where none is named: for what all games of this user share.</summary>
    public static string UsualFolder =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), Product);

    /// <summary>The same on every start on this machine, and says nothing about the machine.</summary>
    public static string DeviceId => _deviceId ??= MachineId() is { } machine ? Hash($"{Product} {machine}") : KeptId();

    /// <summary>Raised once when the program is about to end; everything still stands.</summary>
    public static event Action? Quitting;
    public static event Action? FocusLost;
    public static event Action? FocusGained;

    /// <summary>The window was minimised, or shown again.</summary>
    public static event Action? Paused;
    public static event Action? Resumed;

    public static bool IsQuitting { get; private set; }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>Opens an absolute http or https address in the browser. Anything else is refused.</summary>
    public static bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warning($"Not a web address: \"{address}\"");
            return false;
        }
        try
        {
            using var _ = System.Diagnostics.Process.Start(new System.Diagnostics.ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Exception failure) when (failure is System.ComponentModel.Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Warning($"Nothing here opens \"{uri}\"");
            return false;
        }
    }

    public static void NoticeFocus(bool focused) => Raise(focused ? FocusGained : FocusLost);
    public static void NoticePause(bool paused) => Raise(paused ? Paused : Resumed);

    /// <summary>Tells everybody that the program ends, while their objects still live.</summary>
    public static void NoticeQuit()
    {
        Raise(Quitting);
        IsQuitting = true;
    }

    internal static void Reset() =>
        (IsQuitting, Quitting, FocusLost, FocusGained, Paused, Resumed) = (false, null, null, null, null, null);

    static void Raise(Action? notice)
    {
        if (notice is null)
            return;
        foreach (var listener in Delegate.EnumerateInvocationList(notice))
            Guard.Run(listener, listener.Target);
    }

    /// <summary>Like "de_DE.UTF-8" or "de-DE". The runtime doesn't know, since it has one culture for all.</summary>
    static unsafe string SystemLocale
    {
        get
        {
            if (!OperatingSystem.IsWindows())
                return Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all ? all : Environment.GetEnvironmentVariable("LANG") ?? "";
            var name = stackalloc char[85];
            return GetUserDefaultLocaleName(name, 85) > 0 ? new string(name) : "";
        }
    }

    [LibraryImport("kernel32.dll")]
    private static unsafe partial int GetUserDefaultLocaleName(char* name, int length);

    static string? MachineId()
    {
        try
        {
            if (OperatingSystem.IsWindows())
                return Microsoft.Win32.Registry.GetValue(@"HKEY_LOCAL_MACHINE\SOFTWARE\Microsoft\Cryptography", "MachineGuid", null) as string;
            return File.Exists("/etc/machine-id") ? File.ReadAllText("/etc/machine-id").Trim() is { Length: > 0 } id ? id : null : null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or System.Security.SecurityException)
        {
            return null;
        }
    }

    static string KeptId()
    {
        var file = Path.Combine(DataFolder, "device");
        try
        {
            if (File.Exists(file) && File.ReadAllText(file).Trim() is { Length: > 0 } kept)
                return kept;
            Directory.CreateDirectory(DataFolder);
            var made = Hash(Guid.NewGuid().ToString());
            File.WriteAllText(file, made);
            return made;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The device's name can't be kept: {failure.Message}");
            return Hash(Environment.MachineName);
        }
    }

    static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..32];
}
