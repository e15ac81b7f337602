in vec2 uv;
in vec4 tint;
uniform sampler2D picture;
uniform float grey;   // how much of the colours is lost
out vec4 colour;

#ifdef MASKED
uniform sampler2D mask;
uniform vec3 maskFromPixel[3];   // columns of the way from a pixel to a place in the mask
uniform vec4 maskPart;           // least and greatest place that belongs to the mask

float masked()
{
    vec3 place = maskFromPixel[0] * gl_FragCoord.x + maskFromPixel[1] * gl_FragCoord.y + maskFromPixel[2];
    vec2 at = place.xy / place.z;
    if (any(lessThan(at, maskPart.xy)) || any(greaterThan(at, maskPart.zw))) return 0.;
    return texture(mask, at).a;
}
#else
float masked() { return 1.; }
#endif

void main()
{
    colour = texture(picture, uv) * tint * masked();
    colour.rgb = mix(colour.rgb, vec3(dot(colour.rgb, vec3(.3, .59, .11))), grey);
}
