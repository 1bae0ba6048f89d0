import QtQuick
import Brisundal.Pages

RateView {
    dialog: DialogRate { open: true; touched: true; stars: 4 }
}
