/*
 * Drives the page of the spirit pool and its roots, and the dialog for breakthroughs. Server data
 * goes through Fill to the root widgets and the pool's levels, while the ring, the gain text and
 * the flying light are timed apart from it by their own events. A tap on a root either asks for
 * the next level at once or opens the dialog, which sends the same request. The answer raises
 * LingGenLvUpSuccess, the page sends a light to that root, and the root flashes when the flight
 * time is over.
 */
#include "GameLogic/treasure/linggen/LingChiPage.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ILingGenUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/linggen/LingGenSysMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/ResDef/FiveElemLevelConfig.h"
#include "GameProto/ResDef/LingChiLevelConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSPlayerUpLingChiFiveEleReq.h"
#include "GameProto/net/CSPlayerUpLingChiFiveEleRes.h"
#include "GameProto/net/CSPlayerUpLingChiReq.h"
#include "GameProto/net/CSPlayerUpLingChiRes.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/TreasureTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using ResDef::FiveElemType;
using enum ResDef::FiveElemType;

constexpr float kGainSeconds = 0.65f;
// The flash on the root waits for this long, so it has to match the length of the flying effect.
constexpr float kFlySeconds = 1;

// How a root looks, and in which direction it lies from the pool, anticlockwise from above.
struct RootLook {
  TextId name;
  const char* icon;
  CommonEffectID normalEffect;
  CommonEffectID flyEffect;
  CommonEffectID hitEffect;
  float flyDegrees;
};

RootLook LookOf(FiveElemType element) {
  using enum CommonEffectID;
  using namespace TextDefine;
  // The angles mirror each other around the vertical: wood at -66 lies to the right of the pool
  // and earth at 66 to the left. Metal is the default at 0, straight up, and so also stands in for
  // an unknown element.
  switch (element) {
    case FIVE_ELEM_TYPE_WOOD:
      return {ID_LABEL_LING_LINGQI_MU, "lg_wood", EffectLingGenMu, EffectLingGenMuFly, EffectLingGenMuHit, -66};
    case FIVE_ELEM_TYPE_WATER:
      return {ID_LABEL_LING_LINGQI_SHUI, "lg_water",           EffectLingGenShui,
              EffectLingGenShuiFly,      EffectLingGenShuiHit, -135};
    case FIVE_ELEM_TYPE_FIRE:
      return {ID_LABEL_LING_LINGQI_HUO, "lg_fire", EffectLingGenHuo, EffectLingGenHuoFly, EffectLingGenHuoHit, 135};
    case FIVE_ELEM_TYPE_EARTH:
      return {ID_LABEL_LING_LINGQI_TU, "lg_earth", EffectLingGenTu, EffectLingGenTuFly, EffectLingGenTuHit, 66};
    default:
      return {ID_LABEL_LING_LINGQI_JIN, "lg_metal", EffectLingGenJin, EffectLingGenJinFly, EffectLingGenJinHit, 0};
  }
}

// Lists the bonuses first and then one line about the next step: a breakthrough, or the LingQi
// needed, or nothing at the top level. It reads step.now unchecked, so the caller must have made
// sure of it.
std::vector<std::string> TextsOf(const LingGenStep& step) {
  std::vector<std::string> texts;
  for (const ResDef::ResAttrImpactData& bonus : step.now->Attr) {
    // Unset entries in the attribute array are skipped, so they leave no blank lines.
    if (!AttrHelper::IsSet(bonus)) continue;
    const bool isPercent = AttrHelper::ShowsAsPercent(bonus.DataType, bonus.AddType);
    texts.push_back(Format("<color=#shine>{0}</color> +{1}", AttrHelper::NameOf(bonus.DataType),
                           AttrHelper::ValueText(bonus.Value, isPercent)));
  }
  if (step.IsBreakthrough()) {
    texts.push_back(Tr(TextDefine::ID_LABEL_LING_LINGQI_TUPO));
  } else if (step.next != nullptr) {
    // The amount turns from the warning colour to the gain colour once the pool holds at least
    // that much: 50 held is enough for a need of 50.
    const bool isEnough = std::cmp_greater_equal(LingGenSysMgr::Instance().GetLingQiCount(), step.now->ConsumeLingQi);
    texts.push_back(Tr(TextDefine::ID_LABEL_LING_LINGQI_NEED,
                       Format("<color=#{0}>{1}</color>", isEnough ? "gain" : "ff8a70", step.now->ConsumeLingQi)));
  }
  return texts;
}

