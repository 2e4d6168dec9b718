using System.Globalization;
using BENCH;
using BENCH.PHYSICS;
using BENCH.SAVES;

// Words on the command line choose the measurements whose names hold them.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Func<Measurement>[] all =
[
    () => new PhysicsStep(),
    () => new RayQueries(),
    () => new SphereQueries(),
    () => new BoxQueries(),
    () => new SaveWriting(),
    () => new SaveReading(),
];

Console.WriteLine($"{"",-44}{"ours µs",10}{"bare µs",10}{"ratio",8}{"aim",6}{"garbage",10}");
foreach (var make in all)
{
    var measurement = make();
    if (args.Length > 0 && !args.Any(word => measurement.Name.Contains(word, StringComparison.OrdinalIgnoreCase)))
        continue;
    var figures = measurement.Run();
    Console.WriteLine($"{measurement.Name,-44}{figures.Ours,10:F2}{figures.Bare,10:F2}{figures.Ratio,8:F2}{measurement.Aim,6:F1}{figures.Garbage,10}");
}
