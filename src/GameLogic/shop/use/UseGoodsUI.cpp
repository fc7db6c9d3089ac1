/*
 * Lets the player pick how many of a stack to use, decompose or join, and sends the request that
 * fits the type. Init copies the parameter, finds how many fragments make one result, and gives
 * the chooser its limit. The chooser calls ShowDecompose whenever it sets its count, so the shown
 * yield follows it. The use button sends the request and closes the window, but decomposing
 * precious goods first goes through a question.
 */
#include "GameLogic/shop/use/UseGoodsUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigData.h"
#include "GameLogic/equip/gear/EquipNetMgr.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/shop/use/CountChooser.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/ItemComposeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {
namespace {

// Precious goods are asked about first; the question outlives the window.
void DecomposeGoods(const GoodsInfo& stack, uint32_t count) {
  // The id and the count are captured by value, because `stack` belongs to the window, which
  // closes while the question may still be open.
  const auto decompose = [itemGid = stack.ItemGID(), count] {
    // The flag is set together with the request, so a declined question leaves it alone.
    IEquipUI::SetDecomposeEffectFlag(true);
    EquipNetMgr::Instance().ItemDecomposeReq(static_cast<int>(count), itemGid);
  };
  const auto quality = static_cast<int>(stack.ConfigData()->Quality());
  // Only a quality below the threshold goes through at once: with a threshold of 4, a 3 is
  // decomposed directly and a 4 is asked about.
  if (quality < IntParam(ResDef::FuncIdDef::DecomposeTipQuality)) return decompose();
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundClick);
  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = Tr(TextDefine::ID_LABEL_DECOMPOSE_ITEM_TITLE);
  dialog.m_content = Tr(TextDefine::ID_LABEL_DECOMPOSE_ITEM_CONTENT);
  dialog.m_pivotType = TextPivotType::Center;
  dialog.m_showOnceTag = "GoodsDecompose";
  dialog.m_showOnceText = Tr(TextDefine::ID_COLOR_COMM_CONFIRM_SHOW_ONCE);
  dialog.m_defaultIsOn = false;
  dialog.Warn();
  dialog.SetClickAction(ButtonTipTitleConfirmUIParam::kConfirmButton, decompose);
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

}  // namespace

void UseGoodsUI::Init(const UseGoodsParam& param) {
  // The copy has to come first, since `stack` refers to it and JoinsFragments reads its type.
  m_param = param;
  const GoodsInfo& stack = m_param.m_GoodsInfo;
  const ItemConfigData* item = stack.ConfigData();
  if (item == nullptr) return Close();
  const auto* recipe = JoinsFragments() ? Table<ResDef::ItemComposeConfig>().Find(stack.ItemID()) : nullptr;
  // A missing recipe or a count of 0 gives 1, which keeps the division below from dividing by
  // zero.
  m_multiple = recipe != nullptr ? std::max<uint32_t>(1, recipe->SrcItemCount) : 1;

  m_textTitle.text(param.m_textTitle);
  m_btnUse.m_textName.text(param.m_textBtnName);
  m_itemReward->RefreshDataByItemId(stack.ItemID(), 0);
  m_textItemName.text(UICommonCfg::GetColorDesc(item->ItemName(), item->Quality()));
  ShowOwned(ActorHelper::GetItemNum(stack.ItemID()));
  // 25 fragments at 10 for each result allow 2. With 7 the most is 0, which the chooser still
  // shows as 1, so OnClickUseBtn checks the fragments again.
  const uint32_t most = stack.ItemNum() / m_multiple;
  // The chooser's Init sets a count and thereby calls ShowDecompose at once, so m_param must be
  // filled by now.
  m_itemCount->Init({.most = most,
                     .first = most,
                     .tipAtMost = JoinsFragments() ? TextDefine::ID_LABEL_EQUIP_COMPOSE_ADD_TIP
                                                   : TextDefine::ID_LABEL_EQUIP_MAX_USE_NUM,
                     .onChange = [this] { ShowDecompose(); }});
  m_btnUse.click([this] { OnClickUseBtn(); });
  m_btnClose.click([this] { Close(); });
}

void UseGoodsUI::ShowOwned(uint32_t owned) {
  if (!JoinsFragments()) return m_textLeftNum.number(owned);
  // Fragments read as owned/needed, such as 7/10, and the first number turns red while there are
  // too few for one result.
  m_textLeftNum.text(Format(owned < m_multiple ? "<color=#FD0704>{0}</color>/{1}" : "{0}/{1}", owned, m_multiple));
}

void UseGoodsUI::ShowDecompose() {
  const ResDef::GoodsConfig* goods = m_param.m_GoodsInfo.GoodsCfg();
  m_hlayYield.show(m_param.m_UseGoodsType == UseGoodsType::DecomposeGoods && goods != nullptr &&
                   goods->DecomposeMoneyType != 0);
  // This return also protects the lines below from null `goods`, since the row is hidden in that
  // case.
  if (!m_hlayYield.shown()) return;
  m_imgYield.sprite(UICommonCfg::GetCurrencyIconName(goods->DecomposeMoneyType));
  // Widening before the multiplication keeps large yields whole: 3000000 for each of 2000 goods is
  // 6000000000, more than 32 bits hold.
  m_textYield.number(int64_t{goods->DecomposeMoneyCnt} * m_itemCount->Count());
}

void UseGoodsUI::OnClickUseBtn() {
  const GoodsInfo& stack = m_param.m_GoodsInfo;
  const uint32_t count = m_itemCount->Count();
  switch (m_param.m_UseGoodsType) {
    case UseGoodsType::BatchUse: ShopNetMsgMgr::Instance().ItemUseReq(stack.ItemGID(), count, stack.ItemID()); break;
    case UseGoodsType::DecomposeGoods: DecomposeGoods(stack, count); break;
    case UseGoodsType::FragmentComposite:
      // With 7 fragments of 10 and a count of 1, 7 is less than 10, so the tip appears and the
      // window stays open.
      if (stack.ItemNum() < count * m_multiple) return Tip(TextDefine::ID_LABEL_EQUIP_COMPOSE_TIP);
      EquipNetMgr::Instance().ItemComboundReq(stack.ItemID(), static_cast<int>(count));
      break;
  }
  Close();
}

}  // namespace TzGame
