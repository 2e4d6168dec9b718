namespace TESTS.JOURNEYS;

/// <summary>A test that opens a real window, where there is a display for one.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            Skip = "there is no display";
    }
}
