/*
 * Holds each translation against its English text, and the texts against the design tables,
 * yielding one message for each breach. Check is a lazy iterator: nothing is tested until its
 * caller enumerates it, as ShippedData.Check does by spreading it into a list. It goes through the
 * cells first, then doubled keys, then promised numbers, and last the keys that NamedBy gathers
 * from the tables.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace DataBuild.Rules;

/// <summary>What the texts must keep in every language.</summary>
public static partial class TextRules
{
    /// <summary>Texts that say the number of an option.</summary>
    static readonly (string Key, eOption Option)[] promises =
    [
        ("Ingame_Fail_TimeOut_Desc", eOption.LEVEL_FAIL_ADD_TIME), ("Ingame_Fail_ContinueAdTime", eOption.AD_CONTINUE_BONUS_TIME),
        ("Ingame_Fail_ContinueAdSlot", eOption.AD_CONTINUE_BONUS_SLOT), ("Heart_Ad", eOption.AD_HEART_BONUS_HEART),
    ];

    public static IEnumerable<string> Check(IReadOnlyList<SpecLocalize> texts, DesignTables tables)
    {
        foreach (var text in texts)
        {
            var marks = Marks(text.en);
            foreach (var language in Enum.GetValues<LanguageManager.eLanguage>().Where(language => language != LanguageManager.eLanguage.none))
            {
                var cell = text.In(language);
                // The chain yields at most one message per cell: a blank one is not also blamed
                // for lacking marks.
                if (string.IsNullOrWhiteSpace(cell)) yield return $"texts {text.key}: has no text in {language}";
                else if (Marks(cell) != marks) yield return $"texts {text.key}: {language} has other placeholders or colour marks than en";
                else if (!IsFormat(cell)) yield return $"texts {text.key}: a brace in {language} stands alone";
            }
        }
        foreach (var text in texts.GroupBy(text => text.key).Where(group => group.Count() > 1)) yield return $"texts {text.Key}: stands twice";

        foreach (var (key, option) in promises)
            foreach (var text in texts.Where(text => text.key == key))
                foreach (var language in Enum.GetValues<LanguageManager.eLanguage>().Where(language => language != LanguageManager.eLanguage.none))
                    if (!Number().Matches(text.In(language)).Any(number => number.Value == $"{tables.Whole(option)}"))
                        yield return $"texts {key}: {language} promises another number than {option}, which is {tables.Whole(option)}";

        var keys = texts.Select(text => text.key).ToHashSet();
        foreach (var key in NamedBy(tables).Where(key => !keys.Contains(key))) yield return $"texts: {key} is missing";
    }

    /// <summary>
    /// Some keys stand in the tables as they are, others are put together from a prefix and an id
    /// or theme, so renaming a prefix here calls for new keys in the texts.
    /// </summary>
    static IEnumerable<string> NamedBy(DesignTables tables) =>
    [
        .. tables.ServerItem.All.SelectMany(item => new[] { item.name_key, item.desc_key }),
        .. tables.TShopInfo.All.Where(card => card.IsInViewPlace(eShopViewPlace.SHOP) || card.purchase_type == eShopPurchaseType.IAP)
            .Select(card => "ShopProductTitle_" + card.shop_id),
        .. tables.TStageTheme.All.Select(pack => "PropTheme_" + pack.theme),
    ];

    // Languages order their words differently, so only which marks there are counts.
    static string Marks(string text) => string.Join(' ', Mark().Matches(text).Select(mark => mark.Value).Order(StringComparer.Ordinal));

    /// <summary>
    /// A placeholder is taken whole, format included, so {0:N0} and {0} differ. Marks sorts what is
    /// found: "{1} &lt;&lt;{0}&gt;&gt;" becomes "&lt;&lt; &gt;&gt; {0} {1}", and a mark used twice
    /// must come twice everywhere.
    /// </summary>
    [GeneratedRegex(@"\{\d+[^}]*\}|<<|>>")]
    private static partial Regex Mark();

    /// <summary>
    /// Takes whole runs of digits: a text with 15 does not keep a promise of 5.
    /// </summary>
    [GeneratedRegex("[0-9]+")]
    private static partial Regex Number();

    static bool IsFormat(string text)
    {
        try
        {
            // Only the exception matters here, the parsed format is dropped. A doubled brace
            // passes, a single open one throws.
            CompositeFormat.Parse(text);
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
