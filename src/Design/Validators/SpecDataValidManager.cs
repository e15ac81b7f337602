using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;
using Engine;

/// <summary>Holds a design document to check its links; the game itself plays with <see cref="SpecDataManager"/>.</summary>
[GeneratorSpecDataManager(EnumSpecDataManagerType.JSON_ENGINE | EnumSpecDataManagerType.VALIDATOR)]
public sealed class SpecDataValidManager : ISpecDataManagerValidator
{
    public DesignTables Tables { get; private set; } = DesignTables.Empty;
    public bool IsLoaded { get; private set; }

    public bool Load(string json)
    {
        if (DesignTables.TryParse(json) is not { } tables) return false;
        Tables = tables;
        return IsLoaded = true;
    }

    public bool LoadFromResource() => Load(SpecDataResourceLoader.GetSpecGame() ?? "");

    // Tables that link to no other have no validator. All rows are checked, whatever the first ones gave.
    public bool Validate() =>
        Check(new DefaultValidatorItemBundle())
        & Check(new DefaultValidatorServerShop())
        & Check(new DefaultValidatorServerShopConsume())
        & Check(new DefaultValidatorServerShopReward())
        & Check(new DefaultValidatorLevelBox())
        & Check(new DefaultValidatorEventMilestoneReward())
        & Check(new DefaultValidatorEventRaceReward())
        & Check(new DefaultValidatorAttendanceReward());

    bool Check<T>(IValidator<T> validator) where T : ISheetData
    {
        var id = typeof(T).GetFields().First(field => field.IsDefined(typeof(GeneratorIdAttribute), false));
        var sound = true;
        foreach (var row in Tables.All.First(table => table.Key == typeof(T).Name).Value.Cast<T>())
        {
            if (validator.Validate(row, this)) continue;
            Log.Error($"{validator.GetType().Name} (식별자 : {id.GetValue(row)}) 타입 검증 실패");
            sound = false;
        }
        return sound;
    }
}
