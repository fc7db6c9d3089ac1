// The triangles that the graphics card holds: baked meshes while they are in use, and the quads of the moment.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <span>

#include "Engine/Render/DrawCounts.h"
#include "Engine/Render/Quads.h"
#include "Engine/Render/ShaderProgram.h"

namespace Engine {

struct BakedMesh;

class GpuGeometry {
 public:
  // A software driver keeps all triangles of a picture until it has drawn them, and their memory for long after that.
  // So it gets them bit by bit.
  static constexpr size_t kCornersAtOnce = 3 * 20'000;

  explicit GpuGeometry(Driver driver);
  ~GpuGeometry();
  GpuGeometry(const GpuGeometry&) = delete;
  GpuGeometry& operator=(const GpuGeometry&) = delete;

  // Starts the counts again. While the meshes take too much memory, those go that have been idle the longest.
  // A mesh that somebody still holds stays, as nobody else has its triangles.
  void BeginFrame();
  void Keep(const std::shared_ptr<const BakedMesh>& mesh);
  // It goes with the next frame, unless that keeps it.
  void Forget(const std::shared_ptr<const BakedMesh>& mesh);
  // Else it goes to the card when it is first drawn.
  void Send(const std::shared_ptr<const BakedMesh>& mesh);

  void Draw(const std::shared_ptr<const BakedMesh>& mesh, size_t firstIndex, size_t endIndex);
  void Draw(std::span<const Quads::Vertex> vertices);
  void CoverTarget();

  DrawCounts counts;

 private:
  struct HeldMesh {
    unsigned array = 0;
    std::array<unsigned, 2> buffers{};
    size_t byteCount = 0;
    int64_t lastFrame = 0;
  };

  using HeldMeshes = std::map<std::shared_ptr<const BakedMesh>, HeldMesh>;

  static void Free(const HeldMesh& held);
  void Drop(HeldMeshes::iterator mesh);
  void Count(size_t corners);
  void AwaitDriver(size_t newCorners);

  Driver m_driver;
  size_t m_cornersWaiting = 0;
  HeldMeshes m_meshes;
  size_t m_meshBytes = 0;
  HeldMesh m_quads, m_nothing;
  int64_t m_frame = 0;
};

}  // namespace Engine
