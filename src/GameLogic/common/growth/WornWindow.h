// The base of the windows of the mount and of the wings: the model with its name and score, above four or five pages.
// Its template is a copy, `window WingMainUI =WornWindow base=WornWindow`.
#pragma once

#include "GameLogic/common/growth/WornGrowth.h"
#include "UI/common/WornGrowth.ui.h"

namespace TzGame {

class ModelView;

class WornWindow : public WornWindow_tpl {
 public:
  // Shows the costume on the model, or with 0 the one that it has.
  void TryOn(uint32_t fashionId);
  uint32_t TriedFashionId() const { return m_triedFashionId; }

 protected:
  // For OnCreate, after the pages are bound.
  void Start(const WornGrowth& growth);
  // A page whose function is shut says so, and the one that is there stays.
  void SwitchTo(int page);

  virtual void ShowModel(ModelView& view, uint32_t fashionId) = 0;
  // The rules behind the question mark of that page; without any it has none.
  virtual TextId RulesOf(int page) const = 0;

 private:
  bool IsShut(int page) const;
  void Fill();

  const WornGrowth* m_growth = nullptr;
  uint32_t m_triedFashionId = 0;
};

}  // namespace TzGame
