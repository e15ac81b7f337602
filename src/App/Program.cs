Console.WriteLine("Tidy Heap");
