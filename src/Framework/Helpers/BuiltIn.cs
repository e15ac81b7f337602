using Engine;

namespace Zanth.Utils;

/// <summary>Object templates by the names that the code knows them by.</summary>
static class BuiltIn
{
    public static Template? Template(string path) => Assets.Get<Template>(path + TemplateAttribute.Suffix);
}
