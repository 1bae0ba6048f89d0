import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** How long it is until a banner's tournament starts or ends. */
CountDownLabel {
    required property var card

    targetTime: card.until ?? new Date(0)
    label: card.phase === "coming" ? "to_start" : "to_end"
    endedText: card.phase === "finished" ? Texts.of("tournament_over") : ""
    textSize: 32
}
