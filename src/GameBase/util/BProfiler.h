// Counts nested sample scopes under a depth limit. It measures no time and reports nothing.
#pragma once

#include <string_view>

namespace TzGame {

class BProfiler {
 public:
  // The deepest nesting that is sampled; a negative level samples all.
  static void SetProfileLevel(int level) { m_profileLevel = level; }

  static void BeginSample(std::string_view /*name*/) {
    ++m_currLevel;
    if (m_profileLevel < 0 || m_currLevel <= m_profileLevel) ++m_sampleLevel;
  }
  static void EndSample() {
    if (m_currLevel <= m_sampleLevel) --m_sampleLevel;
    --m_currLevel;
  }
  static void BeginFirstSample(std::string_view name) { BeginSample(name); }
  static void EndFirstSample() { EndSample(); }

  static int OpenScopes() { return m_currLevel; }
  static int SampledScopes() { return m_sampleLevel; }

 private:
  static inline int m_profileLevel = -1;
  static inline int m_currLevel = 0;
  static inline int m_sampleLevel = 0;
};

}  // namespace TzGame
