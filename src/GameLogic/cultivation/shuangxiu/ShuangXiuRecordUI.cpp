#include "GameLogic/cultivation/shuangxiu/ShuangXiuRecordUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/SlidingLog.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

std::string NamesOf(const net::CSBootyAwardList& rewards) {
  std::string names;
  for (const net::CSBootyAwardItem& reward : rewards.AwardItem) {
    const std::string name = BootyHelper::GetBaseShowData(reward).ItemName;
    if (!name.empty()) names += Format("[{0}]", name);
  }
  return names;
}

std::string TextOf(const net::CSShuangXiuRecordEntry& record, const ResDef::MenPaiNpcConfig& npc) {
  if (record.XiuWei != 0) return Tr(TextDefine::ID_LABEL_SHUANGXIU_RECORD_XIUWEI, npc.Name, record.XiuWei);
  const std::string names = NamesOf(record.BootyList);
  return names.empty() ? "" : Tr(TextDefine::ID_LABEL_SHUANGXIU_RECORD_GET, npc.Name, names);
}

}  // namespace

void ShuangXiuRecordUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  std::vector<std::string> lines;
  for (const net::CSShuangXiuRecordEntry& record : MenPaiDataMgr::Instance().GetShuangXiuEventList()) {
    const auto* npc = Table<ResDef::MenPaiNpcConfig>().Get(record.MenPaiNpcID);
    if (npc != nullptr) lines.push_back(TextOf(record, *npc));
  }
  m_goInfo.show(!lines.empty());
  m_goEmpty.show(lines.empty());
  m_itemLog->Fill(lines);
}

}  // namespace TzGame
