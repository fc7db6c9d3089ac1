// Fills any record with what no sound server would send: nothing, the ends of each number's range, full lists, wild
// numbers, and real ids beside them, which get past a first look-up. One seed always gives the same records.
#pragma once

#include <cstdint>
#include <map>
#include <random>
#include <string>
#include <string_view>
#include <vector>

#include "GameProto/codec/AnyRecord.h"

enum class Wildness {
  Empty,
  Extreme,
  Random,
  Changed,  // a sound record in which a few fields are wrong
  Texts,    // a sound record whose texts a malicious player has written: names, chat, notices
};

class WildRecords {
 public:
  // Later records mix its numbers in, under the names of their fields.
  void Learn(const AnyRecord& sound);

  void Seed(uint64_t seed) { m_random.seed(seed); }
  // Below `limit`, which is above 0.
  uint32_t Draw(uint32_t limit) { return static_cast<uint32_t>(m_random() % limit); }
  bool Happens(uint32_t percent) { return Draw(100) < percent; }

  // Fits one package. Answers mostly succeed, since the client only looks at a refusal's reason.
  void Fill(AnyRecord& record, Wildness wildness);

 private:
  using Numbers = std::vector<int64_t>;

  void LearnFields(const RecordType& type, const void* record);
  void FillRecord(const RecordType& type, void* record);
  void FillField(const RecordField& field, void* record);
  void FillElement(const RecordField& field, void* element);
  size_t ListSize(const RecordField& field);
  int64_t Integer(std::string_view name);
  double Fraction();
  std::string Text(size_t maxSize);
  std::string MaliciousText(size_t maxSize);

  std::mt19937_64 m_random;
  std::map<std::string, Numbers, std::less<>> m_soundNumbers;
  Numbers m_allSoundNumbers;
  // The last sound one of each type.
  std::map<std::string_view, AnyRecord> m_soundRecords;
  Wildness m_wildness = Wildness::Random;
  size_t m_longestList = 0;
};
