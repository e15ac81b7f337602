using System.Buffers.Binary;
using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Engine;

/// <summary>The game's own small operations: texts of colours and numbers, random picks, dates, memory.</summary>
public static class Utils
{
    // ---- colours and numbers ----------------------------------------------------------------------------------------

    /// <summary>The colour of six or eight hexadecimal digits; white when the text is none.</summary>
    public static Colour GetColor(string hex) => Colour.TryParse("#" + hex, out var colour) ? colour : Colour.White;

    /// <summary>"#RRGGBB"; the opacity is left out.</summary>
    public static string ToRGBHex(Colour c) => $"#{c.R:X2}{c.G:X2}{c.B:X2}";

    public static byte ToByte(float f) => (byte)(Math.Clamp(f, 0, 1) * 255);

    /// <summary>Shortens a number with a letter for each step of a thousand: 1500 is "1.50A".</summary>
    public static string GetAlphabetText(double num)
    {
        if (num < 0 || !double.IsFinite(num)) return "";
        if (num < 1000) return num.ToString("0", CultureInfo.InvariantCulture);
        var step = 1;
        while (num >= Math.Pow(1000, step + 1)) step++;
        var suffix = "";
        for (var letter = step - 1; letter >= 0; letter = letter / 26 - 1) suffix = (char)('A' + letter % 26) + suffix;
        return (num / Math.Pow(1000, step)).ToString("N2", CultureInfo.InvariantCulture) + suffix;
    }

    /// <summary>"1,234,567"; what rounds to nothing gives no text, but 0 itself gives "0".</summary>
    public static string GetThousandCommaText(double data) => data == 0 ? "0" : data.ToString("#,###", CultureInfo.InvariantCulture);

    // ---- places -----------------------------------------------------------------------------------------------------

    /// <summary>Turned to the left by an angle in radians.</summary>
    public static Vector2 Rotate2D(Vector2 v, float delta)
    {
        var (sin, cos) = MathF.SinCos(delta);
        return new(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
    }

    /// <summary>A random place on a ring that stands upright.</summary>
    public static Vector3 RandomRoundPosXY(float inRadius, float outRadius) => new(OnRing(inRadius, outRadius), 0);

    /// <summary>A random place on a ring that lies flat.</summary>
    public static Vector3 RandomRoundPosXZ(float inRadius, float outRadius) =>
        OnRing(inRadius, outRadius) is var at ? new(at.X, 0, at.Y) : default;

    static Vector2 OnRing(float inRadius, float outRadius)
    {
        var (sin, cos) = MathF.SinCos(Dice.Float(0, MathF.Tau));
        return new Vector2(cos, sin) * Dice.Float(inRadius, outRadius);
    }

    // ---- random picks -----------------------------------------------------------------------------------------------

    /// <summary>From <paramref name="min"/> to just below <paramref name="max"/>; one seed always gives one number.</summary>
    public static int RandomNumberSeed(int min, int max, int seed) => new Random(seed).Next(min, max);

    public static T? RandomPick<T>(IReadOnlyList<T> list) => list.Count == 0 ? default : list[Dice.Int(0, list.Count)];

    /// <summary>Picks by weight.</summary>
    /// <param name="probs">The weight of each element.</param>
    /// <param name="totalProb">What the draw runs to; above the sum of the weights it may pick nothing.</param>
    public static T? RandomPick<T>(IReadOnlyList<T> list, IReadOnlyList<int> probs, int totalProb = -1)
    {
        if (list.Count != probs.Count) return list[0];
        var left = Dice.Int(0, totalProb == -1 ? probs.Sum() : totalProb);
        for (var i = 0; i < list.Count; i++)
            if ((left -= probs[i]) < 0) return list[i];
        return default;
    }

    /// <summary>The same list and seed always give the same element.</summary>
    public static T RandomPickSeed<T>(IReadOnlyList<T> list, int seed) => list[new Random(seed).Next(0, list.Count)];

    /// <summary>A seed that is the same for these texts on every machine.</summary>
    public static int GenerateStableSeed(string key, string uid, string number) =>
        BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(key + uid + number)));

    // ---- dates ------------------------------------------------------------------------------------------------------

    /// <summary>In UTC, as which a text without a zone counts too; the earliest date when the text is none.</summary>
    public static DateTime ConvertStringToDateTime(string dateString)
    {
        ArgumentNullException.ThrowIfNull(dateString);
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        return DateTime.TryParse(dateString, CultureInfo.InvariantCulture, utc, out var date) ? date : DateTime.MinValue;
    }

    // ---- engine -----------------------------------------------------------------------------------------------------

    public static List<MeshRenderer> GetMeshRenderers(SceneObject go) => go.GetAllBelow<MeshRenderer>();

    /// <summary>Brings a row of cells to a length: superfluous ones go back to the pool "UI", missing ones come from it.</summary>
    /// <param name="uiType">Its name is that of the cell's template.</param>
    public static void SetCellListSize<T>(List<T> listCell, int amount, Transform cellRoot, Enum uiType, bool isForceRebuildLayout = false)
        where T : Component
    {
        if (listCell.Count == amount) return;
        var pool = SpawnPool.Named("UI");
        while (listCell.Count > amount)
        {
            pool.Return(listCell[^1].Object);
            listCell.RemoveAt(listCell.Count - 1);
        }
        while (listCell.Count < amount)
        {
            var cell = pool.Spawn($"{uiType}", cellRoot.Object) ?? throw new ArgumentException($"There is no cell {uiType}.");
            (cell.Transform.LocalPosition, cell.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
            listCell.Add(cell.Get<T>() ?? throw new ArgumentException($"The cell {uiType} has no {typeof(T).Name}."));
        }
        if (isForceRebuildLayout) (cellRoot as UIRect).ForceLayoutRebuildChild();
    }

    /// <summary>Lets go of everything unused. It may cost a frame, so it is done behind a cover.</summary>
    public static async Task CleanUpMemory()
    {
        Assets.ForgetUnused();
        await Wait.NextFrame();
        GC.Collect();
    }

    /// <summary>Takes the youngest garbage away in five small steps, one a frame.</summary>
    public static async Task GCIncremental()
    {
        for (var step = 0; step < 5; step++)
        {
            await Wait.NextFrame();
            GC.Collect(0, GCCollectionMode.Forced, blocking: false);
        }
    }
}
