/*
 * Shows a fixed row of four battle places and asks the server to put the given beast into the
 * chosen one, or to take out the beast that is there. RefreshSummon redraws the places from
 * SummonDataMgr. A click on a place stores its index and its beast and then redraws, and the two
 * buttons send what was stored. The window closes through the callbacks handed to Ask.
 */
#include "GameLogic/companion/summon/SummonFightUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/events/ISummonUI.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using ResDef::SummonStoveConfig;

constexpr int kPlaceCount = 4;

}  // namespace

void SummonFightItem::Init(uint32_t summonId, int index, int openCount, bool isSelected) {
  const bool isOpen = index < openCount;
  m_imgBg.sprite(isOpen ? "zh_cz_wx" : "zh_cz_wjs");
  m_goSelect.show(isSelected && isOpen);
  const auto* summon = summonId ? Table<ResDef::SummonBaseConfig>().Get(summonId) : nullptr;
  // A beast in the place hides both the empty mark and the lock, even when the place itself is
  // shut.
  m_goFight.show(summon != nullptr);
  m_goNotFight.show(summon == nullptr && isOpen);
  m_goLock.show(summon == nullptr && !isOpen);
  if (summon != nullptr) {
    m_imgSummonIcon.sprite(summon->BaseIcon);
    m_textName.text(summon->Name);
  }
  const Table<SummonStoveConfig> stoves;
  // FightCnt counts places from 1 while index starts at 0, so the shut place with index 2 looks
  // for a stove row whose FightCnt is 3, and the tip names that row's StoveLv.
  const auto* opening = FindIn(stoves, &SummonStoveConfig::FightCnt, static_cast<uint32_t>(index + 1));
  m_textUnlockTip.show(!isOpen && opening != nullptr);
  if (m_textUnlockTip.shown()) {
    m_textUnlockTip.text(Tr(TextDefine::ID_LABEL_SUMMON_FIGHT_UNLOCK_TIP, opening->StoveLv));
  }
}

// Without a choice the server says what is missing.
void SummonFightUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnEquip.click([this] { Ask(net::CSWearSummonReq{m_summonId, m_selectIndex}, {this, [this] { Close(); }}); });
  m_btnUnwear.click([this] { Ask(net::CSUnWearSummonReq{m_selectSummonId}, {this, [this] { Close(); }}); });
}

void SummonFightUI::Init(uint32_t summonId) {
  m_summonId = static_cast<int32_t>(summonId);
  live([this] { RefreshSummon(); }, ISummonUI::UpdateSummonStoveData, ISummonUI::UpdateSummonFightData);
}

void SummonFightUI::RefreshSummon() {
  const SummonDataMgr& summons = SummonDataMgr::Instance();
  const auto* stove = Table<SummonStoveConfig>().Get(summons.SummonStoveData().Level);
  if (stove == nullptr) return;
  m_btnEquip.grey(m_selectIndex < 0);
  m_btnUnwear.grey(m_selectSummonId <= 0);
  std::vector<uint32_t> placed = summons.SummonFightList();
  // A list shorter than four is padded with 0, which SummonFightItem::Init takes as an empty
  // place; a longer one is cut.
  placed.resize(kPlaceCount);
  m_places.fill(*this, m_hlayPlaces, placed, [&](SummonFightItem& place, uint32_t summonId, int index) {
    place.Init(summonId, index, static_cast<int>(stove->FightCnt), index == m_selectIndex);
    place.click([this, summonId, index] {
      m_selectIndex = index;
      m_selectSummonId = static_cast<int32_t>(summonId);
      RefreshSummon();
    });
  });
}

}  // namespace TzGame
