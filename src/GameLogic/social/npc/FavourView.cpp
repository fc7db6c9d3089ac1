#include "GameLogic/social/npc/FavourView.h"

#include <algorithm>

#include "GameBase/services/DUIUitl.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void FavourView::Fill(const net::CSMenPaiNpcEntry* npc) {
  const net::CSMenPaiNpcEntry now = npc ? *npc : net::CSMenPaiNpcEntry{};
  const auto* level = MenPaiCfgMgr::GetNextHaoGanCfg(now.HaoGanDuLv);
  if (level == nullptr) return;
  m_imgState.sprite(level->Icon);
  m_textState.text(level->HaoGanName);
  DUIUitl::SetGradientColor(m_textState.rect(), {.colorTop = UICommonCfg::ParseColor(level->TopColor),
                                                 .colorBottom = UICommonCfg::ParseColor(level->BottomColor),
                                                 .colorLeft = Color::White(),
                                                 .colorRight = Color::White()});
  // The highest level needs nothing more.
  const uint32_t need = level->NeedHaoGanDu;
  m_itemBar.m_imgFill.fill(need == 0 ? 1 : std::min(static_cast<float>(now.HaoGanDu) / static_cast<float>(need), 1.f));
  m_itemBar.m_textProgress.text(need == 0 && now.HaoGanDu == 0 ? "" : Format("{0}/{1}", now.HaoGanDu, need));

  const auto last = std::exchange(m_last, now);
  if (last && (last->MenPaiNpcID == now.MenPaiNpcID || last->MenPaiNpcID == 0) &&
      (now.HaoGanDuLv > last->HaoGanDuLv || now.HaoGanDu > last->HaoGanDu)) {
    PlayRise();
  }
}

// Its motions start anew whenever it appears.
void FavourView::PlayRise() {
  m_goRise.show(false);
  m_goRise.show(true);
}

}  // namespace TzGame
