// A whole rank list: the first three on the podium, the others in rows, and the role's own row below.
#pragma once

#include <array>

#include "GameLogic/common/rank/RankRow.h"
#include "GameLogic/ui/RecycledCells.h"

namespace TzGame {

class RankBoard : public RankBoard_tpl {
 public:
  // What is ranked: the heading of the values, and the icon before each; an empty name shows none. On the podium only
  // vacant places have it.
  void SetColumn(const std::string& title, const std::string& icon);
  // `entries` stand in the order of their places, from the first. The list keeps the place to which it is scrolled.
  void Fill(const std::vector<RankEntry>& entries, const RankEntry& self);
  void ToStart() { m_rows.toStart(); }

 private:
  void OnCreate() override;
  void ShowValueIcon(const ImageHandle& icon, bool hasValue) const;

  std::array<Ref<PodiumPlace>, 3> m_podium;
  RecycledCells<RankRow> m_rows;
  std::string m_valueIcon;
};

}  // namespace TzGame
