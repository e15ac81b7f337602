/*
 * Holds the shaders ToyRenderer compiles. Vertex serves the depth passes and the colour pass; the
 * occlusion programs run over a whole screen rectangle with Raylib's own vertex shader.
 * NearnessFragment rebuilds view-space places from depth and sends 18 probes into the half ball:
 * with none hidden it gives 1, with nine fully hidden .5 to the power 1.5, about .35.
 * SmoothFragment weighs neighbours by depth, so a pixel 1 % farther counts 1 / (1 + 4) = .2 and
 * edges stay sharp. Fragment then uses that result to dim the surrounding light. Uniform names
 * must match those ToyRenderer sets.
 */
namespace PropSheet;

/// <summary>The GLSL 3.30 programs. Names of vertex inputs and matrices are those Raylib fills by itself.</summary>
public static class ToyShader
{
    /// <summary>
    /// The pose may scale only evenly: the scale is read from the first column alone, and normals
    /// go through the same matrix as places. Dividing swell by it keeps the outline's width in
    /// world units: a swell of .05 on a toy scaled by .5 moves a vertex .1 locally, which the model
    /// matrix turns back into .05. The normal must have length 1 for that. The depth passes never
    /// set swell, so it stays zero there and the hull neither casts a shadow nor enters the
    /// occlusion.
    /// </summary>
    public const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec3 vertexNormal; in vec4 vertexColor; in vec2 vertexTexCoord;
        uniform mat4 mvp, matModel, sunView;
        uniform float swell;                       // > 0 while the outline hull is drawn, in world units
        out vec3 normal, place; out vec4 paint, sunPlace; out vec2 finish;
        void main() {
            normal = normalize(mat3(matModel) * vertexNormal);
            float scale = length(matModel[0].xyz);
            vec3 local = vertexPosition + vertexNormal * swell / scale;
            vec4 world = matModel * vec4(local, 1);
            place = world.xyz; paint = vertexColor; finish = vertexTexCoord; sunPlace = sunView * world;
            gl_Position = mvp * vec4(local, 1);
        }
        """;

    /// <summary>
    /// Paint is raised to 2.2 so that light adds up linearly; exposure, shoulder and the power 1 /
    /// 2.2 must come last, in that order. The shoulder leaves values below .62 alone and bends
    /// brighter ones towards 1, so 1.0 becomes about .86. A tint alpha of .75 keeps three quarters
    /// of the paint. Sunlight averages 16 turned samples, so four in shadow give .75, and places
    /// outside the shadow map count as lit. The bias grows with the slope and the blur radius, or
    /// slanted faces would shade themselves. The flat colour returns before all this.
    /// </summary>
    public const string Fragment = """
        #version 330
        in vec3 normal, place; in vec4 paint, sunPlace; in vec2 finish;   // finish: gloss, kind (0 plain, 1 metal, 2 glowing)
        uniform vec4 colDiffuse;                   // tint; alpha below 1 mixes the tint in instead of multiplying
        uniform vec3 eye, sunWay, sunColour, skyColour, groundColour, lampPlace, lampColour;
        uniform float lampReach;
        uniform sampler2D sunDepth, nearness;      // shadow map; screen-space occlusion
        uniform sampler2D texture0;                // pattern printed on floors, seen from above; plain white for toys
        uniform vec2 screen;                       // size of the target in pixels
        uniform float printSize, shadowSoft, shadowTexel, shadowBias, flatColour, exposure;   // bias: depth of one texel's width
        out vec4 colour;

        const vec2 disc[16] = vec2[](vec2(-.94,-.40), vec2(.95,-.77), vec2(-.09,-.93), vec2(.34,.29), vec2(-.92,.46), vec2(-.82,-.88),
            vec2(-.38,.28), vec2(.97,.76), vec2(.44,-.98), vec2(.54,-.47), vec2(-.26,-.42), vec2(.79,.19), vec2(-.24,1.), vec2(-.81,.91),
            vec2(.20,.79), vec2(.14,-.14));

