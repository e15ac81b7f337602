using Content.Modelling;
using Content.Props;

namespace Content.Tests;

public class RecipeTests
{
    static int made;

    static Func<Solid> Ball(float radius) => () => Forms.Ball(radius, 0xFF0000).Mirror();

    [Fact]
    public void A_fingerprint_follows_code_and_values_but_not_the_names_that_compilers_give()
    {
        string ball = Fingerprint.Of(Ball(1));
        Assert.Equal(ball, Fingerprint.Of(Ball(1)));
        Assert.NotEqual(ball, Fingerprint.Of(Ball(2)));

        Func<Solid>[] same = [() => Forms.Egg(1, 2, 3, 0xFF0000), () => Forms.Egg(1, 2, 3, 0xFF0000)];
        Func<Solid>[] others = [() => Forms.Egg(1, 2, 4, 0xFF0000), () => Forms.Block(1, 2, 3, .1f, 0xFF0000), () => Forms.Egg(1, 2, 3, 0xFF0000).Mirror()];
        Assert.Equal(Fingerprint.Of(same[0]), Fingerprint.Of(same[1]));
        Assert.DoesNotContain(Fingerprint.Of(same[0]), others.Select(other => Fingerprint.Of(other)));

        // What a recipe calls by name counts as if it stood there.
        Assert.Equal(PropCatalogue.All.Count, PropCatalogue.All.Select(kind => Fingerprint.Of(() => PropModel.Of(kind))).Distinct().Count());
        Assert.NotEqual(Fingerprint.Of(() => PropCatalogue.Get("P1_Duck_Yellow_M")), Fingerprint.Of(() => PropCatalogue.Get("P1_Duck_Yellow_X")));
    }

    [Fact]
    public void What_was_kept_is_made_anew_only_when_its_recipe_or_its_form_has_changed_or_it_is_damaged()
    {
        string folder = Directory.CreateTempSubdirectory("recipes").FullName;
        try
        {
            var cache = new RecipeCache(folder, "numbers");
            int Get(int value) => cache.Get("one", Make(value), reader => new int[reader.ReadInt32()].Length, (number, writer) => writer.Write(number));
            int GetNegated() => cache.Get("one", Make(7), reader => -reader.ReadInt32(), (number, writer) => writer.Write(-number));
            Func<int> Make(int value) => () =>
            {
                made++;
                return value;
            };
            Assert.Equal([7, 7, 8, 7, 7], new[] { Get(7), Get(7), Get(8), Get(7), GetNegated() });
            Assert.Equal(3, made);

            foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories)) File.WriteAllBytes(file, [255, 255, 255, 255]);
            Assert.Equal([7, 7], new[] { Get(7), Get(7) });
            Assert.Equal(4, made);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }
}
