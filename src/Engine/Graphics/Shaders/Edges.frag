in vec2 uv;
uniform sampler2D picture;
uniform vec2 texel;
out vec4 colour;

float light(vec3 c) { return dot(c, vec3(.30, .59, .11)); }

float beside(ivec2 at, int x, int y) { return light(texelFetch(picture, clamp(at + ivec2(x, y), ivec2(0), textureSize(picture, 0) - 1), 0).rgb); }

/// Where light and dark meet, blurs along the edge between them, so that its steps disappear.
void main()
{
    ivec2 at = ivec2(uv / texel);
    vec3 here = texelFetch(picture, at, 0).rgb;
    colour = vec4(here, 1);
    float middle = light(here), leftDown = beside(at, -1, -1), rightDown = beside(at, 1, -1), leftUp = beside(at, -1, 1), rightUp = beside(at, 1, 1);
    float least = min(middle, min(min(leftDown, rightDown), min(leftUp, rightUp)));
    float most = max(middle, max(max(leftDown, rightDown), max(leftUp, rightUp)));
    if (most - least < max(.04, most * .125)) return;

    vec2 along = vec2(leftDown + rightDown - leftUp - rightUp, leftUp + leftDown - rightUp - rightDown);
    along = normalize(along + 1e-5);
    vec2 far = clamp(along / (min(abs(along.x), abs(along.y)) * 8. + .01), -2., 2.);
    vec3 close = (texture(picture, uv - along * .5 * texel).rgb + texture(picture, uv + along * .5 * texel).rgb) * .5;
    vec3 wide = close * .5 + (texture(picture, uv - far * texel).rgb + texture(picture, uv + far * texel).rgb) * .25;
    float seen = light(wide);
    colour = vec4(seen < least || seen > most ? close : wide, 1);
}
