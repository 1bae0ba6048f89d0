import QtQuick
import Brisundal.Menu

MenuScene { }
