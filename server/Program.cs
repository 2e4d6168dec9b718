/*
 * Starts the game server or moves its database, as the words among the arguments tell. Failures
 * that a host can cause or mend end as one line on the error stream and exit code 1; others pass
 * through. Run prepares the signals, starts the server and then just waits, until a signal or a
 * lack of use lets it return, which disposes the server.
 */
using System.Data.Common;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using SERVER;

try
{
    var options = new Options(args);
    var database = options.Text("database") ?? "server.db";
    switch (options.Words)
    {
        case []:
            await Run(options, database);
            return 0;
        case ["move", var place]:
            Console.WriteLine("All is being moved. The server must rest until this is done.");
            var count = await Moving.Move(database, place, static (rows, all) => Console.WriteLine($"{rows:N0} of {all:N0} rows have moved."));
            Console.WriteLine($"All {count:N0} rows have moved. From now on the server runs with the new place behind --database.");
            return 0;
        default:
            throw new ArgumentException($"A server can't \"{string.Join(' ', options.Words)}\": say move and where to, or nothing but options.");
    }
}
catch (Exception failure) when (failure is ArgumentException or IOException or UnauthorizedAccessException or DbException or CryptographicException)
{
    Console.Error.WriteLine(failure is DbException ? $"The database can't be used: {failure.Message}" : failure.Message);
    return 1;
}

static async Task Run(Options options, string database)
{
    // A game that starts one reads nothing of it, and others may use it when that game and its terminal are gone.
    var idle = options.Number("idle") is { } seconds ? TimeSpan.FromSeconds(seconds) : (TimeSpan?)null;
    var call = options.Text("until");
    if (GameServer.IsCalledOff(call))
        return;
    // The signals are taken before the server starts: one that comes meanwhile completes this
    // task, and the wait below is over at once. Being declared earlier, they are also released
    // after the server is disposed.
    var end = new TaskCompletionSource();
    using var terminated = On(PosixSignal.SIGTERM, isEnd: true);
    using var interrupted = On(PosixSignal.SIGINT, isEnd: idle is null);
    using var closed = On(PosixSignal.SIGHUP, isEnd: idle is null);
    if (idle is not null)
        Console.SetOut(TextWriter.Null);

    await using var server = await GameServer.Start(new(database, options.Number("port", ServerSettings.HighestPort) ?? ServerSettings.UsualPort)
    {
        Certificates = options.Text("certificate") is { } file ? Certificates.Read(file) : null,
    });
    Console.WriteLine($"The game server listens at {server.Port} and {server.Port + 1}.");
    if (options.Text("admin") is { } account)
        Console.WriteLine(await server.Appoint(account) ? $"{account} is an administrator." : $"There is no account {account} yet. Register it, then start the server like this again.");
    // Without --idle a signal alone ends the wait.
    await (idle is { } time ? Task.WhenAny(end.Task, server.IsNeededNoMore(time, call)) : end.Task);

    PosixSignalRegistration On(PosixSignal signal, bool isEnd) => PosixSignalRegistration.Create(signal, context =>
    {
        // Keeps the process from being ended on the spot, so that Run returns and disposes the
        // server. Where isEnd is false the signal is thereby ignored.
        context.Cancel = true;
        // A second signal finds the task completed, where SetResult would throw.
        if (isEnd)
            end.TrySetResult();
    });
}
