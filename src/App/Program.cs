return Engine.Host.Run(new() { Title = "Tidy Heap", Size = (540, 960) }, () => { });
