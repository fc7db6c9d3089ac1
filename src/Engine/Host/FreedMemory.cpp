#include "Engine/Host/FreedMemory.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace Engine::FreedMemory {

void ReturnLargeBlocks() {
#ifdef __GLIBC__
  // Smaller ones come and go with every model that a software driver draws.
  mallopt(M_MMAP_THRESHOLD, 1 << 20);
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
