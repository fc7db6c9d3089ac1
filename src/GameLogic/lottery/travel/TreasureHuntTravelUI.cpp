/*
 * Shows the dice board and walks the marker over it after a roll. OnCreate fills the cells, places
 * the marker and subscribes to the events. A successful roll stores the rewards and the number of
 * steps and opens the dice window; its closing starts the walk, in which TakeStep, JumpTo and
 * OnOneStepTweenComplete follow one another until the steps are used up. EndTravel then puts the
 * marker where the server's data has it and shows the rewards. While m_isTravelling is set,
 * m_curGridID runs behind that data, so an update must not move the marker.
 */
#include "GameLogic/lottery/travel/TreasureHuntTravelUI.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/BoxBar.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ITreasureHuntTravelUI.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelDataMgr.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelGiftUI.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelNetMgr.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelRollDiceUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/LotteryTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

constexpr float kStepSeconds = 0.6f;
constexpr float kRestBeforeNewLap = 0.7f;
constexpr float kJumpHeight = 50;

std::string_view FrameOfGrid(ResDef::ColorQuality quality) {
  using enum ResDef::ColorQuality;
  switch (quality) {
    case COLOR_NONE:
    case COLOR_BAI: return "ylxb_bk_pz01";
    case COLOR_LV: return "ylxb_bk_pz02";
    case COLOR_LAN: return "ylxb_bk_pz03";
    case COLOR_ZI: return "ylxb_bk_pz05";
    case COLOR_CHEN: return "ylxb_bk_pz04";
    case COLOR_HONG: return "ylxb_bk_pz06";
    case COLOR_GOLD: return "ylxb_bk_pz08";
    default: return {};
  }
}

// Guards the dice animation, which has sprites for these six points.
bool IsFace(int point) { return point >= 1 && point <= 6; }

}  // namespace

// Leaves m_grid at its defaults, so the cell has no reward to click.
void TreasureHuntGridItem::InitEmpty() {
  m_imgQuality.sprite("ylxb_bk_qidian");
  ShowAward(false);
  m_textStart.show(true);
  PlayEffect(*this, m_tfEffect, CommonEffectID::EffectGetRewardUI);
}

void TreasureHuntGridItem::Init(const net::CSTreasureHuntGridCfgEntry& grid) {
  m_grid = grid;
  // The frame for a grid without a reward; the branch below replaces it with that of the first
  // reward's quality.
  m_imgQuality.sprite(FrameOfGrid({}));
  if (!grid.BootyAwardList.AwardItem.empty()) {
    const BootyBaseShowData reward = BootyHelper::GetBaseShowData(grid.BootyAwardList.AwardItem[0]);
    m_imgQuality.sprite(FrameOfGrid(reward.Quality));
    m_imgIcon.sprite(reward.Icon);
    m_imgIcon.rect()->SetLocalScale({grid.ShowSize, grid.ShowSize, 1});
    m_textNum.text("x" + ToText(reward.Num));
  }
  click([this] {
    // m_canClick also guarantees that the reward list has a first element. The pointer goes into
    // the cell's own copy of the grid, not into the configuration.
    if (m_canClick) EquipItem::ClickItemFunc(nullptr, &m_grid.BootyAwardList.AwardItem[0], {.activeCloseBtn = true});
  });
  UpdateData();
}

// Takes the position of the slot that holds the cell. The marker gets the same anchored position,
// so the slots and the marker must be laid out from the same origin.
Vector2 TreasureHuntGridItem::Place() const {
  const UiRect* slot = UiRect::Of(rootObject()->Parent());
  return slot->AnchoredPosition();
}

// Compares with the server's position, not the marker's. With CurGridID 5, grids up to 5 count as
// passed and grid 6 still shows its reward.
void TreasureHuntGridItem::UpdateData() { ShowAward(GridID() > DiceBoard().TreasureHuntActData().CurGridID); }

void TreasureHuntGridItem::ResetAwardShow(float seconds) {
  ShowAward(true);
  // Only the icon fades in; the amount is there at once.
  m_imgIcon.alpha(0);
  Tweens::Value(Scope(), 0, 1, {.seconds = seconds}, [this](float alpha) { m_imgIcon.alpha(alpha); });
}

