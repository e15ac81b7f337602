in vec2 uv;
uniform sampler2D rough, depth;
uniform mat4 unproject;
uniform vec2 texel;
uniform float farthest;
out vec4 colour;

float away(vec2 uv)
{
    float z = texture(depth, uv).r * 2. - 1.;
    return (unproject[2].z * z + unproject[3].z) / (unproject[2].w * z + unproject[3].w);
}

/// Averages over 5 × 5 pixels that lie about equally far, and adds that distance in 16 bits.
void main()
{
    float here = away(uv), sum = 0., weight = 0.;
    for (int x = -2; x <= 2; x++)
        for (int y = -2; y <= 2; y++)
        {
            vec2 near = uv + vec2(x, y) * texel;
            float apart = away(near) - here, w = 1. / (1. + 40. * apart * apart);
            sum += texture(rough, near).r * w;
            weight += w;
        }
    float steps = clamp(here / farthest, 0., 1.) * 255.;
    colour = vec4(sum / weight, floor(steps) / 255., fract(steps), 1.);
}
