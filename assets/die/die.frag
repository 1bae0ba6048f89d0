#version 440

// A cube of size 1 with round edges, drawn on a flat square: each pixel looks for itself where its line of sight meets the
// die. So every edge is smooth at any size. `assets/make/die.py` translates this.

layout(location = 0) in vec3 place;
layout(location = 1) in vec3 sight;
layout(location = 2) in vec3 lamp;
layout(location = 3) in vec3 glint;
layout(location = 0) out vec4 color;
layout(binding = 1) uniform sampler2D skin; // a cover: one to three in the lower row, four to six above

layout(std140, binding = 0) uniform Settings { // as in die.vert
    mat4 qt_Matrix;
    float qt_Opacity;
    float room;
    float edge;
    float nearness;
    float glow;
    vec4 turn;
    vec3 light;
};

const float core = 0.37; // half of a face's flat part
const float bend = 0.13; // the radius of the edges

/** Where on the skin a point is, from -0.5 to 0.5 on every axis. Opposite faces add up to seven. DieMotion knows them, too. */
vec2 onSkin(vec3 normal, vec3 point)
{
    vec3 size = abs(normal), side = sign(normal);
    vec2 face, spot;
    if (size.z >= max(size.x, size.y)) { // one and six
        face = side.z > 0 ? vec2(0, 0) : vec2(2, 1);
        spot = vec2(side.z * point.x, point.y);
    } else if (size.x >= size.y) { // three and four
        face = side.x > 0 ? vec2(2, 0) : vec2(0, 1);
        spot = vec2(-side.x * point.z, point.y);
    } else { // five and two
        face = side.y > 0 ? vec2(1, 1) : vec2(1, 0);
        spot = vec2(point.x, -side.y * point.z);
    }
    return vec2(0, 1) + vec2(1, -1) * (face + spot + 0.5) / vec2(3, 2);
}

void main()
{
    float pixel = length(dFdx(place));
    float reach = bend - pixel / 2; // what just misses the die is partly covered
    vec3 ray = normalize(sight);
    vec3 depth = (core + reach + place * sign(ray)) / max(abs(ray), 1e-3); // below the faces of a cube with sharp edges
    vec3 point = place - ray * clamp(min(depth.x, min(depth.y, depth.z)), -1, 1);

    // The die is all that is within `reach` of its core, of which a side, an edge or a corner is nearest. So the ray meets a
    // plane, a tube or a ball; and where it does, something else may be nearest. Four steps always suffice.
    for (int i = 0; i < 4; ++i) {
        vec3 beyond = point - clamp(point, -core, core);
        if (abs(dot(beyond, beyond) - reach * reach) < 1e-5) break; // it is there, at once on a flat part
        vec3 across = ray * vec3(notEqual(beyond, vec3(0)));
        float speed = max(dot(across, across), 1e-3), way = dot(beyond, across) / speed;
        float miss = dot(beyond, beyond) - way * way * speed;
        way += sqrt(max(0, (reach * reach - miss) / speed));
        point -= ray * way;
        if (abs(way) < 1e-3) break; // it can't get nearer
    }
    vec3 nearest = clamp(point, -core, core);
    float away = distance(point, nearest);
    float cover = clamp(1 - (away - reach) / pixel, 0, 1);

    vec3 normal = (point - nearest) / away;
    vec3 size = abs(normal);
    vec3 slope = normal / max(size.x, max(size.y, size.z));
    vec3 around = bend * slope * (1 - 0.215 * slope * slope); // an angle, or the edges would stretch the skin
    // How much of the skin this pixel shows. Its neighbours may be on other faces, so they can't tell.
    float shown = pixel / max(0.02, -dot(normal, ray));
    vec3 paint = textureGrad(skin, onSkin(normal, (nearest + around) / (2 * core + bend * radians(90))),
        vec2(shown / 3, 0), vec2(0, shown / 2)).rgb;

    float lit = glow + max(0, dot(normal, lamp));
    float dull = 1 + 28 * (1 - dot(normal, glint));
    vec3 seen = sqrt(min(paint * paint * lit + 0.15 / (dull * dull * dull * dull), 1)); // light adds up in squares
    color = vec4(seen, 1) * cover * qt_Opacity;
}
