/*
 * Decides by the function in the goods config what using a stack does. UseGoods checks the config
 * and the role once, and the helpers rely on that. Goods that unlock something send their request
 * while it is still locked; once it is owned, OfferToConvert asks whether to trade them for a
 * reward instead. Other goods are used at once or through a window that asks how many.
 */
#include "GameLogic/common/items/UseGoods.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/rewards/BootyConfigMgr.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/cultivation/wuxue/WuXueNetMgr.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameLogic/treasure/fabao/FaBaoNetMgr.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameProto/ResDef/FaBaoBaseConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/ResDef/GoodsTypeDefine.h"
#include "GameProto/ResDef/SpiritSkillLvUpConfig.h"
#include "GameProto/ResDef/WuXueBaseConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

Delegate<void()> UsingOne(const GoodsInfo& stack) {
  // The ids are copied, not the reference, because the delegate may run from a dialog long after
  // the caller's stack is gone. It is also called on the spot where no question is needed.
  return [itemGid = stack.ItemGID(), itemId = stack.ItemID()] {
    ShopNetMsgMgr::Instance().ItemUseReq(itemGid, 1, itemId);
  };
}

// What the goods unlock is owned already: they can be turned into the reward that their second parameter names.
void OfferToConvert(const GoodsInfo& stack, TextId question, const std::string& ownedName) {
  const auto rewards = BootyConfigMgr::Instance().GetBootyConfigByBootyID(stack.GoodsCfg()->Func.ArrFuncParam[1]);
  // With no reward configured there is nothing to offer, so no dialog opens. Otherwise the
  // question names only the first reward.
  if (rewards.empty()) return;
  const BootyBaseShowData reward = BootyHelper::GetBaseShowData(*rewards.front());

  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = Tr(TextDefine::ID_LABEL_COMM_TIP);
  dialog.m_content = Tr(question, ownedName, reward.ItemName, reward.Num);
  dialog.m_pivotType = TextPivotType::Center;
  dialog.m_defaultIsOn = false;
  dialog.SetClickAction(ButtonTipTitleConfirmUIParam::kConfirmButton, UsingOne(stack));
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

void UseMartialArtBook(const GoodsInfo& stack, int32_t wuXueId) {
  // The request names the art and not the stack. Only for an art that is active already does the
  // code go on to the offer.
  if (!CurrentRole()->WuXueData().CheckIsActive(wuXueId)) return WuXueNetMgr::Instance().StudyWuXueReq(wuXueId);
  const auto* art = Table<ResDef::WuXueBaseConfig>().Find(wuXueId);
  OfferToConvert(stack, TextDefine::ID_LABEL_WUXUE_EXCHANGE_GOOD, art ? art->Name : "");
}

void UseTreasure(const GoodsInfo& stack, uint32_t faBaoType) {
  if (!CurrentRole()->FaBaoData().CheckFaBaoActive(faBaoType))
    return FaBaoNetMgr::Instance().ActivateFaBaoReq(faBaoType);
  const auto* treasure = Table<ResDef::FaBaoBaseConfig>().Find(faBaoType);
  OfferToConvert(stack, TextDefine::ID_LABEL_FABAO_EXCHANGE_GOOD, treasure ? treasure->FaBaoName : "");
}

void UseSpiritSkillBook(const GoodsInfo& stack, uint32_t skillId) {
  // Unlike the two above, a skill that is not active yet is unlocked by simply using one of the
  // goods.
  if (!CurrentRole()->SpiritData().CheckSpiritSkillIsActive(skillId)) return UsingOne(stack)();
  const auto* skill = Table<ResDef::SpiritSkillLvUpConfig>().Find(skillId, 1);
  OfferToConvert(stack, TextDefine::ID_LABEL_WUXUE_EXCHANGE_GOOD, skill ? skill->SKillName : "");
}

void UseOrdinaryGoods(const GoodsInfo& stack) {
  // Fragments open the composing window whatever their number, so this must come before the check
  // for a single one.
  if (ResDef::GoodsTypeDefine::GOODS_TYPE_FRAGMENT == stack.GoodsCfg()->ItemType) {
    return IEquipUI::ShowUseGoodsUI({UseGoodsType::FragmentComposite, Tr(TextDefine::ID_LABEL_EQUIP_FRAGMENT_COMPOSE),
                                     Tr(TextDefine::ID_LABEL_EQUIP_COMPOSE), stack});
  }
  // Asks for the number held of this item id; with just one there is no amount to choose, and the
  // window is skipped.
  if (ActorHelper::GetItemNum(stack.ItemID()) == 1) return UsingOne(stack)();
  IEquipUI::ShowUseGoodsUI(
      {UseGoodsType::BatchUse, Tr(TextDefine::ID_LABEL_EQUIP_BATCH_USE), Tr(TextDefine::ID_LABEL_EQUIP_USE), stack});
}

}  // namespace

void UseGoods(const GoodsInfo& stack) {
  using enum ResDef::GoodsFuncType;
  if (stack.GoodsCfg() == nullptr || !CurrentRole()) return;
  const ResDef::ItemFuncData& function = stack.GoodsCfg()->Func;
  const int32_t target = function.ArrFuncParam[0];
  switch (static_cast<ResDef::GoodsFuncType>(function.FuncValue)) {
    case GOODS_FUNCTYPE_ITEM_PACKAGE: IShopUI::ShowChooseBoxUI(stack.ItemGID(), target); break;
    case GOODS_FUNCTYPE_WUXUE: UseMartialArtBook(stack, target); break;
    case GOODS_FUNCTYPE_FABAO: UseTreasure(stack, static_cast<uint32_t>(target)); break;
    case GOODS_FUNCTYPE_SPIRIT_SKILL: UseSpiritSkillBook(stack, static_cast<uint32_t>(target)); break;
    case GOODS_FUNCTYPE_RENAME:
      // Returns instead of breaking, so that a refused change of name leaves the tips open.
      if (!ActorHelper::CheckCanChangeName(ShowTip::Yes)) return;
      ICommUI::ShowChangeNameUI();
      break;
    default: UseOrdinaryGoods(stack); break;
  }
  // Reached by every other case, even when a helper found nothing to offer.
  IEquipUI::CloseEquipProTipUI();
}

}  // namespace TzGame
