/*
 * Fills one row for a DianCang art and sends the request to learn it. RefreshData works out the
 * learnt and learnable states once, and the texts, colours and taps then follow from those two.
 * The request leaves m_awaitsStudy set until WuXueActiveResult arrives, which is how the row knows
 * that the answer is its own.
 */
#include "GameLogic/cultivation/wuxue/DianCangItem.h"

#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/cultivation/wuxue/WuXueConfigMgr.h"
#include "GameLogic/cultivation/wuxue/WuXueItem.h"
#include "GameLogic/cultivation/wuxue/WuXueNetMgr.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void DianCangActiveSkillItem::SetValue(uint32_t wuXueId) {
  const WuXueInfo art = CurrentRole()->WuXueData().InfoOrUnlearnt(wuXueId);
  m_itemIcon->Init(art);
  m_itemIcon.grey(!art.IsActive());
  m_textLevel.show(art.IsActive());
  m_textLevel.text(Format("Lv.{0}", art.WuXueLevel()));
}

void DianCangItem::OnCreate() {
  AddUIEvent(IWuXueUI::WuXueActiveResult, [this](bool isLearnt) {
    // The event names no art and reaches every row that listens. The exchange reads and clears the
    // flag in one step, so a later answer to another row stays silent here.
    if (std::exchange(m_awaitsStudy, false)) PlayStudySound(*this, isLearnt);
  });
}

void DianCangItem::RefreshData(const WuXueInfo* info) {
  const uint32_t id = info->WuXueID();
  const bool isLearnt = info->IsActive();
  const bool canLearn = CurrentRole()->WuXueData().CheckDianCangCanActive(*info);
  const ResDef::WuXueLevelUpConfig& level = info->LevelRow();

  m_goBgAcitived.show(isLearnt);
  m_goActived.show(isLearnt);
  m_itemIcon->Init(*info);
  m_itemIcon.click([id] { IWuXueUI::ShowWuXueDetailUI(id); });
  m_textName.text(isLearnt ? info->NameWithLevel() : info->Base().Name);
  m_textDesc.text(WuXueConfigMgr::SkillDescOf(level));
  m_itemForceCost.show(isLearnt);
  m_itemForceCost.m_textForceCost.text(WuXueConfigMgr::CostMpOf(level));
  for (const ImageHandle& sign : {m_imgJiaChengTitle, m_imgZhaoshiTitle}) {
    sign.sprite(isLearnt ? "ng_img_signjihuo" : "ng_img_signnor");
  }

  m_btnActive.show(!isLearnt);
  m_btnActive.grey(!canLearn);
  // The tap keeps id and canLearn by value, as they were at this refresh. The row has to be
  // refreshed after a required art is learnt, or the tap goes on returning early.
  m_btnActive.click([this, id, canLearn] {
    if (!canLearn) return;
    m_awaitsStudy = true;
    WuXueNetMgr::Instance().StudyWuXueReq(id);
  });

  const auto showBonus = [isLearnt](EquipProperty& line, const ResDef::ResAttrImpactData& bonus) {
    line.ShowProperty(Format("<color=#264c6c>{0}</color><color=#{2}>{1}</color>", AttrHelper::NameOf(bonus.DataType),
                             WuXueConfigMgr::SignedValueOf(bonus), isLearnt ? "00b6a3" : "7d9073"));
  };
  m_bonuses.fill(*this, m_tfAddPro, WuXueConfigMgr::BonusesOf(level), showBonus, m_textProItem);
  m_collectedArts.fill(*this, m_tfZhaoShi, info->CollectSkillList(), [](DianCangActiveSkillItem& cell, uint32_t artId) {
    cell.SetValue(artId);
    cell.click([artId] { IWuXueUI::ShowWuXueFromDetailUI(artId); });
  });
}

}  // namespace TzGame
