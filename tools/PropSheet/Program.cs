/*
 * Renders sheets of up to 25 props to PNG files, each prop once large in its icon pose and six
 * times small. The arguments choose the kinds; then a hidden window opens, because meshes and
 * shaders can only be loaded once it has made a graphics context. For each page, Draw lays the
 * props out on one floor in world units, has ToyRenderer draw the scene at twice the size, and
 * shrinks that into the picture it exports.
 */
using System.Numerics;
using Content.Modelling;
using Content.Props;
using PropSheet;
using Raylib_cs;
using static Raylib_cs.Raylib;

// Every cell shows a prop as its icon does, and small, as in the heap, from six sides.
const int columns = 5, rowsPerPage = 5, cellWidth = 280, cellHeight = 182, samples = 2, big = 150, small = 60;
const float unit = 80;   // pixels per world unit

bool everyColour = args.Contains("--colours");
string[] names = [.. args.Skip(1).Where(a => a != "--colours")];
if (args.Length == 0 || args[0].StartsWith('-'))
{
    Console.Error.WriteLine("Usage: sheet FILE.png [--colours] [NAME …]");
    return 1;
}
bool Asked(PropKind kind) => names.Length == 0
    || names.Any(name => kind.Object == name || kind.Name.StartsWith(name, StringComparison.Ordinal));
var kinds = PropCatalogue.All.Where(Asked).ToArray();
// Without --colours, only the first kind stays for each pair of Object and first three characters
// of Name, so names need at least three characters.
if (!everyColour) kinds = [.. kinds.DistinctBy(kind => kind.Name[..3] + kind.Object)];

SetTraceLogLevel(TraceLogLevel.Warning);
SetConfigFlags(ConfigFlags.HiddenWindow);
InitWindow(64, 64, "Props");
int pages = 0;
// The counter has already gone up when a later name is made: sheet.png is followed by sheet-2.png.
foreach (var page in kinds.Chunk(columns * rowsPerPage)) Draw(page, pages++ == 0 ? args[0] : args[0].Replace(".png", $"-{pages}.png"));
CloseWindow();
return 0;

void Draw(PropKind[] page, string file)
{
    // Rows are rounded up: 7 props give (7 + 4) / 5 = 2 rows, so a picture 364 pixels high.
    int rows = (page.Length + columns - 1) / columns, width = columns * cellWidth, height = rows * cellHeight;
    // Modelling runs in parallel, but in order, so that meshes[i] belongs to page[i]; uploading
    // waits for the loop below, on the thread that owns the graphics context.
    var meshes = page.AsParallel().AsOrdered().Select(kind => PropModel.Of(kind).Mesh).ToArray();
    var toys = new List<Placed>
    {
        new(ToyRenderer.Upload(ToyMesh.Floor(width / unit, height / unit, 0xC3CCF2)),
            Matrix4x4.CreateTranslation(0, -1.3f, 0), CastsShadow: false),
    };
    for (int i = 0; i < page.Length; i++)
    {
        // The renderer's z axis points towards the player.
        var mesh = ToyRenderer.Upload(meshes[i].Mirrored(p => p with { Z = -p.Z }));
        float left = i % columns * cellWidth, top = i / columns * cellHeight, length = page[i].Size.Length();
        void Add(float x, float y, float pixels, Vector3 degrees)
        {
            // Turns sheet pixels into world units around the middle of the sheet: on a sheet 1400
            // wide, x = 79 in the first column lands at (79 - 700) / 80 = -7.76.
            var place = Matrix4x4.CreateTranslation((left + x - width / 2f) / unit, 0, (top + y - height / 2f) / unit);
            // Vectors multiply from the left, so the toy is scaled, turned and only then moved.
            // Dividing by length makes the diagonal of Size come out at the asked number of
            // pixels, whatever the prop's own size.
            toys.Add(new(mesh, Matrix4x4.CreateScale(pixels / unit / length) * Turn(degrees) * place));
        }
        var icon = page[i].Pose switch
        {
            PropPose.Upright => new Vector3(60, 0, 15),
            PropPose.Flat => new(20, 0, 0),
            _ => new(20, 45, 0),
        };
        Add(big / 2 + 4, big / 2 + 4, big - 10, icon);
        Vector3[] sides = [icon, new(0, 20, 0), new(90, 15, 0), new(-80, 0, 10), new(180, 20, 0), new(15, 0, 85)];
        // Two columns of three: k = 3 lands at x = 250, y = 88 within the cell.
        for (int k = 0; k < sides.Length; k++) Add(big + 36 + k % 2 * (small + 4), 30 + k / 2 * (small - 2), small - 4, sides[k]);
    }
    var light = new LightRig { ShadowReach = MathF.Max(width, height) / 2f / unit };
    var renderer = new ToyRenderer(width * samples, height * samples);
    // Looks straight down with -z at the top of the picture; the orthographic height of height /
    // unit keeps one world unit at 80 finished pixels.
    var camera = new Camera3D(new(0, 40, 0), Vector3.Zero, new(0, 0, -1), height / unit, CameraProjection.Orthographic);
    renderer.Draw(toys, camera, light, Color.White);

    SetTextureFilter(renderer.Target.Texture, TextureFilter.Bilinear);
    var picture = LoadRenderTexture(width, height);
    BeginTextureMode(picture);
    // Render textures are stored bottom row first, hence the negative source height. Halving the
    // size with the bilinear filter averages four samples into each pixel.
    var (from, to) = (new Rectangle(0, 0, width * samples, -height * samples), new Rectangle(0, 0, width, height));
    DrawTexturePro(renderer.Target.Texture, from, to, Vector2.Zero, 0, Color.White);
    // Names are written after the shrinking, so the letters keep their full sharpness.
    for (int i = 0; i < page.Length; i++)
        DrawText(page[i].Name, i % columns * cellWidth + 8, (i / columns + 1) * cellHeight - 20, 10, new Color(60, 40, 90, 255));
    EndTextureMode();
    var image = LoadImageFromTexture(picture.Texture);
    // The image read back is again bottom row first and would be saved upside down.
    ImageFlipVertical(ref image);
    if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
    ExportImage(image, file);
    Console.WriteLine(file);
}

// Degrees as the game counts them: about z, then x, then y, with z away from the player.
static Matrix4x4 Turn(Vector3 degrees)
{
    var r = degrees * (MathF.PI / 180);
    var mirror = Matrix4x4.CreateScale(1, 1, -1);
    // Mirroring z before and after carries the game's turn over to the renderer's axes: turns
    // about x and y change their sign there, turns about z do not.
    return mirror * Matrix4x4.CreateRotationZ(r.Z) * Matrix4x4.CreateRotationX(r.X) * Matrix4x4.CreateRotationY(r.Y) * mirror;
}