void AskForNextPoolLevel() {
  const ResDef::LingChiLevelConfig* level = LingGenSysMgr::Instance().LevelRow();
  if (level == nullptr) return;
  // The role's level is the one condition tested here, so that the tip can name the level needed.
  // Otherwise the request goes out.
  if (std::cmp_less(CurrentRole()->Level(), level->RoleLevel))
    return Tip(TextDefine::ID_LABEL_WUXUE_NEED_ROLE_LV, level->RoleLevel);
  Ask(net::CSPlayerUpLingChiReq{});
}

void AskForNextRootLevel(int element) {
  // The element is captured because the callback gets nothing else that tells which root has
  // risen; the page needs it to aim the light.
  Ask(net::CSPlayerUpLingChiFiveEleReq{element}, [element] { ILingGenUI::LingGenLvUpSuccess(element); });
}

}  // namespace

void LingChiItem::OnCreate() {
  click([this] { OnClickItem(); });
}

void LingChiItem::Init(const net::CSLingChiFiveEleEntry& root) {
  const LingGenStep step(root);
  // Without a row for its level the widget keeps both its old look and its old m_root, so what a
  // tap does still matches what is shown.
  if (step.now == nullptr) return;
  // The root is stored before the look is chosen, because Element() reads m_root.
  m_root = root;
  const RootLook look = LookOf(Element());
  m_imgIcon.sprite(look.icon);
  m_textGrade.text(step.now->LevelName);
  m_texts.fill(*this, m_goAttrTip, TextsOf(step), &LingChiTextItem::SetText);
  m_tfRedNode.show(step.IsPossible());
  m_normalEffect.Show(*this, m_tfEffect, look.normalEffect);
}

void LingChiItem::PlayHitEffect() {
  // The slot is cleared first, so a second rise replaces a flash that is still there.
  m_hitEffect.Clear();
  m_hitEffect.Show(*this, m_tfEffect, LookOf(Element()).hitEffect);
}

// A breakthrough that the pool doesn't allow yet is left to the server, which says so.
void LingChiItem::OnClickItem() const {
  const LingGenStep step(m_root);
  // At the top level a tap does nothing. This check also guards the dialog, which reads both rows
  // without testing them.
  if (step.now == nullptr || step.next == nullptr) return;
  // An ordinary level costs just a tap. A breakthrough goes through the dialog, which shows its
  // item and LingQi prices first.
  if (!step.IsNeedBreak()) return AskForNextRootLevel(m_root.FiveEleType);
  ShowWith(&LingChiItemTipUI::Init, m_root);
}

void LingChiPage::OnCreate() {
  // The widgets follow the order of the scene's children, and Fill pairs them with the server's
  // entries by index, so moving a child in the scene changes which root it shows.
  for (SceneObject* place : m_tfRoots->Children()) m_roots.push_back(CreateWidget<LingChiItem>(place));
  m_btnUpLv.click(AskForNextPoolLevel);
  m_poolEffect.Show(*this, m_tfLingChiEffectNode, CommonEffectID::EffectLingChi);
  // This event means that the pool has been fed, so the ring starts over for the next interval,
  // even if the gain was 0 and no text appears.
  AddUIEvent(ILingGenUI::HandLingQi, [this](int lingQi) {
    AnimateProgress();
    ShowGain(lingQi);
  });
  AddUIEvent(ILingGenUI::LingGenLvUpSuccess, [this](int element) { PlayFlyEffect(element); });
  // Fill doesn't touch the ring, so it has to be started here once; later starts come from
  // HandLingQi.
  AnimateProgress();
  live([this] { Fill(); }, ILingGenUI::UpdateLingGenData, ILingGenUI::UpdataLingQi,
       IActorLogicEvent::OnMainPlayerEquipChange, IActorLogicEvent::OnMainPlayerLevelChange);
}

