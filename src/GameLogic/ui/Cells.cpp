#include "GameLogic/ui/Cells.h"

#include <algorithm>

#include "GameLogic/app/DLogger.h"

namespace TzGame {
namespace {

// Far more than any short list has. A count may come from the server, and each cell costs time and memory.
constexpr size_t kMostCells = 500;

}  // namespace

void CellsBase::Resize(UIWindowBase& owner, SceneObject* parent, SceneObject* original, size_t count, Factory create) {
  m_owner = owner;
  if (!m_owner || parent == nullptr) return;
  if (original != nullptr) original->SetActive(false);
  if (count > kMostCells) {
    DLogger::Error("{0} gets {1} of {2} cells", parent->Name(), kMostCells, count);
    count = kMostCells;
  }
  while (m_cells.size() < count) {
    UIWindowWidget* cell = create(owner, original, parent);
    if (cell == nullptr) break;
    m_cells.emplace_back(cell);
  }
  m_usedCount = std::min(count, m_cells.size());
  for (size_t i = 0; i < m_cells.size(); ++i) m_cells[i]->Show(i < m_usedCount);
}

}  // namespace TzGame
