import QtQuick

/** A place on the screen for a view that the kind of match brings, see `MatchTraits`. The view gets the match. */
Loader {
    property var match
    property url view
    property bool complete: false

    function load() { setSource(view, { match }) }

    onViewChanged: if (complete) load()
    Component.onCompleted: { complete = true; load() }
}