// The server names the roots in the order of their places.
void LingChiPage::Fill() {
  const auto& roots = LingGenSysMgr::Instance().GetLingChiFiveEleEntries();
  // The shorter of the two lists sets the limit, so a surplus entry or a surplus place is passed
  // over.
  for (size_t i = 0; i < std::min(roots.size(), m_roots.size()); ++i) m_roots[i]->Init(roots[i]);
  ShowPoolLevel();
}

void LingChiPage::ShowPoolLevel() {
  const LingGenSysMgr& pool = LingGenSysMgr::Instance();
  const ResDef::LingChiLevelConfig* level = pool.LevelRow();
  const ResDef::LingChiLevelConfig* next = pool.NextLevelRow();
  if (level == nullptr) return;
  m_textCost.text(Format("{0}/{1}", pool.GetLingQiCount(), level->MaxLingQi));
  m_textSpeed.text(
      Tr(TextDefine::ID_LABEL_LING_LINGQI_GET_SPEED, LingGenSysMgr::GenLingQiInterval(), level->GenLingQi));

  m_itemStep->Fill(level->Name, next ? next->Name : "");
  // One helper fills both rows, with the column passed as a member pointer. A capacity of 100 that
  // goes to 150 gives "100", "150" and "+50". The columns are unsigned, so the difference holds
  // only while a next level is no lower than the present one. Without a next level the arrow and
  // the two later texts are emptied or hidden.
  const auto showStep = [next](const auto& row, uint32_t ResDef::LingChiLevelConfig::* column,
                               const ResDef::LingChiLevelConfig& now) {
    row.m_textVal.text(std::to_string(now.*column));
    row.m_goArrow.show(next != nullptr);
    row.m_textNextVal.text(next ? std::to_string(next->*column) : "");
    row.m_textUp.text(next ? "+" + std::to_string(next->*column - now.*column) : "");
  };
  showStep(m_itemCapacity, &ResDef::LingChiLevelConfig::MaxLingQi, *level);
  showStep(m_itemGain, &ResDef::LingChiLevelConfig::GenLingQi, *level);

  // At the top level a note takes the place of the materials, as there is nothing left to pay for.
  next ? ShowMaterials(*level) : m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_STRONGTHEN_MAX_LEVEL));
  m_btnUpLv.m_textName.text(LevelUpCaption(next != nullptr));
  m_btnUpLv.grey(!pool.IsCanUpLingChi());
}

void LingChiPage::ShowMaterials(const ResDef::LingChiLevelConfig& level) {
  std::vector<Cost> materials;
  for (const ResDef::LingChiLevelUpItemInfo& material : level.ConsumeItemList) {
    // ID 0 marks an unused place in the row's list and would otherwise be shown as a material.
    if (material.ID != 0) materials.push_back(Cost::Item(material.ID, material.Num));
  }
  m_itemCost->FillAll(materials);
}

