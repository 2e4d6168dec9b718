Console.WriteLine("Far Camp");
