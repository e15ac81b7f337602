in vec2 uv;
uniform sampler2D picture;
uniform vec2 way;                            // from one probe to the next
out vec4 colour;

void main()
{
    const float weights[4] = float[](.214, .186, .122, .085);
    vec3 sum = texture(picture, uv).rgb * weights[0];
    for (int i = 1; i < 4; i++)
        sum += (texture(picture, uv + way * float(i)).rgb + texture(picture, uv - way * float(i)).rgb) * weights[i];
    colour = vec4(sum, 1);
}
