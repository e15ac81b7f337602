using Brasswick.SpecData.Velmo;

namespace Server.State;

/// <summary>Every version of the design data that the server has ever served: a call made by an older one is reckoned by it.</summary>
sealed class DesignSets
{
    readonly string folder;
    readonly Dictionary<uint, DesignSet> sets = [];

    public DesignSets(string folder)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        foreach (var file in Directory.EnumerateFiles(folder, "*.tables"))
            if (uint.TryParse(Path.GetFileNameWithoutExtension(file), out var version))
                sets[version] = new DesignSet(version, () => File.ReadAllBytes(file), () => File.ReadAllBytes(Path.ChangeExtension(file, ".texts")));
    }

    /// <summary>The version that is served now.</summary>
    public DesignSet Current { get; private set; } = null!;

    public DesignSet? Find(uint version)
    {
        lock (sets) return sets.GetValueOrDefault(version);
    }

    /// <summary>Serves a document from now on.</summary>
    /// <exception cref="DesignDataException">The document cannot be used.</exception>
    public void Serve(DesignDocument document)
    {
        var tables = DesignTables.Parse(document.Tables);
        var packed = (Tables: GZipUtil.CompressFromUtf8String(document.Tables), Texts: GZipUtil.CompressFromUtf8String(document.Texts));
        Keep("texts", packed.Texts);
        Keep("tables", packed.Tables);
        var set = new DesignSet(document.Version, () => packed.Tables, () => packed.Texts, tables);
        lock (sets) sets[document.Version] = set;
        Current = set;

        // What is there already needs no writing, which Windows refuses while another program reads the file.
        void Keep(string kind, byte[] content)
        {
            var path = PathOf(document.Version, kind);
            if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(content)) File.WriteAllBytes(path, content);
        }
    }

    string PathOf(uint version, string kind) => Path.Combine(folder, $"{version}.{kind}");
}