        float sunlight(vec3 N) {
            vec3 q = sunPlace.xyz / sunPlace.w * .5 + .5;
            if (q.x <= 0 || q.y <= 0 || q.x >= 1 || q.y >= 1) return 1.;
            float facing = clamp(dot(N, sunWay), .15, 1.), steep = sqrt(1. - facing * facing) / facing, lit = 0.;
            float turn = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(.06711056, .00583715)))) * 6.2831853;
            mat2 spin = mat2(cos(turn), sin(turn), -sin(turn), cos(turn));
            for (int i = 0; i < 16; i++) {
                float bias = shadowBias * (.8 + steep * (.7 + length(disc[i]) * shadowSoft));
                lit += q.z - bias > texture(sunDepth, q.xy + spin * disc[i] * shadowSoft * shadowTexel).r ? 0. : 1.;
            }
            return lit / 16.;
        }
        // The room the toys stand in: floor, walls, bright ceiling and one large soft window.
        vec3 room(vec3 r, float gloss) {
            vec3 c = mix(groundColour * .5, skyColour * .85, smoothstep(-.5, .7, r.y));
            vec3 w = normalize(vec3(-.42, .80, .42)), side = normalize(cross(w, vec3(0, 1, 0))), up = cross(side, w);
            vec2 q = vec2(dot(r, side) / .19, dot(r, up) / .14) / max(dot(r, w), .001);
            float edge = mix(2., .22, gloss), pane = dot(r, w) > 0. ? 1. - smoothstep(1. - edge, 1. + edge, length(q)) : 0.;
            return c + sunColour * pane * mix(.6, 18., gloss * gloss);
        }
        vec3 shoulder(vec3 x) { return mix(x, .62 + .38 * (1. - exp(-(x - .62) / .38)), step(.62, x)); }

        void main() {
            if (flatColour > 0.) { colour = colDiffuse; return; }
            vec3 N = normalize(normal), E = normalize(eye - place);
            vec3 base = pow(paint.rgb, vec3(2.2));
            base = colDiffuse.a < 1. ? mix(pow(colDiffuse.rgb, vec3(2.2)), base, colDiffuse.a) : base * colDiffuse.rgb;
            base *= pow(texture(texture0, place.xz / printSize).rgb, vec3(2.2));
            float gloss = finish.x, metal = step(.5, finish.y) * step(finish.y, 1.5);
            float open = paint.a * mix(1., texture(nearness, gl_FragCoord.xy / screen).r, .9);

            float facing = dot(N, sunWay), lit = smoothstep(-.12, 1., facing) * sunlight(N);
            vec3 around = mix(groundColour, skyColour, N.y * .5 + .5);
            vec3 deep = base * mix(base, vec3(1), .6);                        // shade keeps its colour instead of greying
            vec3 body = deep * around * open + base * sunColour * lit * mix(1., open, .45);

            vec3 toLamp = lampPlace - place; float near = max(1. - length(toLamp) / lampReach, 0.);
            body += base * lampColour * near * near * (.55 + .45 * dot(N, normalize(toLamp))) * mix(.5, 1., open);

            float grazing = pow(1. - max(dot(N, E), 0.), 4.);
            vec3 mirror = room(reflect(-E, N), gloss) * mix(.35, 1., open);
            vec3 shine = mirror * (.035 + .20 * grazing) * gloss * mix(.55, 1., lit);
            float above = smoothstep(-.30, .42, reflect(-E, N).y);             // metal shows a dark floor and a bright sky
            vec3 metalBody = mix(base * base * .75 + base * .14, base * 1.12 + .05, above);
            metalBody = metalBody * (around * .75 * open + sunColour * lit * .55) + base * mirror * .16;
            vec3 c = mix(body, metalBody, metal) + shine * (1. - metal);
            if (finish.y > 1.5) c = base * 1.08 + shine;
            colour = vec4(pow(shoulder(c * exposure), vec3(1. / 2.2)), 1.);
        }
        """;

    /// <summary>Depth only; used for the shadow map and for the depth the occlusion pass reads.</summary>
    public const string DepthFragment = """
        #version 330
        out vec4 colour;
        void main() { colour = vec4(1); }
        """;

    /// <summary>Screen-space occlusion: how much of the half ball above each pixel is filled by neighbours.</summary>
    public const string NearnessFragment = """
        #version 330
        in vec2 fragTexCoord;
        uniform sampler2D texture0;                // depth of the scene
        uniform mat4 unproject, project;
        uniform float radius;                      // world units
        uniform vec2 texel;
        out vec4 colour;
        vec3 at(vec2 uv) { vec4 q = unproject * vec4(vec3(uv, texture(texture0, uv).r) * 2. - 1., 1.); return q.xyz / q.w; }
        void main() {
            vec2 uv = fragTexCoord;
            if (texture(texture0, uv).r >= 1.) { colour = vec4(1); return; }
            vec3 p = at(uv), r = at(uv + vec2(texel.x, 0)) - p, l = p - at(uv - vec2(texel.x, 0));
            vec3 u = at(uv + vec2(0, texel.y)) - p, d = p - at(uv - vec2(0, texel.y));
            vec3 N = normalize(cross(abs(r.z) < abs(l.z) ? r : l, abs(u.z) < abs(d.z) ? u : d));
            float turn = fract(52.9829189 * fract(dot(floor(gl_FragCoord.xy), vec2(.06711056, .00583715)))) * 6.2831853, hidden = 0.;
            for (int i = 0; i < 18; i++) {
                float share = (float(i) + .5) / 18., a = turn + float(i) * 2.3999632, height = 1. - share;
                vec3 way = vec3(cos(a) * sqrt(1. - height * height), sin(a) * sqrt(1. - height * height), height);
                way = normalize(way + N * 1.02); if (dot(way, N) < 0.) way = -way;
                vec3 q = p + N * radius * .03 + way * radius * mix(.12, 1., share * share);
                vec4 s = project * vec4(q, 1.); vec2 w = s.xy / s.w * .5 + .5;
                float behind = at(w).z - q.z;      // > 0: something stands before the probe
                hidden += behind > radius * .02 ? smoothstep(1., .2, behind / (radius * 1.6)) : 0.;
            }
            colour = vec4(vec3(pow(1. - hidden / 18., 1.5)), 1.);
        }
        """;

    /// <summary>Averages the occlusion over 5 × 5 pixels of like depth.</summary>
    public const string SmoothFragment = """
        #version 330
        in vec2 fragTexCoord;
        uniform sampler2D texture0, depth;
        uniform vec2 texel;
        out vec4 colour;
        float far(vec2 uv) { float z = texture(depth, uv).r; return 1. / (1.0001 - z); }
        void main() {
            float here = far(fragTexCoord), sum = 0., weight = 0.;
            for (int x = -2; x <= 2; x++) for (int y = -2; y <= 2; y++) {
                vec2 uv = fragTexCoord + vec2(x, y) * texel;
                float w = 1. / (1. + 400. * abs(far(uv) / here - 1.));
                sum += texture(texture0, uv).r * w; weight += w;
            }
            colour = vec4(vec3(sum / weight), 1.);
        }
        """;
}
