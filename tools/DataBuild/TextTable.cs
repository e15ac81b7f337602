/*
 * Reads texts.csv into one SpecLocalize per line, in file order. A missing file, a wrong header or
 * a malformed line ends the reading at once, while lines with a wrong number of cells are gathered
 * and thrown together. Doubled keys and blank cells pass through, as TextRules reports those.
 */
using System.Text;
using Microsoft.VisualBasic.FileIO;

namespace DataBuild;

/// <summary>The table of texts as the translators write it: a key and nine languages in each line.</summary>
public static class TextTable
{
    /// <summary>
    /// The order is binding: Load fills the fields by position, so a column added or moved here
    /// must change there too.
    /// </summary>
    static readonly string[] columns = ["key", "en", "kr", "cn_t", "jp", "de", "ru", "es", "pt", "fr"];

    /// <exception cref="DesignDataException">The file is missing or a line of it has not the right cells.</exception>
    public static IReadOnlyList<SpecLocalize> Load(string folder)
    {
        var file = Path.Combine(folder, "texts", "texts.csv");
        if (!File.Exists(file)) throw new DesignDataException([$"{file} is missing"]);
        using var reader = new TextFieldParser(file, Encoding.UTF8) { TextFieldType = FieldType.Delimited, Delimiters = [","], TrimWhiteSpace = false };
        try
        {
            // An empty file gives null instead of a header and fails with the same message.
            if (reader.ReadFields() is not { } header || !header.SequenceEqual(columns))
                throw new DesignDataException([$"texts: the columns are {string.Join(',', columns)}"]);
            var texts = new List<SpecLocalize>();
            var faults = new List<string>();
            while (reader.ReadFields() is { } cells)
            {
                if (cells.Length != columns.Length) faults.Add($"texts {cells[0]}: has {cells.Length} cells instead of {columns.Length}");
                else texts.Add(new SpecLocalize
                {
                    key = cells[0],
                    en = cells[1],
                    kr = cells[2],
                    cn_t = cells[3],
                    jp = cells[4],
                    de = cells[5],
                    ru = cells[6],
                    es = cells[7],
                    pt = cells[8],
                    fr = cells[9],
                });
            }
            // One faulty line is enough to refuse the whole table.
            return faults.Count > 0 ? throw new DesignDataException(faults) : texts;
        }
        catch (MalformedLineException error)
        {
            throw new DesignDataException([$"texts: {error.Message}"]);
        }
    }
}
