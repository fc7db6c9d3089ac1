// Authored data on a group of scene objects: how the scene's tools batch or stream it. The client reads none of it.
#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Fields.h"

namespace TzGame {

NAMED_ENUM(SceneGroupType, int, GroupStaticBatch, GroupStream);

struct SceneGroupConfig : Engine::Component {
  static constexpr std::string_view kTypeName = "SceneGroupConfig";

  void ListFields(Engine::Fields& fields) override {
    fields("m_groupType", m_groupType);
    fields("m_streamDistance", m_streamDistance);
    fields("m_visibleDistance", m_visibleDistance);
  }

  SceneGroupType m_groupType = SceneGroupType::GroupStaticBatch;
  float m_streamDistance = 0;
  float m_visibleDistance = 0;
};

}  // namespace TzGame
