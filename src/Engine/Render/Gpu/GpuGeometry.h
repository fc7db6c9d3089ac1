// The triangles that the graphics card holds: baked meshes while they are in use, and the quads of the moment.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <span>

#include "Engine/Render/DrawCounts.h"
#include "Engine/Render/Quads.h"

namespace Engine {

struct BakedMesh;

class GpuGeometry {
 public:
  GpuGeometry();
  ~GpuGeometry();
  GpuGeometry(const GpuGeometry&) = delete;
  GpuGeometry& operator=(const GpuGeometry&) = delete;

  // Starts the counts again, and frees the meshes that have not been asked for in a long time.
  void BeginFrame();
  void Keep(const std::shared_ptr<const BakedMesh>& mesh);
  void Forget(const std::shared_ptr<const BakedMesh>& mesh);

  void Draw(const std::shared_ptr<const BakedMesh>& mesh);
  void Draw(std::span<const Quads::Vertex> vertices);
  void CoverTarget();

  DrawCounts counts;

 private:
  struct HeldMesh {
    unsigned array = 0;
    std::array<unsigned, 2> buffers{};
    int64_t lastFrame = 0;
  };

  static void Free(const HeldMesh& held);
  void Count(size_t corners);

  std::map<std::shared_ptr<const BakedMesh>, HeldMesh> m_meshes;
  HeldMesh m_quads, m_nothing;
  int64_t m_frame = 0;
};

}  // namespace Engine
