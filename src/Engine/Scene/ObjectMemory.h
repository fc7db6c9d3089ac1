// Memory for scene objects and their components, of which a window has thousands. It is quicker than the general heap,
// since the main thread alone takes it, and what a closed window leaves serves the next one.
#pragma once

#include <cstddef>

namespace Engine {

class ObjectMemory {
 public:
  static void* operator new(size_t bytes);
  static void operator delete(void* block, size_t bytes);
};

}  // namespace Engine
