/*
 * Lets a developer search goods or equipment and request a number of them. Each window collects
 * its rows from the configuration and offers them to a GmGrantPanel, which filters them and fills
 * the reused cells. A cell's button builds an "additem" line for ClientGm; as it has no "$", it
 * goes to the server.
 */
#include "GameLogic/root/gm/GmGrantWindows.h"

#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/root/gm/ClientGm.h"
#include "GameLogic/ui/RecycledCells.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

// The texts are those of table rows, which never move.
struct GrantableItem {
  // A number is the beginning of an id, anything else a piece of the name.
  bool Matches(const std::string& key) const {
    // The key "12" finds the ids 12 and 1234 but not 312. An empty key matches every item, so an
    // empty search field shows the whole list.
    return ParseNumber<int>(key) ? ToText(id).starts_with(key) : Contains(name, key);
  }

  uint32_t id;
  std::string_view name;
  std::string_view description;
};

}  // namespace

class GmGrantItem : public GmGrantItem_tpl {
 public:
  void UpdateUI(const GrantableItem& item) {
    m_itemId = item.id;
    m_rewardItem->InitItem(item.id, 1, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
    m_textName.text(item.name);
    m_textDesc.text(item.description);
    m_textId.text(Format("ID:{0}", item.id));
    // A cell is reused for other items, so a count typed for the previous one must not remain.
    m_inputField.text("");
  }

 private:
  void OnCreate() override {
    m_rewardItem = CreateWidget<RewardItem>(m_itemReward.object());
    m_rewardItem->ActiveNum(false);
    m_rewardItem->EnableDefaultAni(false);
    m_btnGet.click(Bind<&GmGrantItem::OnClickGetBtn>(this));
  }

  void OnClickGetBtn() const {
    const std::string typed = m_inputField.text();
    // An empty field means one piece; text that is no number sends nothing. With 3 typed for item
    // 1001 the line is "additem 1001 3".
    const std::optional<int> count = typed.empty() ? 1 : ParseNumber<int>(typed);
    if (count) ClientGm::Instance().ExcuteGM(Format("additem {0} {1}", m_itemId, *count));
  }

  uint32_t m_itemId = 0;
  Ref<RewardItem> m_rewardItem;
};

class GmGrantPanel : public GmGrantPanel_tpl {
 public:
  void Offer(std::vector<GrantableItem> items) {
    m_all = std::move(items);
    Search();
  }

 private:
  void OnCreate() override {
    m_btnClose.click(Bind<&UIWindow::Close>(OwnerWindow()));
    m_btnSearch.click(Bind<&GmGrantPanel::Search>(this));
  }

  void Search() {
    // The filter works on a copy, so m_all stays complete and the next search starts from the full
    // list again.
    std::vector<GrantableItem> found = m_all;
    std::erase_if(found, [key = m_inputField.text()](const GrantableItem& item) { return !item.Matches(key); });
    m_rows.fill(*this, m_scrollItems, found, &GmGrantItem::UpdateUI);
    m_rows.toStart();
  }

  std::vector<GrantableItem> m_all;
  RecycledCells<GmGrantItem> m_rows;
};

void GMGoodsUI::OnCreate() {
  std::vector<GrantableItem> items;
  for (const ResDef::GoodsConfig* goods : ItemConfigMgr::Instance().GetAllGoosdCfg()) {
    items.push_back({goods->ItemID, goods->Name, goods->Desc});
  }
  CreateWidget<GmGrantPanel>(m_panel.object())->Offer(std::move(items));
}

void GMEquipUI::OnCreate() {
  std::vector<GrantableItem> items;
  for (const ResDef::EquipConfig& piece : Table<ResDef::EquipConfig>()) {
    if (piece.Type != 0) items.push_back({piece.ItemID, piece.Name, piece.Description});
  }
  CreateWidget<GmGrantPanel>(m_panel.object())->Offer(std::move(items));
}

}  // namespace TzGame
