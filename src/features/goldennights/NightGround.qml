import QtQuick
import Brisundal.Kit

/** The colours of golden nights: gold on a deep blue. */
Ground {
    high: "#2b2a8c"
    low: "#17155c"
    rim: "#ffd65a"
    edge: "#0c0a38"
}
