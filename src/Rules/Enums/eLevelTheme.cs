/// <summary>Theme of a stage pack.</summary>
public enum eLevelTheme
{
    Default = 1,
    Misc = 2,
    Preset = 3,
    Animal = 4,
    Special = 5,
    Fruits = 102,
    Vegetables = 103,
    Drinks = 104,
    Toys = 105,
    Gold = 111,
    Foods_FastFood = 119,
    Foods_Dessert = 120,
    WholeFood = 1001,
    SweetHome = 1002,
    ToyCastle = 1003,
    SportsActivity = 1004,
    FashionNBeauty = 1005,
    Electronics = 1006,
    AnimalFreinds = 1007,
}
