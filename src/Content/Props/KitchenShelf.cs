/*
 * Lists the kitchen props in one table that ties each name to its size, codes, pose, collider kind
 * and the method that models it. The methods are passed as references and not called here, so
 * filling the table builds no solid. They come from the Kitchen and Household classes and must all
 * fit the same shape of call, which is why some take a colour they ignore. Data flows one way: the
 * table knows the modelling classes, and those shown do not refer back to it. The array is filled
 * once, when the class is first initialised.
 */
using Content.Props.Household;
using Content.Props.Kitchen;
using static Content.Modelling.ColliderKind;
using static Content.Props.PropPose;
using static Content.Props.PropSize;
using static Content.Props.PropTouch;

namespace Content.Props;

/// <summary>Food and what it is cooked, served and kept in.</summary>
static class KitchenShelf
{
    /// <summary>
    /// Entries are sorted by name, and no number in the code strings occurs twice; keep both when
    /// adding one. A name need not match its method: "Cube" is built by JellyCube and "SojuTeacup"
    /// by ShotGlass, so look for the reference at the end. The pose must suit the axes of the
    /// model: Pan, Pizza, Gum, Lollipop and WatermelonPiece are listed as Flat and are all modelled
    /// thin along Z. Blueberry, Burger, HotDog and Pizza ignore their colour, so a second code
    /// there would not change the solid. Entries without a Touch keep the default of PropShape.
    /// </summary>
    public static readonly PropShape[] Shapes =
    [
        new(1, "Apple", M, "Rd84", Upright, Sphere, Fruit.Apple),
        new(1, "Ballbread", M, "Br563", Upright, Sphere, Bakery.BallBread) { Touch = Soft },
        new(1, "Banana", M, "Ye85", Diagonal, Hull, Fruit.Banana) { Touch = Soft },
        new(1, "Blueberry", S, "Pu262", Upright, Sphere, Fruit.Blueberry) { Touch = Soft },
        new(1, "Burger", L, "Br86", Upright, Cylinder, Meals.Burger) { Touch = Soft },
        new(1, "Cakepiece", M, "Br87 Pk88", Upright, Hull, Sweets.CakePiece) { Touch = Soft },
        new(1, "Can", M, "Bl89 Gn90 Pk91 Rd92 Ye93", Upright, Cylinder, Bottles.Can),
        new(1, "Candy", S, "Bl94 Gn95 Rd96 Ye97", Diagonal, Capsule, Sweets.Candy),
        new(1, "Carrot", M, "Or98", Diagonal, Hull, Vegetables.Carrot),
        new(1, "Cherry", S, "Rd99", Upright, Hull, Fruit.Cherry),
        new(1, "Chili", M, "Gn100 Rd101", Diagonal, Hull, Vegetables.Chili),
        new(1, "Coke", M, "Bk261", Upright, Cylinder, Bottles.Cola),
        new(1, "Container", L, "Bl102 Br103 Gn104 Pk105 Pu106 Rd107 Ye108", Upright, Box, Boxes.Container),
        new(1, "Cookie", S, "Bk109 Br110 Gn111 Rd112", Flat, Cylinder, Bakery.Cookie),
        new(1, "Crate", L, "Bk113 Bl114 Br115 Gn116 Pk117 Rd118 Ye119", Upright, Box, Boxes.Crate),
        new(1, "Croissant", M, "Br120", Flat, Hull, Bakery.Croissant) { Touch = Soft },
        new(1, "Cube", S, "Bl121 Br122 Gn123 Pu124 Rd125 Ye126", Upright, Box, Sweets.JellyCube),
        new(1, "Donut", M, "Bl127 Br128 Gn129 Pk130 Wh131 Ye132", Flat, Cylinder, Bakery.Donut) { Touch = Soft },
        new(1, "Duck", M, "Ye133", Upright, Hull, Bathroom.Duck) { Touch = Squeaky },
        new(1, "Egg", S, "Wh134", Upright, Sphere, Meals.BoiledEgg) { Touch = Soft },
        new(1, "Eggplant", M, "Pu135", Diagonal, Capsule, Vegetables.Eggplant),
        new(1, "Fork", S, "Bk136 Bl137 Gn138 Or139 Rd140 Wh141 Ye142", Diagonal, Box, Cutlery.Fork),
        new(1, "Frenchfries", M, "Ye258", Upright, Box, Meals.Fries) { Touch = Soft },
        new(1, "Grape", L, "Gn143 Pu144", Upright, Hull, Fruit.Grape) { Touch = Soft },
        new(1, "Gum", S, "Rd145", Flat, Box, Sweets.Gum),
        new(1, "Honey", M, "Ye146", Upright, Cylinder, Bottles.Honey),
        new(1, "Hotdog", M, "Br257", Diagonal, Capsule, Meals.HotDog) { Touch = Soft },
        new(1, "Juicepack", L, "Gn147 Or148 Pu149 Ye150 Pk151 Br152", Upright, Box, Bottles.JuicePack),
        new(1, "Ketchup", M, "Rd259", Upright, Cylinder, Bottles.Ketchup),
        new(1, "Knife", S, "Bk153 Bl154 Gn155 Or156 Rd157 Wh158 Ye159", Diagonal, Box, Cutlery.Knife),
        new(1, "Lemon", S, "Ye160", Upright, Sphere, Fruit.Lemon),
        new(1, "Macaron", S, "Bl161 Gn162 Or163 Pk164 Pu165", Upright, Cylinder, Sweets.Macaron) { Touch = Soft },
        new(1, "Melon", L, "Ye166", Upright, Sphere, Fruit.Melon),
        new(1, "Milk", M, "Wh167", Upright, Box, Bottles.Milk),
        new(1, "Mug", M, "Bl168 Gn169 Or170 Pk171 Pu172 Wh173 Ye174", Upright, Cylinder, Crockery.Mug),
        new(1, "Mushroom", S, "Bl175 Gn176 Pk177 Pu178 Rd179 Ye180", Upright, Hull, Vegetables.Mushroom),
        new(1, "Oiive", S, "Bk204", Upright, Sphere, Vegetables.Olive),
        new(1, "Onigiri", M, "Wh205", Upright, Hull, Meals.Onigiri) { Touch = Soft },
        new(1, "Orange", M, "Or206", Upright, Sphere, Fruit.Orange),
        new(1, "Pan", L, "Bl207 Gn208 Or209 Rd210 Wh211 Ye212", Flat, Hull, Crockery.Pan),
        new(1, "Pear", M, "Ye213", Upright, Hull, Fruit.Pear),
        new(1, "Pizza", M, "Br260", Flat, Hull, Meals.Pizza) { Touch = Soft },
        new(1, "Pot", L, "Bl214 Gn215 Or216 Rd217 Wh218 Ye219", Upright, Cylinder, Crockery.Pot),
        new(1, "Pretzel", M, "Or256", Flat, Box, Bakery.Pretzel),
        new(1, "Pumpkin", L, "Or220", Upright, Sphere, Vegetables.Pumpkin),
        new(1, "SojuTeacup", S, "Wh222", Upright, Cylinder, Crockery.ShotGlass),
        new(1, "Spoon", S, "Bk223 Bl224 Gn225 Or226 Rd227 Wh228 Ye229", Diagonal, Box, Cutlery.Spoon),
        new(1, "SpriteCandy", S, "Rd562", Flat, Hull, Sweets.Lollipop),
        new(1, "Strawberry", S, "Rd230", Upright, Hull, Fruit.Strawberry) { Touch = Soft },
        new(1, "Strawberrymilk", S, "Bl231 Gn232 Pk233 Ye234", Upright, Cylinder, Bottles.StrawberryMilk),
        new(1, "Teacup", M, "Bl235 Gn236 Pk237 Pu238 Rd239 Wh240 Ye241", Upright, Cylinder, Crockery.Teacup),
        new(1, "Teapot", L, "Bl242 Gn243 Pk244 Pu245 Rd246 Wh247 Ye248", Upright, Sphere, Crockery.Teapot),
        new(1, "Thermos", M, "Bl249 Gn250 Rd251 Ye252", Upright, Cylinder, Bottles.Thermos),
        new(1, "Tomato", M, "Rd253", Upright, Sphere, Vegetables.Tomato) { Touch = Soft },
        new(1, "Watermelon", L, "Gn254", Upright, Sphere, Fruit.Watermelon),
        new(1, "Watermelonpiece", M, "Pk255", Flat, Hull, Fruit.WatermelonPiece),
    ];
}
