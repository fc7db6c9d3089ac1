#include "Engine/Scene/ObjectMemory.h"

#ifdef __linux__
#include <sys/mman.h>
#endif

#include <array>
#include <cstdlib>
#include <new>
#include <utility>

namespace Engine {
namespace {

// Sizes are rounded up to these steps. Each has its own list of free blocks.
constexpr size_t kStep = 16;
constexpr size_t kLargestBlock = 1024;
// The system has pages of this size too, and hands out one of them much sooner than hundreds of its small ones.
constexpr size_t kSlabBytes = 2 << 20;

struct FreeBlock {
  FreeBlock* next;
};

std::array<FreeBlock*, kLargestBlock / kStep + 1> g_freeBlocks;
std::byte* g_slabRest = nullptr;
std::byte* g_slabEnd = nullptr;

void BeginSlab() {
  void* slab = std::aligned_alloc(kSlabBytes, kSlabBytes);
  if (!slab) throw std::bad_alloc();
#ifdef MADV_HUGEPAGE
  madvise(slab, kSlabBytes, MADV_HUGEPAGE);
#endif
  g_slabRest = static_cast<std::byte*>(slab);
  g_slabEnd = g_slabRest + kSlabBytes;
}

size_t StepsOf(size_t bytes) { return (bytes + kStep - 1) / kStep; }

// The checks for faulty memory accesses need to see each object by itself.
#ifdef __SANITIZE_ADDRESS__
constexpr bool kUsesSlabs = false;
#else
constexpr bool kUsesSlabs = true;
#endif

}  // namespace

void* ObjectMemory::operator new(size_t bytes) {
  if (!kUsesSlabs || bytes > kLargestBlock) return ::operator new(bytes);
  const size_t steps = StepsOf(bytes);
  if (FreeBlock* block = g_freeBlocks[steps]) {
    g_freeBlocks[steps] = block->next;
    return block;
  }
  if (static_cast<size_t>(g_slabEnd - g_slabRest) < steps * kStep) BeginSlab();
  return std::exchange(g_slabRest, g_slabRest + steps * kStep);
}

void ObjectMemory::operator delete(void* block, size_t bytes) {
  if (!block) return;
  if (!kUsesSlabs || bytes > kLargestBlock) return ::operator delete(block, bytes);
  FreeBlock*& first = g_freeBlocks[StepsOf(bytes)];
  first = new (block) FreeBlock{first};
}

}  // namespace Engine
