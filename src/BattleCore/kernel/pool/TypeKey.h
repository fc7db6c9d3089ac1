// A value that tells C++ types, or methods, apart without run-time type information.
#pragma once

namespace BattleCore {

using TypeKey = const void*;

// The variable is writable so that no linker folds the keys of two types into one.
template <class T>
TypeKey KeyOfType() {
  static char key;
  return &key;
}

// Comparing the methods' own addresses would not do: linkers fold functions that have the same code.
template <auto Method>
TypeKey KeyOfMethod() {
  static char key;
  return &key;
}

}  // namespace BattleCore
