in vec2 uv;
uniform sampler2D depth;
uniform mat4 project, unproject;
uniform float radius;                        // world units
uniform vec2 texel;
out vec4 colour;

vec3 at(vec2 uv)
{
    vec4 q = unproject * vec4(vec3(uv, texture(depth, uv).r) * 2. - 1., 1.);
    return q.xyz / q.w;
}

/// How much of the half ball above each pixel is filled by neighbours. z grows away from the viewer.
void main()
{
    if (texture(depth, uv).r >= 1.) { colour = vec4(1); return; }
    vec3 p = at(uv), r = at(uv + vec2(texel.x, 0)) - p, l = p - at(uv - vec2(texel.x, 0));
    vec3 u = at(uv + vec2(0, texel.y)) - p, d = p - at(uv - vec2(0, texel.y));
    vec3 N = normalize(cross(abs(u.z) < abs(d.z) ? u : d, abs(r.z) < abs(l.z) ? r : l));
    float turn = fract(52.9829189 * fract(dot(floor(gl_FragCoord.xy), vec2(.06711056, .00583715)))) * 6.2831853, hidden = 0.;
    for (int i = 0; i < 18; i++)
    {
        float share = (float(i) + .5) / 18., a = turn + float(i) * 2.3999632, height = 1. - share, wide = sqrt(1. - height * height);
        vec3 way = normalize(vec3(cos(a) * wide, sin(a) * wide, -height) + N * 1.02);
        if (dot(way, N) < 0.) way = -way;
        vec3 q = p + N * radius * .03 + way * radius * mix(.12, 1., share * share);
        vec4 s = project * vec4(q, 1.);
        float behind = q.z - at(s.xy / s.w * .5 + .5).z;      // more than 0: something stands before the probe
        hidden += behind > radius * .02 ? 1. - smoothstep(.2, 1., behind / (radius * 1.6)) : 0.;
    }
    colour = vec4(vec3(pow(max(1. - hidden / 18., 0.), 1.5)), 1.);
}
