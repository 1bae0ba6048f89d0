#version 440

// The square on which a die is drawn, in the die's own space, where its faces lie across the axes.

layout(location = 0) in vec4 qt_Vertex;
layout(location = 1) in vec2 qt_MultiTexCoord0;
layout(location = 0) out vec3 place; // in edges
layout(location = 1) out vec3 sight; // away from the player
layout(location = 2) out vec3 lamp; // towards it; its length is its strength

// The properties of `Die`, by name
layout(std140, binding = 0) uniform Settings {
    mat4 qt_Matrix;
    float qt_Opacity;
    float room;
    float nearness;
    float glow;
    vec4 turn;
    vec3 light;
};

vec3 onDie(vec3 seen)
{
    return seen + 2 * cross(turn.xyz, cross(turn.xyz, seen) - turn.w * seen);
}

void main()
{
    vec2 seen = (qt_MultiTexCoord0 - 0.5) * vec2(room, -room);
    place = onDie(vec3(seen, 0));
    sight = onDie(vec3(seen * nearness, -1));
    lamp = onDie(light);
    gl_Position = qt_Matrix * qt_Vertex;
}
