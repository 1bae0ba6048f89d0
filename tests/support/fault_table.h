#pragma once

#include "walk.h"

/**
 * A row of the fault table: a command that charges or grants. See tests/README.md.
 *
 * It is tried refused, lost, cut, garbled and tapped twice. Each time the player must find a way on and end up holding
 * what the server says; and of two taps only one may reach the server.
 */
struct FaultRow {
    QString command;
    QString reply {}; ///< what the reply is called, if not like the command
    std::function<void(Walk&)> reach; ///< from the start of the program to where it can be asked
    QString control {}; ///< that asks it
    std::function<void(Walk&)> ask {}; ///< instead, where no control does
    QString wayOn {}; ///< a control that must work afterwards, unless the game has gone to the menu
    bool asksAgain = false; ///< after a fault, the way on is to ask once more
};

/** `static const bool known = addFaultRow("extraRoll", { … });` */
bool addFaultRow(const QString& name, const FaultRow& row, Walk::Line = Walk::Line::current());

/** Ends the walk unless the game holds what the server does. */
void compareHoldings(Walk& walk, Walk::Line = Walk::Line::current());
