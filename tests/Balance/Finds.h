// What comes by luck and is worn: talents, beads, the spirits of treasures, dragon-soul pieces.
#pragma once

#include "Balance/Tries.h"

namespace StandIn {

// Puts on the best that the role has found, and gives up the rest for what that brings.
void SortFinds(ServedRole& role);
// Adds the steps of those that are worn.
void ListFinds(ServedRole& role, Tries& tries);
// Three books of mount skills that are learned already become another book.
void MergeBooks(ServedRole& role);

}  // namespace StandIn