void TreasureHuntGridItem::ShowAward(bool isShown) {
  // One flag decides both whether the reward is visible and whether it can be clicked. A blank
  // grid, or one without rewards, gets the passed mark even when isShown is true; the cell with ID
  // 0 gets neither mark nor reward.
  m_canClick = isShown && GridID() != 0 && m_grid.IsBlankGrid != 1 && !m_grid.BootyAwardList.AwardItem.empty();
  m_imgPassed.show(!m_canClick && GridID() != 0);
  m_imgIcon.show(m_canClick);
  m_textNum.show(m_canClick);
}

void TreasureHuntTravelUI::OnCreate() {
  ShowHelp(TextDefine::ID_LABEL_TREASURE_HUNT_TRAVEL_RULE);
  // Clamped before the cast, since a negative count would turn into a huge unsigned one.
  const auto rollCount = static_cast<uint32_t>(std::max(DiceBoard().TreasureHuntActCfg().RollDiceCnt, 0));
  m_textOneDec.text(Tr(TextDefine::ID_LABEL_TREASURE_WERARE_COUNT, 1));
  m_textTenDec.text(Tr(TextDefine::ID_LABEL_TREASURE_WERARE_COUNT, rollCount));
  m_btnPlay.click([] { TreasureHuntTravelNetMgr::TreasureHuntTravelRollDiceReq(1); });
  m_btnPlayTenTimes.click([rollCount] { TreasureHuntTravelNetMgr::TreasureHuntTravelRollDiceReq(rollCount); });
  m_btnGetMore.click([] { UISys::Mgr().ShowWindow<TreasureHuntTravelGiftUI>(); });
  m_toggleJumpAnim.on(DiceBoard().JumpAnim);
  m_toggleJumpAnim.changed([](bool isOn) { DiceBoard().JumpAnim = isOn; });
  ShowTimeLeft(*this, m_itemTime, kDiceBoardActivity,
               {.running = TextDefine::ID_LABEL_TREASURE_HUNT_TRAVEL_TIME, .format = {}});

  const bool isWoman = CurrentRole() && CurrentRole()->BodyType() == ResDef::RoleBodyType::ROLE_BODY_FEMALE;
  m_imgPlayer.sprite(isWoman ? "ylxb_bk_rw02" : "ylxb_bk_rw");
  // The cells must exist before PlacePlayer, which looks up the marker's cell in m_grids.
  FillGrids();
  m_curGridID = DiceBoard().TreasureHuntActData().CurGridID;
  PlacePlayer();
  live([this] { FillRolls(); }, ITreasureHuntTravelUI::UpdateTreasureHuntTravelData);
  live([this] { FillBoxes(); }, ITreasureHuntTravelUI::UpdateTreasureHuntTravelData);
  red(
      m_goGetMoreRedNode, [] { return DiceBoard().CheckRedPoint(); },
      ITreasureHuntTravelUI::UpdateTreasureHuntTravelData);
  AddUIEvent(ITreasureHuntTravelUI::UpdateTreasureHuntTravelData, [this] {
    // With the animation switched off no walk will bring the marker along, so it follows the data
    // directly. During a walk EndTravel does this instead.
    if (DiceBoard().JumpAnim && !m_isTravelling) GoToServerPosition();
  });
  AddUIEvent(ITreasureHuntTravelUI::OnTreasureHuntRollDiceSuccess,
             [this](const net::CSTreasureHuntRollDiceRes& answer) { OnRollDiceSuccess(answer); });
  AddUIEvent(ITreasureHuntTravelUI::OnRollDiceUIClose, [this] { OnRollDiceUIClose(); });
  ShopDataMgr::Instance().UpdateDataFromSrv();  // the prices of the gifts
}

// The places lie in the template. A grid that has none is not shown.
void TreasureHuntTravelUI::FillGrids() {
  const auto& grids = DiceBoard().TreasureHuntActCfg().GridCfgList;
  const std::vector<SceneObject*>& slots = m_rectTravel->Children();
  // The start takes the first slot, hence one more than the grids: 24 grids need 25 slots, and
  // grid i - 1 goes into slot i.
  const size_t count = std::min(slots.size(), grids.size() + 1);
  for (size_t i = 0; i < count; ++i) {
    auto* grid = CreateCell<TreasureHuntGridItem>(nullptr, slots[i]);
    if (grid == nullptr) return;
    i == 0 ? grid->InitEmpty() : grid->Init(grids[i - 1]);
    m_grids.push_back(grid);
  }
}

