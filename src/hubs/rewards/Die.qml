import QtQuick

/** One die, in the middle of a square that has room for any turn. See `assets/die/die.frag`. */
ShaderEffect {
    readonly property real room: 1.63 ///< in edges

    property real edge
    property CoverSkin skin
    property quaternion turn ///< in a space whose y axis points up, and z to the player
    property real nearness: 0 ///< how much larger is what is an edge nearer; 0 where many dice lie side by side
    property vector3d light: Qt.vector3d(-0.26, 0.73, 0.55) ///< where it comes from; its length is its strength
    property real glow: 0.39 ///< the light from everywhere

    opacity: skin?.status === Image.Loading ? 0 : 1 // its skin is still being read
    width: room * edge
    height: width
    vertexShader: "qrc:/assets/die/die.vert.qsb"
    fragmentShader: "qrc:/assets/die/die.frag.qsb"
}
