layout(location = 0) in vec3 corner;
layout(location = 1) in vec3 cornerNormal;
layout(location = 2) in vec4 cornerPaint;    // alpha: how openly the corner lies
layout(location = 3) in vec2 cornerFinish;   // gloss; kind / 255
layout(location = 4) in vec4 poseX;          // one instance: the columns of its pose
layout(location = 5) in vec4 poseY;
layout(location = 6) in vec4 poseZ;
layout(location = 7) in vec4 poseTint;
layout(location = 8) in float poseFill;      // height in the mesh above which nothing is drawn
uniform mat4 toClip;
uniform float swell;                         // grows the mesh along its normals, in world units

#ifdef COLOURS
uniform mat4 toSun;
uniform vec4 toDepth;                        // how far from the viewer
out vec3 place, normal, sunPlace;
out vec4 paint;
out vec4 finish;                             // gloss, kind, how far from the viewer, how far below the liquid's surface
flat out vec4 tint;

/// From screen colours to light.
vec3 linear(vec3 x) { return x * (x * (x * .305306 + .682171) + .012523); }
#endif

void main()
{
    vec3 way = normalize(vec3(dot(poseX.xyz, cornerNormal), dot(poseY.xyz, cornerNormal), dot(poseZ.xyz, cornerNormal)));
    vec4 local = vec4(corner, 1);
    vec4 world = vec4(dot(poseX, local), dot(poseY, local), dot(poseZ, local), 1);
    world.xyz += way * swell;
    gl_Position = toClip * world;
#ifdef COLOURS
    place = world.xyz;
    normal = way;
    sunPlace = (toSun * world).xyz * .5 + .5;
    paint = vec4(linear(cornerPaint.rgb), cornerPaint.a);
    tint = vec4(linear(poseTint.rgb), poseTint.a);
    finish = vec4(cornerFinish.x, cornerFinish.y * 255., dot(toDepth, world), poseFill - corner.y);
#endif
}
