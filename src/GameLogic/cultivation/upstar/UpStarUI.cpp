/*
 * Draws a star-raising window from nothing but its caller's handle. Init stores the handle and
 * hooks its event; Refresh then asks GetDataFunc for a fresh UpStarParam each time and redraws
 * every block from it, so no old values are kept between redraws. The button runs the caller's
 * callback, and the window learns of the result through the events that lead back to Refresh.
 */
#include "GameLogic/cultivation/upstar/UpStarUI.h"

#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void OpenUpStarUI(const UpStarDataHanlde& handle) { ShowWith(&UpStarUI::Init, handle); }

void UpStarUI::OnCreate() {
  HideModelsBeneath(*this);
  m_btnClose.click([this] { Close(); });
  AddUIEvent(IActorLogicEvent::OnMainPlayerEquipChange, [this] { Refresh(); });
}

void UpStarUI::Init(const UpStarDataHanlde& handle) {
  if (!handle.GetDataFunc) return;
  m_dataHandle = handle;
  // Handlers added for an earlier handle stay registered, so each remembers the count at its
  // binding. After a second Init the count is 2, and the handler bound at 1 does nothing.
  const Delegate<void()> refreshWhileBound = [this, bound = ++m_handleCount] {
    if (bound == m_handleCount) Refresh();
  };
  if (handle.RefrshEventType) AddUIEvent(*handle.RefrshEventType, refreshWhileBound);
  Refresh();
}

void UpStarUI::Refresh() {
  constexpr int kStarSpacing = 9;
  // The bag event is hooked in OnCreate, before Init has given a handle.
  if (!m_dataHandle.GetDataFunc) return;
  const std::optional<UpStarParam> param = m_dataHandle.GetDataFunc();
  if (!param) return Close();

  m_textName.text(param->m_textTitleName);
  m_goPicture.show(!param->m_icon.empty());
  if (!param->m_icon.empty()) m_imgPicture.sprite(param->m_icon);
  UICommonCfg::SetFashionStar(param->m_curStarCnt, m_itemStars.as<FashionStarNode>(), kStarSpacing);
  RefreshAttr(*param);

  m_goDes.show(!param->m_textDes.empty());
  m_itemDesHead.m_textTitle.text(param->m_textDesTitle);
  m_textDes.text(param->m_textDes);

  m_goMaterial.show(param->m_material.itemId != 0);
  m_itemMaterialHead.m_textTitle.text(param->m_textMaterialTitle);
  m_itemCost->FillEither(param->m_material, param->m_material2);

  m_btnUpStar.show(!param->m_isMaxStar);
  // Either material is enough. The second counts only if it has an item id, so an unset one cannot
  // light the button.
  m_btnUpStar.grey(!param->m_material.HasItem() && (param->m_material2.itemId == 0 || !param->m_material2.HasItem()));
  m_btnUpStar.click(param->BtnCB);
  m_textMaxStar.show(param->m_isMaxStar);
  m_textMaxStar.text(param->m_textMaxStar);
}

void UpStarUI::RefreshAttr(const UpStarParam& param) {
  m_goPro.show(!param.m_attrImpactDatas.empty());
  m_itemProHead.m_textTitle.text(param.m_textProTitle);
  std::vector<ResDef::ResAttrImpactData> now;
  std::vector<ResDef::ResAttrImpactData> next;
  for (size_t i = 0; i < param.m_attrImpactDatas.size(); ++i) {
    if (!AttrHelper::IsSet(param.m_attrImpactDatas[i])) continue;
    now.push_back(param.m_attrImpactDatas[i]);
    if (param.m_isMaxStar) continue;
    // Keeps both lists the same length when the next star has fewer entries. With three attributes
    // now, the second unset, and two next, the pairs are first with first and third with an empty
    // one.
    next.push_back(i < param.m_nextAttrImpactDatas.size() ? param.m_nextAttrImpactDatas[i]
                                                          : ResDef::ResAttrImpactData{});
  }
  m_itemAttrs->Fill(AttrSteps(now, next));
}

}  // namespace TzGame
