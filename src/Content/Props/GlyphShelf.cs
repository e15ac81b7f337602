/*
 * Lists the toy letters and digits, one row to a sign, as shapes that can be made in several
 * colours. Each row carries a recipe from Alphabet.Glyph, a function that takes a colour and
 * returns the finished solid. Control runs from the row's recipe to the strokes of its sign, then
 * to a rounded solid cut along those strokes. The table itself holds no geometry, so the look of a
 * sign is changed in Alphabet and its listing here.
 */
using Content.Props.Glyphs;
using static Content.Modelling.ColliderKind;
using static Content.Props.PropPose;
using static Content.Props.PropSize;

namespace Content.Props;

/// <summary>Letters and digits.</summary>
static class GlyphShelf
{
    /// <summary>
    /// Name and sign are given separately and have to be changed together. Glyph only wraps the
    /// sign; its strokes are looked up when the recipe is run with a colour. A sign that Alphabet
    /// lacks, such as a small 'a', therefore passes while this table is built and throws an
    /// ArgumentException once the toy is made. The numbers in the colour lists run on from row to
    /// row without repeating, 1 to 83 for the letters and 181 to 203 for the digits.
    /// </summary>
    public static readonly PropShape[] Shapes =
    [
        new(1, "Alphabet_A", S, "Bl1 Gn2 Rd3 Ye4", Flat, Box, Alphabet.Glyph('A')),
        new(1, "Alphabet_B", S, "Bl5 Gn6 Rd7 Ye8", Flat, Box, Alphabet.Glyph('B')),
        new(1, "Alphabet_C", S, "Bl9 Gn10 Rd11 Ye12", Flat, Box, Alphabet.Glyph('C')),
        new(1, "Alphabet_D", S, "Br13 Pk14", Flat, Box, Alphabet.Glyph('D')),
        new(1, "Alphabet_E", S, "Bl15 Gn16 Rd17 Wh18 Ye19", Flat, Box, Alphabet.Glyph('E')),
        new(1, "Alphabet_F", S, "Bl20 Gn21 Rd22 Ye23", Flat, Box, Alphabet.Glyph('F')),
        new(1, "Alphabet_G", S, "Br24 Pk25", Flat, Box, Alphabet.Glyph('G')),
        new(1, "Alphabet_H", S, "Bl26 Gn27 Rd28 Wh29 Ye30", Flat, Box, Alphabet.Glyph('H')),
        new(1, "Alphabet_I", S, "Bl31 Gn32 Rd33 Ye34", Flat, Box, Alphabet.Glyph('I')),
        new(1, "Alphabet_J", S, "Or35", Flat, Box, Alphabet.Glyph('J')),
        new(1, "Alphabet_K", S, "Or36", Flat, Box, Alphabet.Glyph('K')),
        new(1, "Alphabet_L", S, "Bl37 Gn38 Rd39 Wh40 Ye41", Flat, Box, Alphabet.Glyph('L')),
        new(1, "Alphabet_M", S, "Bl42 Gn43 Rd44 Ye45", Flat, Box, Alphabet.Glyph('M')),
        new(1, "Alphabet_N", S, "Bl46 Gn47 Rd48 Ye49", Flat, Box, Alphabet.Glyph('N')),
        new(1, "Alphabet_O", S, "Bl50 Gn51 Rd52 Wh53 Ye54", Flat, Box, Alphabet.Glyph('O')),
        new(1, "Alphabet_P", S, "Br55 Pk56", Flat, Box, Alphabet.Glyph('P')),
        new(1, "Alphabet_Q", S, "Or57", Flat, Box, Alphabet.Glyph('Q')),
        new(1, "Alphabet_R", S, "Bl58 Gn59 Rd60 Ye61", Flat, Box, Alphabet.Glyph('R')),
        new(1, "Alphabet_S", S, "Bl62 Gn63 Rd64 Ye65", Flat, Box, Alphabet.Glyph('S')),
        new(1, "Alphabet_T", S, "Bl66 Gn67 Rd68 Ye69", Flat, Box, Alphabet.Glyph('T')),
        new(1, "Alphabet_U", S, "Bl70 Gn71 Rd72 Ye73", Flat, Box, Alphabet.Glyph('U')),
        new(1, "Alphabet_V", S, "Or74", Flat, Box, Alphabet.Glyph('V')),
        new(1, "Alphabet_W", S, "Or75 Wh76", Flat, Box, Alphabet.Glyph('W')),
        new(1, "Alphabet_X", S, "Br77 Pk78", Flat, Box, Alphabet.Glyph('X')),
        new(1, "Alphabet_Y", S, "Bl79 Gn80 Rd81 Ye82", Flat, Box, Alphabet.Glyph('Y')),
        new(1, "Alphabet_Z", S, "Or83", Flat, Box, Alphabet.Glyph('Z')),
        new(1, "Number_0", S, "Bl181 Gn182 Rd183 Ye184", Flat, Box, Alphabet.Glyph('0')),
        new(1, "Number_1", S, "Bl185 Gn186 Rd187 Ye188", Flat, Box, Alphabet.Glyph('1')),
        new(1, "Number_2", S, "Br189 Pk190", Flat, Box, Alphabet.Glyph('2')),
        new(1, "Number_3", S, "Or191", Flat, Box, Alphabet.Glyph('3')),
        new(1, "Number_4", S, "Br192 Pk193", Flat, Box, Alphabet.Glyph('4')),
        new(1, "Number_5", S, "Or194", Flat, Box, Alphabet.Glyph('5')),
        new(1, "Number_6", S, "Br195 Pk196", Flat, Box, Alphabet.Glyph('6')),
        new(1, "Number_7", S, "Or197", Flat, Box, Alphabet.Glyph('7')),
        new(1, "Number_8", S, "Br198 Pk199", Flat, Box, Alphabet.Glyph('8')),
        new(1, "Number_9", S, "Bl200 Gn201 Rd202 Ye203", Flat, Box, Alphabet.Glyph('9')),
    ];
}
