using System.Globalization;

public static partial class Migration
{
    /// <summary>The content of the file, in the order of its fields.</summary>
    public sealed record MigrationData(
        int Stage, int Coin, int PreBooster1, int PreBooster2,
        int InGameBooster1, int InGameBooster2, int InGameBooster3, int InGameBooster4, string NickName)
    {
        /// <summary>Reads everything, or nothing when a field is missing or no number.</summary>
        public static MigrationData? Parse(string dataString)
        {
            var numbers = new int[8];
            var fields = dataString.Split('|', numbers.Length + 1); // the name may have the sign, too
            if (fields.Length != numbers.Length + 1) return null;
            for (var i = 0; i < numbers.Length; i++)
                if (!int.TryParse(fields[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[i])) return null;
            return numbers is [var stage, var coin, var pre1, var pre2, var in1, var in2, var in3, var in4]
                ? new(stage, coin, pre1, pre2, in1, in2, in3, in4, fields[^1]) : null;
        }

        /// <summary>As it stands in the file.</summary>
        public override string ToString() => FormattableString.Invariant(
            $"{Stage}|{Coin}|{PreBooster1}|{PreBooster2}|{InGameBooster1}|{InGameBooster2}|{InGameBooster3}|{InGameBooster4}|{NickName}");
    }
}
