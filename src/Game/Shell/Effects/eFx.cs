/// <summary>Effects in the world, named like their templates.</summary>
public enum eFx
{
    NONE = -1,
    FX_FeverItem = 1, FX_FeverMode, FX_LevelUp, FX_Magnet, FX_ShrinkRay, FX_ShrinkRay_Item, FX_StopWatch_Item, FX_BombFailed, FX_Magnifier_Item,
    FX_GoldCardStar, FX_TNT, FX_Booster_ExtraTime, FX_Booster_LevelUp, FX_Booster_LevelUp_Hole, FX_SpeedUp, FX_SpeedUp_Item,
    Tutorial_First_MapDimmed, FX_Booster_TimeUp_Hole, END,
}
