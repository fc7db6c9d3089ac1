/*
 * Starts a battle with a single hero and draws up to two buttons that make it cast. Start() keeps
 * two ids for Draw(): the first is a display id, which OnSkillBtnClick() must translate, while the
 * second is already a skill id. Both ways end in PlaySkill(), which hands the skill to the preview
 * component of the actor under control.
 */
#include "GameLogic/battle/editor/SkillEditorPreview.h"

#include "BattleCore/combat/skills/HeroSkillPreviewCtrl.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/verify/BattleAttrUtil.h"
#include "Engine/Render/DebugWindows.h"
#include "Engine/Ui/Screen.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/editor/SkillEditorCameraMgr.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/LevelEntry.h"
#include "GameLogic/battle/hud/SkillConfigMgr.h"
#include "GameLogic/role/CurrentRole.h"

namespace TzGame {
namespace {

constexpr int kPreviewWindowId = 7002;
constexpr Vector2 kPreviewButtonSize{150, 50};
// Holds a button 150 wide with 16 to spare, and two buttons 50 high with 20 to spare.
constexpr Vector2 kPreviewWindowSize{166, 120};
constexpr Vector2 kPreviewMargin{50, 100};
// The camera begins level and close; from above and further away one sees a whole skill.
constexpr Vector2 kFirstCameraDrag{0, -170};
constexpr float kFirstZoom = -10;

// Body and weapon come from the editor, but the attributes are those of the current role, which
// must therefore exist.
BattleCore::PlayerCreateParam EditorsHero(const BattleCore::SkillEditorRunParam& param) {
  BattleCore::PlayerCreateParam hero;
  hero.bodyType = param.bodyType;
  hero.weaponID = static_cast<uint32_t>(param.weaponId);
  BattleCore::BattleAttrUtil::RoleAttrToBattleAttr(CurrentRole()->AttrData(), hero.m_baseAttrData);
  // Starts the hero at full health; MaxHP is only known once the line above has filled the
  // attributes.
  hero.HP = hero.m_baseAttrData.MaxHP;
  return hero;
}

}  // namespace

void SkillEditorPreview::Start(const BattleCore::SkillEditorRunParam& param) {
  m_skillDispId = param.skillDispId;
  m_nextSkillId = param.m_nextSkillId;
  BattleCore::StartLevelParam start;
  start.LevelType = BattleCore::LevelLogicType::SkillEditorType;
  start.m_levelID = start.m_mapID = 1;  // The core looks both up, though the editor's level uses neither.
  start.SkillEditorParam = param;
  start.m_playerCreateParam = {EditorsHero(param)};
  // If the battle does not start, it is destroyed again and the camera is left alone.
  if (!BattleCoreSys::Instance().InitBattle(std::move(start), {})) return BattleCoreSys::Instance().DestroyBattle();
  // Comes after InitBattle(), because the camera ignores input while it has no actor to follow.
  // The drag asks for 170 * 0.24 = 40.8 degrees, and the zoom for 10 metres away from the actor.
  SkillEditorCameraMgr::Instance().ProcessCameraDrag(kFirstCameraDrag);
  SkillEditorCameraMgr::Instance().ProcessZoom(kFirstZoom);
}

void SkillEditorPreview::Draw() const {
  // The window ends 50 short of the screen's width and 100 short of its height: at 1920 by 1080
  // its corner is at 1704, 860.
  const Vector2 corner = Screen::Size() - kPreviewMargin - kPreviewWindowSize;
  Rect place = Rect::Between(corner, corner + kPreviewWindowSize);
  DebugWindows::Window({.id = kPreviewWindowId, .draggable = false}, place, [this] {
    const auto isClicked = [](int id, const char* button) {
      // An id of 0 or less draws no button. The suffix keeps the two labels different even when
      // both ids are the same number.
      return id > 0 && DebugWindows::Button(Format("{0}##{1}", id, button), kPreviewButtonSize);
    };
    if (isClicked(m_skillDispId, "first")) OnSkillBtnClick(m_skillDispId);
    if (isClicked(m_nextSkillId, "next")) PlaySkill(static_cast<uint32_t>(m_nextSkillId));
  });
}

void SkillEditorPreview::OnSkillBtnClick(int skillDispId) {
  const int skillId = SkillConfigMgr::Instance().GetSkillIdByDispIdForEditor(skillDispId);
  if (skillId == 0) return DLogger::Error("Cant find skillId by SkillDispId[{0}]", skillDispId);
  PlaySkill(static_cast<uint32_t>(skillId));
}

void SkillEditorPreview::PlaySkill(uint32_t skillId) {
  BattleCore::ActorEntity* caster = BattleCoreSys::Instance().GetCurrCtrlEntity();
  if (!caster) return DLogger::Error("find caster gameobject failed, restart skill preview");
  // An actor without the preview component ignores the request, with no report.
  if (auto* preview = caster->GetCmpt<BattleCore::HeroSkillPreviewCtrl>()) preview->DoSkill(skillId);
}

}  // namespace TzGame
