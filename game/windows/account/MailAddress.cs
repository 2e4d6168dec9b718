using System.Text.RegularExpressions;

namespace GAME.WINDOWS;

/// <summary>What an account can be called.</summary>
static partial class MailAddress
{
    public static bool HasFormat(string? text) => text is not null && Format().IsMatch(text);

    /// <summary>It looks like one, and is one.</summary>
    public static bool IsValid(string? text) => HasFormat(text) && System.Net.Mail.MailAddress.TryCreate(text, out _);

    [GeneratedRegex(@"^([a-zA-Z0-9_\-\.]+)@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.)|(([a-zA-Z0-9\-]+\.)+))([a-zA-Z]{2,4}|[0-9]{1,3})(\]?)$")]
    private static partial Regex Format();
}
