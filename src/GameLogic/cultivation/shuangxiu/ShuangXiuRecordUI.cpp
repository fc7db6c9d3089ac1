/*
 * Turns the dual cultivation records held by MenPaiDataMgr into scrolling rows, each with a
 * sentence, the partner's icon and an icon of the gain. OnCreate builds the rows once, and nothing
 * here follows an event for later records. Text and icon both test XiuWei first and the rewards
 * second, so the two halves of a row agree.
 */
#include "GameLogic/cultivation/shuangxiu/ShuangXiuRecordUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameProto/texts/CultivationTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

std::string NamesOf(const net::CSBootyAwardList& rewards) {
  std::string names;
  for (const net::CSBootyAwardItem& reward : rewards.AwardItem) {
    const std::string name = BootyHelper::GetBaseShowData(reward).ItemName;
    // Rewards without a name are skipped, and the rest are joined by their brackets alone: A and B
    // give "[A][B]".
    if (!name.empty()) names += Format("[{0}]", name);
  }
  return names;
}

struct Memory {
  std::string text;
  std::string partnerIcon;
  std::string gainIcon;
};

std::string TextOf(const net::CSShuangXiuRecordEntry& record, const ResDef::MenPaiNpcConfig& npc) {
  if (record.XiuWei != 0) return Tr(TextDefine::ID_LABEL_SHUANGXIU_RECORD_XIUWEI, npc.Name, record.XiuWei);
  const std::string names = NamesOf(record.BootyList);
  return names.empty() ? "" : Tr(TextDefine::ID_LABEL_SHUANGXIU_RECORD_GET, npc.Name, names);
}

std::string GainIconOf(const net::CSShuangXiuRecordEntry& record) {
  const auto& rewards = record.BootyList.AwardItem;
  return record.XiuWei != 0 || rewards.empty() ? "ic_xiuwei" : BootyHelper::GetBaseShowData(rewards[0]).Icon;
}

}  // namespace

void ShuangXiuRecordUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  std::vector<Memory> memories;
  for (const net::CSShuangXiuRecordEntry& record : MenPaiDataMgr::Instance().GetShuangXiuEventList()) {
    const auto* npc = Table<ResDef::MenPaiNpcConfig>().Get(record.MenPaiNpcID);
    // A record whose partner has no config row is dropped, so the empty state is judged by the
    // rows that are left, not by the list.
    if (npc != nullptr) memories.push_back({TextOf(record, *npc), npc->IconName, GainIconOf(record)});
  }
  m_goInfo.show(!memories.empty());
  m_goEmpty.show(memories.empty());
  m_rows.fill(*this, m_scrollRecords, memories, [](ShuangXiuRecordRow& row, const Memory& memory) {
    row.m_textRecord.text(memory.text);
    row.m_imgPartner.sprite(memory.partnerIcon);
    row.m_imgGain.sprite(memory.gainIcon);
  });
  // On an empty list, size() - 1 would wrap round to a huge index.
  if (!memories.empty()) m_rows.scrollTo(memories.size() - 1);
}

}  // namespace TzGame
