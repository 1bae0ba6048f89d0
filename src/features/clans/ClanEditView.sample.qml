import QtQuick
import Brisundal.Clans

ClanEditView { }
