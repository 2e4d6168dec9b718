using SERVER;

await using var server = await GameServer.Start(new("server.db"));
Console.WriteLine($"The game server listens at {server.Port} and {server.Port + 1}.");
await Task.Delay(-1);
