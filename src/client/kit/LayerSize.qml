pragma Singleton
import QtQuick

/**
 * Qt paints a layer in the canvas' units. Where the stage then shows those smaller, as on a tablet, it is jagged, or soft when
 * smoothed. With this size it has a pixel for each of the screen's, and needs no smoothing:
 *
 *     layer { enabled: true; textureSize: LayerSize.of(width, height) }
 */
QtObject {
    property size scale: Qt.size(1, 1) ///< the stage's

    function of(width: real, height: real): size { return Qt.size(width * scale.width, height * scale.height) }
}
