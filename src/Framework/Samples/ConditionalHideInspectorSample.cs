using Engine;

namespace Zanth.Utils.Sample;

/// <summary>Fields that an editor shows only while others say so.</summary>
public class ConditionalHideInspectorSample : Component
{
    public bool _isShow, _isShow2;
    public int _intShow;
    public SceneObject? _goShow;

    [ConditionalHideInspector(nameof(_isShow))] public bool _booleanSerializeField;
    [ConditionalHideInspector(nameof(_isShow))] public string _stringSerializeField = "";
    [ConditionalHideInspector(nameof(_isShow), true, true)] public int _intSerializeFieldInverse;
    [ConditionalHideInspector(nameof(_isShow), false)] public bool _booleanSerializeFieldLock;
    [ConditionalHideInspector(nameof(_isShow), false)] public string _stringSerializeFieldLock = "";
    [ConditionalHideInspector(nameof(_isShow), false, true)] public int _intSerializeFieldInverseLock;
    [ConditionalHideInspector(nameof(_isShow), nameof(_isShow2))] public bool _booleanSerializeFieldTwo;
    [ConditionalHideInspector(nameof(_intShow), 10)] public bool _booleanSerializeFieldIntValue;
    [ConditionalHideInspector(nameof(_goShow))] public bool _booleanSerializeFieldObjectReference;
}
