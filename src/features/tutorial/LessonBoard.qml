import Brisundal.Match
import Brisundal.Tutorial

/** The score sheet of the lessons. The first time it is laid row by row. */
SheetBoard {
    dealt: NewNewMainTutorialManager.laying
}
