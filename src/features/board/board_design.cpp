#include "board_design.h"

#include <QColor>

QVariantMap SnakeAndLadderDesignerData::userInfo(int slot)
{
    static const std::pair<QString, QColor> colours[] = { { "red", "#ff6b7a" }, { "blue", "#4fb2ff" }, { "gold", "#ffc52e" },
        { "purple", "#c184ff" }, { "green", "#5fdc62" }, { "pink", "#ff8cc6" } };
    const auto& [name, colour] = colours[size_t(std::max(0, slot)) % std::size(colours)];
    return {
        { "color", colour },
        { "localizeKey", "board_color_" + name },
        { "piece", "board_piece_" + name },
        { "mark", "board_mark_" + name },
    };
}

QPoint SnakeAndLadderDesignerData::placeOf(int index, int size)
{
    if (size < 1) return {};
    const int row = index / size, along = index % size;
    return { row % 2 ? size - 1 - along : along, row };
}

QPointF SnakeAndLadderDesignerData::middleOf(int index, int size)
{
    const QPoint place = placeOf(index, size);
    return QPointF(place.x() + 0.5, size - place.y() - 0.5) / std::max(1, size);
}
