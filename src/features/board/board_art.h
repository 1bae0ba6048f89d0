#pragma once

#include <QQuickPaintedItem>

/** The snakes and ladders of one board. They are painted once; a piece that slides asks for their lines. */
class BoardArt : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int size MEMBER m_size NOTIFY changed) ///< cells along a side
    Q_PROPERTY(QVariantList links MEMBER m_links NOTIFY changed) ///< `snake` or not, and the cells `from` and `to`

public:
    explicit BoardArt(QQuickItem* parent = nullptr);

    /** Where one is after that part of the way between two cells: on the snake if there is one, else straight ahead. */
    Q_INVOKABLE QPointF along(int from, int to, double part) const;

    void paint(QPainter* painter) override;

signals:
    void changed();

private:
    // Lengths are in cells
    QPointF middleOf(int cell) const;
    QPointF onSnake(int head, int tail, double part) const;
    void paintLadder(QPainter& painter, int foot, int top) const;
    void paintSnake(QPainter& painter, int head, int tail, int look) const;

    int m_size = 0;
    QVariantList m_links;
};
