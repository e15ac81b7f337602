using Engine;
using Zanth.Utils;

namespace Zanth.Pattern.Sample;

/// <summary>Asks for two component managers: one is made on the spot, one from its template.</summary>
public sealed class TestMain : Component
{
    protected override void OnStart()
    {
        TestMonoSingleton.Inst.TestCall();
        TestPrefabMonoSingleton.Inst.TestCall();
    }
}

/// <summary>Goes with its scene.</summary>
public sealed class TestMonoSingleton : SingletonBehaviour<TestMonoSingleton>
{
    public override bool IsDontDestroy => false;
    public void TestCall() => zanth.Log(nameof(TestMonoSingleton));
}

/// <summary>Comes from a template and stays.</summary>
[SingletonPrefab(nameof(TestPrefabMonoSingleton))]
public sealed class TestPrefabMonoSingleton : SingletonBehaviour<TestPrefabMonoSingleton>
{
    [Template(nameof(TestPrefabMonoSingleton))]
    static SceneObject Build() => new SceneObject { new SceneObject("Part") }.With(new TestPrefabMonoSingleton());

    public override bool IsDontDestroy => true;
    public void TestCall() => zanth.Log(nameof(TestPrefabMonoSingleton));
}
