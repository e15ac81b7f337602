using Engine;

namespace Brasswick.Coroutine;

/// <summary>Carries the routines of code that is no component.</summary>
sealed class CoroutineBehaviour : Component;
