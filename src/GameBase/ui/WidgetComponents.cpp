/*
 * Makes the component types of the user interface known by one call, which also registers the
 * effect components. It must run before templates are built, since they refer to components by
 * name.
 */
#include "GameBase/ui/WidgetComponents.h"

#include "GameBase/effects/EffectComponents.h"
#include "GameBase/ui/CircleLayoutGroup.h"
#include "GameBase/ui/LodBehaviour.h"
#include "GameBase/ui/QorButton.h"
#include "GameBase/ui/RichTextItem.h"
#include "GameBase/ui/SetRenderQueue.h"
#include "GameBase/ui/UIBackgroundImageStretch.h"
#include "GameBase/ui/UIBreathingLight.h"
#include "GameBase/ui/UIButtonSound.h"
#include "GameBase/ui/UIDragListener.h"
#include "GameBase/ui/UIEffectSortingLayer.h"
#include "GameBase/ui/UIImageEffect.h"
#include "GameBase/ui/UIMotion.h"
#include "GameBase/ui/UIParticleMaskBehaviour.h"
#include "GameBase/ui/UISimpleSorting.h"
#include "GameBase/ui/UISkelAnimSortingLayer.h"
#include "GameBase/ui/UITextIDBinder.h"
#include "GameBase/ui/VerticalText.h"

namespace TzGame {

void RegisterWidgetComponents() {
  RegisterEffectComponents();
  // A new component of this folder belongs in this list, or templates can't name it. Derived types
  // have entries of their own beside their bases, as UIImageEffect and UIImageGray do. The list is
  // kept in alphabetical order.
  RegisterComponent<CircleLayoutGroup, LodBehaviour, QorButton, QorImage, QorText, RichTextItem, SetRenderQueue,
                    UIBackgroundImageStretch, UIBackgroundImageStretchEx, UIBreathingLight, UIButtonSound,
                    UIDragListener, UIEffectSortingLayer, UIImageEffect, UIImageGray, UIMotion, UIParticleMaskBehaviour,
                    UISimpleSorting, UISkelAnimSortingLayer, UITextIDBinder, VerticalText>();
}

}  // namespace TzGame
