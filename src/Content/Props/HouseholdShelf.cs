/*
 * Lists the household props as a fixed table and ties each to the method that builds its solid. A
 * row gives a name, a size, a string of colour tokens, a pose, a collider kind and a builder
 * taking a PropColour; some rows also set Touch. Builders are passed as method groups, so the rows
 * themselves do not call them. Size, pose and collider are stated here and not derived from the
 * solid, so a builder whose outline changes may need its row changed as well.
 */
using Content.Props.Household;
using static Content.Modelling.ColliderKind;
using static Content.Props.PropPose;
using static Content.Props.PropSize;
using static Content.Props.PropTouch;

namespace Content.Props;

/// <summary>Things from around the house.</summary>
static class HouseholdShelf
{
    /// <summary>
    /// Each token joins two letters to a number. The numbers run from 263 to 471 without a gap and
    /// none occurs twice, so a further token needs a number that is not yet taken; the highest
    /// three sit at the end of the Whisk row. Rows are in alphabetical order by name, and the name
    /// need not match the builder: "Bag" is made by Luggage.Tote and "Pileiron" by Machines.Iron.
    /// Rows without Touch = Soft keep whatever PropShape sets by itself.
    /// </summary>
    public static readonly PropShape[] Shapes =
    [
        new(2, "Backpack", L, "Bl462 Pu463 Gn465 Rd466 Ye468", Upright, Box, Luggage.Backpack) { Touch = Soft },
        new(2, "Bag", L, "Rd451 Wh452 Pk454 Pu455 Bk456 Bl457 Br458 Gn459", Upright, Box, Luggage.Tote) { Touch = Soft },
        new(2, "Book", M, "Wh446 Ye447 Bl448 Gn449 Or450 Bk453", Flat, Box, Desk.Book),
        new(2, "Briefcase", L, "Rd437 Wh438 Ye439 Gn441 Pu442 Bk443 Bl444 Br445", Upright, Box, Luggage.Briefcase),
        new(2, "Chair", L, "Bl434 Pk435 Wh436 Bk440", Upright, Box, Furniture.Chair),
        new(2, "Cleanser", M, "Ye424 Bl429 Gn430 Or431 Rd432 Wh433", Upright, Cylinder, Bathroom.Cleanser),
        new(2, "Clip", S, "Ye418 Pu421 Rd422 Wh423 Bl425 Gn426 Or427 Pk428", Upright, Hull, Desk.BinderClip),
        new(2, "Coffeegrinder", M, "Or414 Bk419 Br420", Upright, Box, Machines.CoffeeGrinder),
        new(2, "Cushion", M, "Pk409 Wh410 Ye411 Or413 Bk415 Bl416 Gn417", Flat, Cylinder, Furniture.Cushion) { Touch = Soft },
        new(2, "Knife", S, "Ye400 Gn403 Or404 Pk405 Pu406 Rd407 Wh408 Bl412", Diagonal, Box, Desk.CraftKnife),
        new(2, "Lamp", M, "Wh391 Ye392 Or396 Pk397 Pu398 Rd399 Bl401 Gn402", Upright, Cylinder, Furniture.Lamp),
        new(2, "Paint", S, "Ye383 Pk387 Pu388 Rd389 Wh390 Bl393 Gn394 Or395", Diagonal, Box, Desk.PaintTube),
        new(2, "Paintbrush", S, "Pk377 Pu378 Rd379 Wh380 Ye381 Bl384 Gn385 Or386", Diagonal, Box, Desk.Paintbrush),
        new(2, "Paperbox", L, "Br372 Wh373 Ye374 Bl376 Bk382", Upright, Box, Belongings.Carton),
        new(2, "Pencil", S, "Ye362 Gn366 Or367 Pk368 Pu369 Rd370 Wh371 Bl375", Diagonal, Capsule, Desk.Pencil),
        new(2, "Pileiron", M, "Wh359 Bk363 Bl364 Br365", Upright, Hull, Machines.Iron),
        new(2, "Pillow", L, "Pu360 Gn460 Pk461 Bl464 Rd467", Flat, Box, Furniture.Pillow) { Touch = Soft },
        new(2, "Pin", S, "Wh349 Ye350 Bl353 Gn354 Or355 Pk356 Pu357 Rd358 Bk361", Upright, Cylinder, Desk.Pin),
        new(2, "Scissors", S, "Ye341 Pu344 Rd345 Wh346 Or347 Pk348 Bl351 Gn352", Diagonal, Hull, Desk.Scissors),
        new(2, "Slipper", M, "Pk336 Wh337 Ye338 Gn339 Or340 Bk342 Bl343", Flat, Hull, Belongings.Slipper) { Touch = Soft },
        new(2, "Sofa", L, "Rd329 Wh330 Ye331 Bk333 Bl334 Or335", Upright, Box, Furniture.Sofa) { Touch = Soft },
        new(2, "Sponge", S, "Or325 Pk326 Pu327 Wh328 Gn332", Flat, Box, Bathroom.Sponge) { Touch = Soft },
        new(2, "Sprayer", M, "Gn320 Or321 Rd322 Wh323 Ye324", Upright, Box, Bathroom.Sprayer),
        new(2, "Springnote", M, "Wh312 Ye313 Bl315 Gn316 Or317 Pk318 Pu319", Flat, Box, Desk.RingPad),
        new(2, "Stool", L, "Rd305 Wh306 Ye307 Gn308 Or309 Pk310 Pu311 Bl314", Upright, Cylinder, Furniture.Stool),
        new(2, "Suitcase", L, "Ye297 Rd298 Wh299 Gn300 Pk301 Pu302 Bl303 Bk304", Upright, Box, Luggage.Suitcase),
        new(2, "Table", L, "Ye288 Pk290 Pu291 Rd292 Wh293 Bl294 Gn295 Or296", Upright, Box, Furniture.Table),
        new(2, "Toiletroll", M, "Pk285 Wh286 Bl289", Upright, Cylinder, Bathroom.PaperRoll) { Touch = Soft },
        new(2, "Tongs", S, "Pu277 Rd278 Wh279 Ye280 Bl281 Gn282 Or283 Pk284 Bk287", Diagonal, Hull, Utensils.Tongs),
        new(2, "Toothbrush", S, "Rd266 Wh267 Ye268 Gn272 Or273 Pk274 Pu275 Bl276", Diagonal, Capsule, Bathroom.Toothbrush),
        new(2, "Whisk", S, "Pk263 Pu264 Rd265 Bk269 Bl270 Gn271 Wh469 Ye470 Or471", Diagonal, Capsule, Utensils.Whisk),
    ];
}
