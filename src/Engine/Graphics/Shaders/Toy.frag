in vec3 place, normal, sunPlace;             // sunPlace: in the shadow map, 0 to 1
in vec4 paint;                               // alpha: how openly it lies
in vec4 finish;                              // gloss, kind (0 plain, 1 metal, 2 glowing), distance, depth below the liquid's surface
flat in vec4 tint;
uniform vec3 eye, sunWay, sunColour, skyColour, groundColour, lampPlace, lampColour;
uniform float lampReach;
uniform sampler2D print;                     // printed on floors, seen from above
uniform float printSize;                     // world units until it repeats; 0: no print
uniform sampler2D sunDepth;
uniform float shadowTexel, shadowSoftness;   // size of a texel and width of an edge, in the map
uniform float shadowBias, shadowSkin;        // depth of one texel's width; depth that never counts
out vec4 colour;

#ifdef NEARNESS
uniform sampler2D nearness;                  // half the size of the picture: light that neighbours leave, and 16 bits of distance
uniform float farthest;

/// Takes only those of the four nearest values that belong to the same surface.
float neighbours()
{
    vec2 at = gl_FragCoord.xy * .5 - .5, share = fract(at);
    ivec2 first = ivec2(floor(at)), last = textureSize(nearness, 0) - 1;
    float sum = .05, weight = .05;                 // nothing near: full light
    for (int i = 0; i < 4; i++)
    {
        ivec2 step = ivec2(i & 1, i >> 1);
        vec4 near = texelFetch(nearness, clamp(first + step, ivec2(0), last), 0);
        vec2 part = mix(1. - share, share, vec2(step));
        float apart = abs((near.g + near.b / 255.) * farthest - finish.z);
        float w = (part.x * part.y + .001) / (.02 + apart * apart * 40.);
        sum += near.r * w;
        weight += w;
    }
    return sum / weight;
}
#else
float neighbours() { return 1.; }
#endif

bool isOffMap() { return any(greaterThan(abs(sunPlace - .5), vec3(.5 - 2. * shadowTexel))); }

#ifdef HARD_SHADOWS
/// Four texels, blended.
float sunlight(vec3 N)
{
    if (isOffMap()) return 1.;
    float facing = max(dot(N, sunWay), .2), depth = sunPlace.z - shadowSkin - shadowBias * (.8 + 1.6 / facing);
    vec2 at = sunPlace.xy / shadowTexel - .5, share = fract(at);
    ivec2 first = ivec2(at);
    vec4 far = vec4(texelFetch(sunDepth, first, 0).r, texelFetch(sunDepth, first + ivec2(1, 0), 0).r,
        texelFetch(sunDepth, first + ivec2(0, 1), 0).r, texelFetch(sunDepth, first + ivec2(1, 1), 0).r);
    vec4 lit = step(vec4(depth), far);
    vec2 rows = mix(lit.xz, lit.yw, share.x);
    return mix(rows.x, rows.y, share.y);
}
#else
const vec2 disc[16] = vec2[](vec2(-.94, -.40), vec2(.95, -.77), vec2(-.09, -.93), vec2(.34, .29), vec2(-.92, .46), vec2(-.82, -.88),
    vec2(-.38, .28), vec2(.97, .76), vec2(.44, -.98), vec2(.54, -.47), vec2(-.26, -.42), vec2(.79, .19), vec2(-.24, 1.), vec2(-.81, .91),
    vec2(.20, .79), vec2(.14, -.14));

float sunlight(vec3 N)
{
    if (isOffMap()) return 1.;
    float facing = clamp(dot(N, sunWay), .15, 1.), steep = sqrt(1. - facing * facing) / facing, lit = 0.;
    float turn = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(.06711056, .00583715)))) * 6.2831853;
    mat2 spin = mat2(cos(turn), sin(turn), -sin(turn), cos(turn)) * shadowSoftness;
    for (int i = 0; i < 16; i++)
    {
        float bias = shadowSkin + shadowBias * (.8 + steep * (.7 + length(disc[i]) * shadowSoftness / shadowTexel));
        lit += sunPlace.z - bias > texture(sunDepth, sunPlace.xy + spin * disc[i]).r ? 0. : 1.;
    }
    return lit / 16.;
}
#endif

/// The room the toys stand in: floor, walls, a bright ceiling and one large soft window.
vec3 room(vec3 r, float gloss)
{
    const vec3 w = vec3(-.42152, .80290, -.42152), side = vec3(.70711, 0, -.70711), up = vec3(.56774, .59613, .56774);
    vec3 c = mix(groundColour * .5, skyColour * .85, smoothstep(-.5, .7, r.y));
    vec2 q = vec2(dot(r, side) / .19, dot(r, up) / .14) / max(dot(r, w), .001);
    float edge = mix(2., .22, gloss), pane = dot(r, w) > 0. ? 1. - smoothstep(1. - edge, 1. + edge, length(q)) : 0.;
    return c + sunColour * pane * mix(.6, 18., gloss * gloss);
}

/// From screen colours to light, and back.
vec3 linear(vec3 x) { return x * (x * (x * .305306 + .682171) + .012523); }
vec3 screen(vec3 x) { x = sqrt(x); return x * (1.15 - .15 * x); }

/// Bright light runs out softly instead of burning out.
vec3 shoulder(vec3 x) { return mix(x, .62 + .38 * (1. - exp(-(x - .62) / .38)), step(.62, x)); }

void main()
{
#ifdef FILL
    if (finish.w < 0.) discard;
#endif
    vec3 N = normalize(normal), E = normalize(eye - place), base = paint.rgb * tint.rgb;
    if (printSize > 0.) base *= linear(texture(print, place.xz / printSize).rgb);
    float gloss = finish.x, open = paint.a * mix(1., neighbours(), .9);

    float lit = smoothstep(-.12, 1., dot(N, sunWay)) * sunlight(N);
    vec3 around = mix(groundColour, skyColour, N.y * .5 + .5);
    vec3 deep = base * mix(base, vec3(1), .6);       // shade keeps its colour instead of greying
    vec3 body = deep * around * open + base * sunColour * lit * mix(1., open, .45);

    if (lampReach > 0.)
    {
        vec3 toLamp = lampPlace - place;
        float near = max(1. - length(toLamp) / lampReach, 0.);
        body += base * lampColour * near * near * (.55 + .45 * dot(N, normalize(toLamp))) * mix(.5, 1., open);
    }

    vec3 bounced = reflect(-E, N), mirror = room(bounced, gloss) * mix(.35, 1., open);
    float grazing = pow(1. - max(dot(N, E), 0.), 4.);
    vec3 shine = mirror * (.035 + .20 * grazing) * gloss * mix(.55, 1., lit);
    vec3 c = body + shine;
    if (finish.y > 1.5) c = base * 1.08 + shine;
    else if (finish.y > .5)                          // metal shows a dark floor and a bright sky
    {
        vec3 metal = mix(base * base * .75 + base * .14, base * 1.12 + .05, smoothstep(-.30, .42, bounced.y));
        c = metal * (around * .75 * open + sunColour * lit * .55) + base * mirror * .16;
    }
    colour = vec4(screen(shoulder(c)), 1.) * tint.a;
}
