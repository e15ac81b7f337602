/// <summary>Those of the game's small operations that read the design data.</summary>
public static class DesignUtils
{
    extension(Utils)
    {
        /// <exception cref="NullReferenceException">No such item.</exception>
        public static eItemMainType GetItemMainType(eItem type) => Utils.GetItemMainType((int)type);

        /// <inheritdoc cref="GetItemMainType(eItem)"/>
        public static eItemMainType GetItemMainType(int id) => SpecDataManager.Inst.ServerItem.Get(id)!.MainType;

        /// <summary>One to three stars, by the share of the time that is left.</summary>
        public static int GetLevelStarCount(float time, float maxTime)
        {
            if (Reaches(eOption.LEVEL_CLEAR_STAR_3_RATE)) return 3;
            return Reaches(eOption.LEVEL_CLEAR_STAR_2_RATE) ? 2 : 1;

            bool Reaches(eOption rate) => time >= (float)SpecCall.Option(rate) * maxTime * .01;
        }
    }
}
