#pragma once

#include "event.h"

#include <QDateTime>
#include <QList>
#include <QVector3D>

// Values, lists and events that features share without knowing each other. Each is a type of its own, of which a game has
// one; nothing is stored, a new game starts afresh. No feature uses them yet:
//
//     struct SoundOn : BoolVariable {};
//     game.the<SoundOn>().onValueChanged.subscribe(this, [this](bool on) { … });
//     game.the<SoundOn>().setValue(true);

/** A value that tells on its being set, by default also when it stays the same. */
template <class T> class VariableAsset {
public:
    explicit VariableAsset(T defaultValue = T(), bool raiseEventEvenIfValueIsTheSame = true)
        : m_defaultValue(defaultValue)
        , m_value(defaultValue)
        , m_raiseEventEvenIfValueIsTheSame(raiseEventEvenIfValueIsTheSame)
    {
    }

    const T& value() const { return m_value; }
    void setValue(T value)
    {
        if (!m_raiseEventEvenIfValueIsTheSame && value == m_value) return;
        m_value = value;
        onValueChanged.raise(value);
    }
    void setValueFrom(const VariableAsset& other) { setValue(other.value()); }
    void resetValueToDefault() { setValue(m_defaultValue); }

    Event<T> onValueChanged;

private:
    const T m_defaultValue;
    T m_value;
    const bool m_raiseEventEvenIfValueIsTheSame;
};

template <class T> class NumberVariable : public VariableAsset<T> {
public:
    using VariableAsset<T>::VariableAsset;
    void addValue(int amount) { this->setValue(this->value() + amount); }
    void subtractValue(int amount) { this->setValue(this->value() - amount); }
};

/** A list that tells on its changes, except on `remove`. */
template <class T> class ListAsset {
public:
    const QList<T>& value() const { return m_value; }

    void setList(const QList<T>& list)
    {
        m_value = list;
        tell();
    }
    void add(const T& item)
    {
        m_value.append(item);
        tell();
    }
    void insert(qsizetype index, const T& item)
    {
        m_value.insert(index, item);
        tell();
    }
    void replace(qsizetype index, const T& item)
    {
        m_value.replace(index, item);
        tell();
    }
    void removeAt(qsizetype index)
    {
        m_value.removeAt(index);
        tell();
    }
    void clear()
    {
        m_value.clear();
        tell();
    }
    /** Removes the first such item, silently; false when there is none. */
    bool remove(const T& item) { return m_value.removeOne(item); }

    Event<QList<T>> onListChanged;

private:
    void tell() { onListChanged.raise(QList<T>(m_value)); } // a copy: handlers may change the list

    QList<T> m_value;
};

/** `raise` it with a value, or an ActionEvent without one. */
template <class T> using EventAsset = Event<T>;
using ActionEvent = Event<>;

using BoolVariable = VariableAsset<bool>;
using DateTimeVariable = VariableAsset<QDateTime>;
using FloatVariable = VariableAsset<float>;
using IntVariable = NumberVariable<int>;
using LongVariable = NumberVariable<qint64>;
using StringVariable = VariableAsset<QString>;
using Vector3Variable = VariableAsset<QVector3D>;

using FloatListAsset = ListAsset<float>;
using IntListAsset = ListAsset<int>;
using ShortListAsset = ListAsset<short>;
using StringListAsset = ListAsset<QString>;

using BoolEvent = EventAsset<bool>;
using FloatEvent = EventAsset<float>;
using IntEvent = EventAsset<int>;
using LongEvent = EventAsset<qint64>;
using StringEvent = EventAsset<QString>;
using Vector3Event = EventAsset<QVector3D>;