// Reads m_isTravelling, so it has to run again after the flag changes; OnRollDiceUIClose and
// EndTravel call it for that.
void TreasureHuntTravelUI::FillRolls() {
  const int dice = DiceBoard().TreasureHuntActData().DiceCnt;
  m_textItemCnt.text("x" + ToText(std::max(dice, 0)));
  m_btnPlay.m_goRed.show(dice > 0);
  for (const ButtonHandle& button : {ButtonHandle(m_btnPlay), ButtonHandle(m_btnPlayTenTimes)}) {
    button.interactable(!m_isTravelling);
    button.grey(m_isTravelling);
  }
}

void TreasureHuntTravelUI::FillBoxes() {
  std::vector<RewardBox> boxes;
  for (const auto& tier : DiceBoard().TreasureHuntActCfg().CircleCfgList) {
    // Null when there is no entry for this number of laps; the box then counts as open.
    const net::CSTreasureHuntCircleDataEntry* state = DiceBoard().GetCircleDataEntry(tier.CircleCnt);
    boxes.push_back(
        {.goal = tier.CircleCnt,
         .awards = tier.BootyAwardList,
         .icon = tier.BoxIcon,
         .take = [laps = tier.CircleCnt] { TreasureHuntTravelNetMgr::GetTreasureHuntTravelCircelAwardReq(laps); },
         .state =
             state != nullptr ? ClaimStateOf(state->CompleteTime != 0, state->HaveReceive == 1) : ClaimState::Open});
  }
  m_itemBoxes.show(!boxes.empty());
  if (boxes.empty()) return;
  m_itemBoxes->Fill(DiceBoard().TreasureHuntActData().CompleteCircle, boxes);
}

void TreasureHuntTravelUI::PlacePlayer() {
  const TreasureHuntGridItem* grid = GetTreasureHuntGridItem(m_curGridID);
  // An ID without a cell leaves the marker where it is.
  if (grid != nullptr) m_goPlayerItem.rect()->SetAnchoredPosition(grid->Place());
}

void TreasureHuntTravelUI::GoToServerPosition() {
  m_curGridID = DiceBoard().TreasureHuntActData().CurGridID;
  PlacePlayer();
  for (TreasureHuntGridItem* grid : m_grids) grid->UpdateData();
}

TreasureHuntGridItem* TreasureHuntTravelUI::GetTreasureHuntGridItem(int gridId) const {
  const auto* grid = FindIn(m_grids, &TreasureHuntGridItem::GridID, gridId);
  return grid != nullptr ? *grid : nullptr;
}

void TreasureHuntTravelUI::OnRollDiceSuccess(const net::CSTreasureHuntRollDiceRes& answer) {
  m_newAwards = answer.BootyList;
  // A point outside 1 to 6 cannot be shown as a die, so such a roll goes straight to its result.
  // An empty list passes this test and is caught separately below.
  const bool isPlayable = std::ranges::all_of(answer.DicePoint, &IsFace);
  if (DiceBoard().JumpAnim || !isPlayable) return EndTravel();
  if (answer.DicePoint.empty()) return;
  m_preGridID = 0;
  // The marker walks the sum of the dice: 3 and 5 make 8 steps.
  m_stepsLeft = std::accumulate(answer.DicePoint.begin(), answer.DicePoint.end(), 0);
  m_isTravelling = true;
  ShowWith(&TreasureHuntTravelRollDiceUI::Init, answer);
}

void TreasureHuntTravelUI::OnRollDiceUIClose() {
  // Without a walk waiting to begin, the closing of the dice window has no effect here.
  if (!m_isTravelling) return;
  FillRolls();
  StartTravel();
}

