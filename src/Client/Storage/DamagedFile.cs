namespace Brasswick.gRPC;

/// <summary>Files that cannot be read are not thrown away: someone may still want to know what was in them.</summary>
static class DamagedFile
{
    public static void SetAside(string path)
    {
        if (File.Exists(path)) File.Move(path, path + ".damaged", overwrite: true);
    }
}
