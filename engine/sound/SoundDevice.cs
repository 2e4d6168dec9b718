using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace ENGINE.SOUND;

/// <summary>The machine's sound device, which draws its frames from the mixer. Where there is none, the game is silent.</summary>
static unsafe class SoundDevice
{
    static AudioStream _stream;

    public static bool IsOpen { get; private set; }

    public static void Open()
    {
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
}
