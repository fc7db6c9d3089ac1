// The cell of an entry of the random-skill library, or of goods that the merchant sells. Another size or arrangement is
// a copy of its template: `m_itemSkill =SkillItem`.
#pragma once

#include "UI/common/SkillItem.ui.h"

namespace ResDef {
struct ItemAttributeData;
}

namespace TzGame {

class SkillItem : public SkillItem_tpl {
 public:
  struct Parts {
    bool name = false;
    bool quality = false;
    bool tip = false;  // a long press explains the entry
  };

  // An entry that is missing, or not meant to be seen, hides the cell.
  void RefreshData(int librarySkillId, const Parts& shown);
  void SetIconGray(bool gray);

  // The merchant's goods with their price, and whether those of that index have been bought.
  void RefrashData(const ResDef::ItemAttributeData& goods);
  void SetHasBuy(int index);

 private:
  void OnDestroy() override;
  void OnLongPress(bool pressed) const;

  int m_curLibrarySkillId = 0;
  bool m_hasTip = false;
};

}  // namespace TzGame
