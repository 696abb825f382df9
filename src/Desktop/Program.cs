Console.WriteLine("Velmorra");
