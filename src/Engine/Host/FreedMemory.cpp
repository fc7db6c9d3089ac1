#include "Engine/Host/FreedMemory.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace Engine::FreedMemory {

void KeepLittle() {
#ifdef __GLIBC__
  // All threads fill the gaps of one heap. Each kept some twenty megabytes of its own, and they wait for each other
  // only with large blocks.
  mallopt(M_ARENA_MAX, 1);
  // Blocks from this size on go back at once. Smaller ones come and go with every model that a software driver draws.
  mallopt(M_MMAP_THRESHOLD, 256 << 10);
  // Or the heap's end would be given back and taken again in every frame.
  mallopt(M_TRIM_THRESHOLD, 16 << 20);
#endif
}

void ReturnAll() {
#ifdef __GLIBC__
  malloc_trim(0);
#endif
}

}  // namespace Engine::FreedMemory