// Behind the last grid the rewards lie anew.
void TreasureHuntTravelUI::StartTravel() {
  if (m_curGridID != DiceBoard().TreasureHuntActCfg().EndGridID) return TakeStep();
  // Forgets the grid the marker stands on; otherwise the next step would hide the reward that is
  // just coming back there.
  m_preGridID = 0;
  for (TreasureHuntGridItem* grid : m_grids) grid->ResetAwardShow(kStepSeconds);
  // Waits as long as the rewards take to fade in.
  Scope().After(kStepSeconds, [this] { TakeStep(); }, TimeBase::Game);
}

// A path that leaves the board ends at once.
void TreasureHuntTravelUI::TakeStep() {
  const TreasureHuntGridItem* target = GetTreasureHuntGridItem(DiceBoard().NextGridOf(m_curGridID));
  if (target == nullptr || target->GridID() == 0) return EndTravel();
  // The hop ends in OnOneStepTweenComplete, which moves m_curGridID on. Until then it still names
  // the grid being left.
  JumpTo(target->Place());
  if (TreasureHuntGridItem* left = GetTreasureHuntGridItem(m_preGridID)) left->HideAward();
}

void TreasureHuntTravelUI::JumpTo(Vector2 place) {
  UiRect* player = m_goPlayerItem.rect();
  const Vector2 start = player->AnchoredPosition();
  // Mirrors the figure when it hops to the right.
  m_imgPlayer.rect()->SetLocalScale({start.x >= place.x ? 1.f : -1.f, 1, 1});

  // The top of the arc lies 50 above the midpoint: from (0, 0) to (100, 20) it is (50, 60).
  const Vector2 apex = (start + place) / 2 + Vector2{0, kJumpHeight};
  // Holds a checked reference, because the marker may be gone while the tween still runs.
  const auto pose = [player = Ref<UiRect>(player), start, place, apex](float share) {
    if (!player) return;
    constexpr float kQuarterTurn = std::numbers::pi_v<float> / 2;
    // A sine slows the rise towards the top and a cosine speeds up the fall, while x moves evenly.
    // In the example above, share 0.25 gives x 25 and a height of about 42; at 0.5 both halves
    // meet at 60, and at 1 the height is 20.
    const float height = share < 0.5f ? std::lerp(start.y, apex.y, std::sin(2 * share * kQuarterTurn))
                                      : std::lerp(apex.y, place.y, 1 - std::cos((2 * share - 1) * kQuarterTurn));
    player->SetAnchoredPosition({std::lerp(start.x, place.x, share), height});
  };
  Tweens::Value(Scope(), 0, 1, {.seconds = kStepSeconds, .onEnd = {this, [this] { OnOneStepTweenComplete(); }}}, pose);
}

void TreasureHuntTravelUI::OnOneStepTweenComplete() {
  // Must use the same lookup as TakeStep, so that the ID matches the place the marker has just
  // reached.
  m_curGridID = DiceBoard().NextGridOf(m_curGridID);
  m_preGridID = m_curGridID;
  --m_stepsLeft;
  const bool isAtEnd = m_curGridID == DiceBoard().TreasureHuntActCfg().EndGridID;
  // Stops on the last grid even with steps left. If that is 24 and the marker starts from 22 with
  // a 5, it rests on 24 with 3 steps to go, and StartTravel brings the rewards back before it
  // walks on.
  if (m_stepsLeft > 0 && !isAtEnd) return TakeStep();

  // No next step from here will hide this reward: the walk is over or StartTravel clears
  // m_preGridID.
  if (TreasureHuntGridItem* reached = GetTreasureHuntGridItem(m_curGridID)) reached->HideAward();
  if (m_stepsLeft > 0) {
    Scope().After(kRestBeforeNewLap, [this] { StartTravel(); }, TimeBase::Game);
  } else {
    Scope().After(kStepSeconds, [this] { EndTravel(); }, TimeBase::Game);
  }
}

// Where the server says, whatever has been shown.
void TreasureHuntTravelUI::EndTravel() {
  // Cleared before FillRolls, which would otherwise keep the buttons locked.
  m_isTravelling = false;
  GoToServerPosition();
  ICommUI::ShowGetRewardUI(m_newAwards, /*bShowExp=*/false);
  FillRolls();
}

}  // namespace TzGame
