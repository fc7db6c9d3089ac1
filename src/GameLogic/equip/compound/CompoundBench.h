// What lies ready to be compounded on one tab: the things to pick from, those that are picked, and what they make.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "GameLogic/role/PlayerEquipData.h"

namespace TzGame {

class CompoundBench {
 public:
  static constexpr size_t kSlotCount = 3;

  struct Entry {
    uint32_t itemId = 0;
    uint32_t gid = 0;
    uint32_t countLeft = 0;
    bool isPicked = false;
    bool isBarred = false;
    bool hasEnough = false;
  };
  struct Input {
    uint32_t itemId = 0;
    std::string countText = {};
  };
  struct Plan {
    std::vector<Input> inputs;
    // The empty slots are shut rather than waiting for a pick.
    bool isFixed = false;
    uint32_t resultId = 0;
    std::string description = {};  // in place of the result's own
    bool isReady = false;
  };

  static std::unique_ptr<CompoundBench> For(ComposeType type);
  virtual ~CompoundBench() = default;

  virtual std::vector<Entry> Entries() const = 0;
  virtual Plan CurrentPlan() const = 0;
  virtual void Pick(const Entry& entry) = 0;
  virtual void Compound() const = 0;

  virtual void TakeBack(size_t /*slot*/) {}
  virtual void ClearPicks() {}
  // Called after a change of the bag.
  virtual void DropWhatIsGone() {}
};

}  // namespace TzGame
