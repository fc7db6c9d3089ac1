// What the role owns and is worth, by name: its attributes, currencies and goods. The viewer prints what a step
// changed.
#pragma once

#include <map>
#include <string>

namespace StandIn {
class Player;
}

using RoleFigures = std::map<std::string, double>;

RoleFigures FiguresOf(const StandIn::Player& player);
// "攻击 60 > 63", a line each.
std::string ChangesBetween(const RoleFigures& before, const RoleFigures& after);
