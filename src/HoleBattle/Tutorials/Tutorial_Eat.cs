using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Something special lies about. The player swallows one to see what it does.</summary>
abstract class Tutorial_Eat(eTutorialType type, eOption stage, Func<PropBehaviour, bool> isMeant, string textKey) : HoleLesson(type, stage)
{
    protected sealed override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await LetPlay(lesson);
        PropBehaviour[] meant = [.. Battle.Map.Props.Where(isMeant)];
        SayBesideHole(textKey);
        await Wait.Until(() => meant.Any(prop => prop.IsEaten), lesson);
        Manager.PlayNextStep();
    }
}

sealed class Tutorial_Animal() : Tutorial_Eat(
    eTutorialType.ANIMAL, eOption.TUTORIAL_ANIMAL, prop => prop.Prop.themeId == eLevelTheme.Animal, "Tutorial_Animal_1");

sealed class Tutorial_EatSizeUp() : Tutorial_Eat(
    eTutorialType.EAT_SIZEUP, eOption.TUTORIAL_EAT_SIZEUP, prop => prop.SpecialType == eSpecialProp.Special_Lightning, "Tutorial_Eat_SizeUp_1");

sealed class Tutorial_EatTimeUp() : Tutorial_Eat(
    eTutorialType.EAT_TIMEUP, eOption.TUTORIAL_EAT_TIMEUP, prop => prop.SpecialType == eSpecialProp.Special_Clock, "Tutorial_Eat_TimeUp_1");

sealed class Tutorial_EatFever() : Tutorial_Eat(
    eTutorialType.EAT_FEVER, eOption.TUTORIAL_EAT_FEVER, prop => prop.SpecialType == eSpecialProp.Special_Fever, "Tutorial_Eat_Fever_1");
