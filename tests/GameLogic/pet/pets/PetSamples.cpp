/*
 * Reaches the pets' windows by taps, all from the 灵宠 page, with variants for a varied, a young or
 * a locked one.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// A macro and not a constant, because adjacent literals then join into one script. The space at
// its end keeps 灵宠 apart from the tap that follows.
#define PETS "m_btnEquip 灵宠 "

const WindowSamples kPetSamples = {
    {"PetUI", PETS},
    {"PetUI.newcomer", "gm openfunc; gm addpet 22001 2; restart; " PETS, Begin::Newcomer},
    {"PetUI.replacing", PETS "PetBagItem[3] m_btnFight"},
    {"PetTipUI", PETS "m_itemFirst"},
    {"PetTipUI.varied", PETS "m_itemSecond"},
    {"PetTipUI.young", PETS "PetBagItem[7]"},
    {"PetCompoundUI", PETS "PetBagItem[7] m_btnQualityUp PetCompoundBagItem[4] PetCompoundBagItem[6]"},
    {"PetCompoundResultUI", PETS "PetBagItem[7] m_btnQualityUp PetCompoundBagItem[6] m_btnCompound; wait 1"},
    {"PetPromotionUI", PETS "m_itemFirst m_btnPromotion"},
    {"PetIllusionUI", PETS "m_itemFirst m_btnIllution"},
    {"PetIllusionUI.locked", PETS "m_itemFirst m_btnIllution UnitCell[3]"},
    {"EquipDecomposeUI.pets", PETS "m_btnDecompose DecomposeBagEquipItem[5] DecomposeBagEquipItem[3]"},
};

#undef PETS

}  // namespace

}  // namespace TzGame
