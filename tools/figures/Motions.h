#pragma once

#include "engine/figure/FigureData.h"

#include <string>

namespace Tools {

// Adds the animations of a motion file to the figure, whose bones and slots are known already; one that it
// has is replaced. A file line moves one value of one bone or slot:
//
//     bow:
//       length: 1.6              # or cycle: 1.6, whose values all return to where they began
//       events: 0.4 hit
//       torso.turn: 0 0, 0.5 -40 out, 1.1 -40, 1.6 0
//       eyes.show: 0 closed, 1.2 open
//
// The values are degrees against the clock, lengths of the drawing (y upwards) and factors. The word after a
// value says how it gets there: line, in, out, snap, wind (draws back first), back (shoots over), bounce;
// else softly. "like: walk" takes over what another animation does, "end: 0.8" breaks off there.
void AddMotions(const std::string& path, float unitsPerStep, Engine::FigureData& figure);
// Once all are there: what an animation that breaks off would still have done.
void DropWhatIsNeverSeen(Engine::FigureData& figure);

} // namespace Tools
