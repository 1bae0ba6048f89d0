#version 440

// The part of a flat square that a die covers, in the die's own space, where its faces lie across the axes.

layout(location = 0) in vec4 qt_Vertex;
layout(location = 1) in vec2 qt_MultiTexCoord0;
layout(location = 0) out vec3 place; // in edges
layout(location = 1) out vec3 sight; // away from the player
layout(location = 2) out vec3 lamp; // towards it; its length is its strength
layout(location = 3) out vec3 glint; // where a face looks that mirrors the lamp

// The properties of `Die`, by name
layout(std140, binding = 0) uniform Settings {
    mat4 qt_Matrix;
    float qt_Opacity;
    float room;
    float edge;
    float nearness;
    float glow;
    vec4 turn;
    vec3 light;
};

vec3 onDie(vec3 seen)
{
    return seen + 2 * cross(turn.xyz, cross(turn.xyz, seen) - turn.w * seen);
}

/** How far the die reaches from its middle, see die.frag, with its soft edge. What is nearer looks larger. */
float reach(vec3 way)
{
    return (0.37 * dot(abs(onDie(way)), vec3(1)) + 0.15) / (1 - 0.77 * nearness);
}

void main()
{
    vec2 end = vec2(reach(vec3(1, 0, 0)), reach(vec3(0, 1, 0)));
    vec2 seen = clamp((qt_MultiTexCoord0 - 0.5) * vec2(room, -room), -end, end);
    vec3 away = vec3(seen * nearness, -1);
    place = onDie(vec3(seen, 0));
    sight = onDie(away);
    lamp = onDie(light);
    glint = onDie(normalize(normalize(light) - normalize(away)));
    gl_Position = qt_Matrix * vec4(edge * (room / 2 + seen * vec2(1, -1)), 0, 1);
}
