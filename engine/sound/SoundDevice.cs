using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace ENGINE.SOUND;

/// <summary>The machine's sound device, which draws its frames from the mixer. Where there is none, the game is silent.</summary>
static unsafe partial class SoundDevice
{
    static AudioStream _stream;

    public static bool IsOpen { get; private set; }

    public static void Open()
    {
        if (OperatingSystem.IsLinux())
            QuietenAlsa();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("There is no sound device: the game is silent");
            return;
        }
        _stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        RuntimeHelpers.RunClassConstructor(typeof(Mixer).TypeHandle);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
        IsOpen = true;
    }

    public static void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint frames) => Mixer.Render(new Span<float>(samples, (int)frames * 2));

    /// <summary>On a machine without sound, ALSA would fill the console with its search.</summary>
    static void QuietenAlsa()
    {
        try
        {
            _ = SetAlsaErrorHandler(&Ignore);
        }
        catch (Exception failure) when (failure is DllNotFoundException or EntryPointNotFoundException)
        {
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetAlsaErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);
}
