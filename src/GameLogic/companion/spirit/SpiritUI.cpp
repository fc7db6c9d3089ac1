/*
 * Assembles the spirit window: four tabbed pages, the strip of spirits and the role's model on the
 * stage. OnCreate binds the pages and events, ListUnits supplies the strip, and ShowUnit redraws
 * the stage, name, power and red points for the chosen spirit. The chosen id is kept for the
 * detail button. The choice is shared through SetCurSelectSpirit, and the window follows
 * SpiritDataChange.
 */
#include "GameLogic/companion/spirit/SpiritUI.h"

#include "GameLogic/companion/spirit/SpiritAttrDetailUI.h"
#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/companion/spirit/SpiritFormatPageUI.h"
#include "GameLogic/companion/spirit/SpiritPages.h"
#include "GameLogic/companion/spirit/SpiritSkillPageUI.h"
#include "GameLogic/events/ISpiritUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/ResDef/SpiritBaseConfig.h"
#include "GameProto/ResDef/SpiritUpStarLvConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {
namespace {

// These values identify the pages in binding, switching and red points alike, so a new tab needs
// its own value here and a binding in OnCreate.
enum class SpiritTab { Base, Break, Skill, Format };

// Leaves room for hat and aura below the currencies.
constexpr float kRoleScale = 0.84f;

}  // namespace

void SpiritUI::OnCreate() {
  ShowHelp(TextDefine::ID_LABEL_SPIRIT_RULE_TIPS);
  ShowCurrencies();
  Pages().BindChildPage<SpiritBasePageUI>(SpiritTab::Base, TextDefine::ID_LABEL_SPIRIT_INFO, "fn_spirit");
  Pages().BindChildPage<SpiritBreakPageUI>(SpiritTab::Break, TextDefine::ID_LABEL_BIANSHEN_BREAK, "it_fire");
  Pages().BindChildPage<SpiritSkillPageUI>(SpiritTab::Skill, TextDefine::ID_LABEL_BIANSHEN_SKILL, "icon_book_red");
  Pages().BindChildPage<SpiritFormatPageUI>(SpiritTab::Format, TextDefine::ID_LABEL_SPIRIT_FORMAT, "fn_formation");
  // The formation page is the one tab shown without the stage.
  Pages().AddSwitchAction([this](PageId, PageId tab) { ShowStage(tab != PageId(SpiritTab::Format)); });
  ShowTabs(SpiritTab::Base);
  m_btnDetail.show(false);  // until there is something to show details of
  // Reads m_spiritId at the click, so the details belong to the spirit chosen by then.
  m_btnDetail.click([this] { ShowWith(&SpiritAttrDetailUI::RefreshCurSpiritInfo, m_spiritId); });
  ShareChoice(ISpiritUI::SetCurSelectSpirit);
  Follow(ISpiritUI::SpiritDataChange);
}

// The tabs have the red points of all spirits together, so the strip has none.
std::vector<UnitLook> SpiritUI::ListUnits() {
  std::vector<UnitLook> looks;
  for (const GrowthUnit& unit : ListedUnits(CurrentRole()->SpiritData().GetSpiritInfos())) {
    const auto* spirit = Table<ResDef::SpiritBaseConfig>().Get(unit.id);
    // The look is built from the spirit's state and the item that activates it.
    looks.push_back(LookOfUnit(unit, spirit->ActivateItemID, /*isRed=*/false));
  }
  return looks;
}

// A spirit is the role himself, seen through and rimmed with its light.
void SpiritUI::ShowUnit(uint32_t spiritId) {
  m_spiritId = spiritId;
  m_btnDetail.show(m_spiritId != 0);
  const SpiritData& spirits = CurrentRole()->SpiritData();
  // An id without a row, such as 0 when nothing is chosen, leaves the model and the name as they
  // were. The power and red points below are still updated.
  if (const auto* spirit = Table<ResDef::SpiritBaseConfig>().Get(spiritId)) {
    ModelPose pose{.offsetY = spirit->SpiritUIPosY, .scale = kRoleScale};
    if (spirit->EffectID != 0) {
      // The effect id is copied, so the callback doesn't depend on the row pointer. Spirits with
      // effect id 0 get no callback at all.
      pose.addEffects = [effectId = spirit->EffectID](SceneObject& role) {
        return ActorHelper::CreateFashionKindEffectByEffID(role, effectId);
      };
    }
    // The spirit is set on the actor before ShowRole, so that the role is shown with the chosen
    // spirit.
    Model().Actor().SetModelSpiritID(spiritId);
    Model().ShowRole({}, pose);
    const auto* star = Table<ResDef::SpiritUpStarLvConfig>().Get(spiritId, spirits.GetSpiritStarLv(spiritId));
    ShowName(spirit->Name, star ? star->StarName : "");
  }
  ShowFight(spirits.GetFight(spiritId));
  // These checks take no spirit id: the points don't depend on the one chosen. The formation tab
  // is given none here.
  Pages().SetTabRedNode(SpiritTab::Base, spirits.CheckBasePageRed());
  Pages().SetTabRedNode(SpiritTab::Break, spirits.CheckBreakPageRed());
  Pages().SetTabRedNode(SpiritTab::Skill, spirits.CheckSkillPageRed());
}

}  // namespace TzGame