void LingChiPage::AnimateProgress() {
  // The old tween goes first, or two of them would write to the same ring.
  Engine::Tweens::Cancel(m_progressTween);
  const int interval = LingGenSysMgr::GenLingQiInterval();
  // An interval of 0 or less would spoil the division below, so the ring is shown empty.
  if (interval <= 0) return m_imgProgress.fill(0);
  // With an interval of 60, a last feeding at 1000 and a server time of 1045, 15 seconds are left.
  // The ring starts at 0.75 and fills up in those 15 seconds.
  const int left = LingGenSysMgr::Instance().GetGenLingQiTime() + interval - TimeUtil::GetServerSeconds();
  // The clamp covers times outside the interval: more left than a whole interval gives 0, and an
  // overdue feeding gives 1.
  const float passed = std::clamp(1 - static_cast<float>(left) / static_cast<float>(interval), 0.f, 1.f);
  m_imgProgress.fill(passed);
  // An overdue feeding leaves the ring full until HandLingQi starts it again.
  if (left <= 0) return;
  m_progressTween =
      Engine::Tweens::Value(Scope(), passed, 1, {.seconds = static_cast<float>(left), .unscaled = true, .onEnd = {}},
                            [this](float share) { m_imgProgress.fill(share); });
}

// A full pool gains nothing. A gain while the last one is still shown takes over its time.
void LingChiPage::ShowGain(int lingQi) {
  if (lingQi <= 0) return;
  m_textGetLingQi.text(Format("+{0}", lingQi));
  // The new number is already in place, and the running timer still hides the tip. A gain that
  // comes 0.4 seconds after the first is therefore seen for about 0.25 seconds.
  if (!GameTimer::IsNull(m_gainTimer)) return;
  m_tfGetLingQiTip.show(true);
  m_gainTimer = Scope().After(kGainSeconds, [this] { m_tfGetLingQiTip.show(false); });
}

void LingChiPage::PlayFlyEffect(int element) {
  const RootLook look = LookOf(static_cast<FiveElemType>(element));
  m_flyEffect.Clear();
  m_flyEffect.Show(*this, m_tfLingChiEffectNode, look.flyEffect);
  // The effect may have no object, in which case there is nothing to turn. The rotation is about
  // the z axis, in the plane of the screen.
  if (SceneObject* effect = m_flyEffect.Object())
    effect->GetTransform().SetLocalRotation(Quaternion::Euler({0, 0, look.flyDegrees}));
  // A new flight cancels the landing of the one before. If two roots rise within a second, just
  // the later one flashes.
  GameTimerMgr::Instance().DestroyTimer(m_flyTimer);
  m_flyTimer = Scope().After(kFlySeconds, [this, element] {
    m_flyEffect.Clear();
    for (const Ref<LingChiItem>& root : m_roots) {
      // The root is found by its element and not by its index, since the order of the widgets'
      // elements comes from the server.
      if (static_cast<int>(root->Element()) == element) root->PlayHitEffect();
    }
  });
}

void LingChiItemTipUI::Init(const net::CSLingChiFiveEleEntry& root) {
  const LingGenStep step(root);
  const RootLook look = LookOf(static_cast<FiveElemType>(root.FiveEleType));
  m_textTitle.text(Tr(look.name));
  m_imgRoot.sprite(look.icon);
  // Both rows must exist here. LingChiItem opens the dialog only after it has checked them for the
  // same root.
  m_itemStep->Fill(step.now->LevelName, step.next->LevelName);
  m_itemAttrs->Fill(AttrSteps(step.now->Attr, step.next->Attr));
  // A breakthrough takes two things at once, an item and LingQi, and both stand in one cost block.
  m_itemCost->Fill({.itemId = step.now->TupoItemID,
                    .itemCount = static_cast<uint32_t>(step.now->TupoItemNum),
                    .currency = ResDef::CurrencyType::CURRENCY_LINGQI,
                    .amount = static_cast<uint32_t>(step.now->ConsumeLingQi)});
  // The same test lights the red dot on the root, so dot and button agree for the same data.
  m_btnTuPo.grey(!step.IsPossible());
  m_btnClose.click([this] { Close(); });
  // The element is copied, since root is a reference that may not outlive this call. The dialog
  // closes without waiting for the answer; the page shows the result through the success event.
  m_btnTuPo.click([this, element = root.FiveEleType] {
    AskForNextRootLevel(element);
    Close();
  });
}

}  // namespace TzGame
