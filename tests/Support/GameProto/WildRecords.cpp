/*
 * Fills records with unlikely contents, steered by a wildness. Learn collects whole records and
 * their integers from sound messages; Fill then starts from such a record or from a blank one, and
 * goes through its fields, nested ones included. The chosen wildness is kept in a member that the
 * helpers read, and FillRecord changes it for a while. Fill repeats with shorter lists until the
 * record can be packed.
 */
#include "Support/GameProto/WildRecords.h"

#include <algorithm>
#include <limits>

#include "GameProto/codec/FieldValues.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace {

constexpr size_t kLargestBody = 60'000;
constexpr size_t kRememberedNumbers = 64;
constexpr uint32_t kChangedFieldsPercent = 15;

void Remember(std::vector<int64_t>& numbers, int64_t number) {
  // Keeps the first 64 different numbers and ignores later ones.
  if (numbers.size() < kRememberedNumbers && std::ranges::count(numbers, number) == 0) numbers.push_back(number);
}

// Visits a single value once, and an array or list element by element. A list is taken at its
// present size, so it must be resized before the visit.
template <class Visitor>
void ForEachElement(const RecordField& field, void* value, Visitor visit) {
  size_t count = 1;
  if (field.form == FieldForm::FixedArray) count = field.limit;
  if (field.form == FieldForm::List) {
    count = field.list->size(value);
    value = const_cast<void*>(field.list->elements(value));
  }
  for (size_t i = 0; i < count; ++i) visit(Advance(value, i * ElementSize(field)));
}

bool FitsPackage(const AnyRecord& record) {
  // One buffer serves all calls and is emptied before each; a record that needs more than 60000
  // bytes fails to pack.
  static PbWriteBuf out(kLargestBody);
  out.clearUsedData();
  return record.pack(out) == PbError::PB_NO_ERROR;
}

}  // namespace

void WildRecords::Learn(const AnyRecord& sound) {
  if (sound.Type() == nullptr) return;
  LearnFields(*sound.Type(), sound.Data());
  // A later record of the same type replaces the earlier one.
  m_soundRecords.insert_or_assign(sound.Type()->name, sound);
}

void WildRecords::LearnFields(const RecordType& type, const void* record) {
  for (const RecordField& field : type.fields) {
    // The cast only satisfies the helper, which also serves writing; learning just reads.
    ForEachElement(field, const_cast<void*>(Advance(record, field.offset)), [&](const void* element) {
      if (field.record) return LearnFields(*field.record, element);
      VisitValueType(field.kind, [&]<typename T>(std::type_identity<T>) {
        if constexpr (std::is_integral_v<T>) {
          const auto number = static_cast<int64_t>(*static_cast<const T*>(element));
          // Filed under the field's name alone, so fields of the same name in different records
          // share their numbers.
          Remember(m_soundNumbers[field.name], number);
          Remember(m_allSoundNumbers, number);
        }
      });
    });
  }
}

void WildRecords::Fill(AnyRecord& record, Wildness wildness) {
  const RecordType& type = *record.Type();
  const auto sound = m_soundRecords.find(type.name);
  const bool beginsSound = wildness == Wildness::Changed || wildness == Wildness::Texts;
  const bool isUnknown = beginsSound && sound == m_soundRecords.end();
  // Changed and Texts need a learned record to begin with. For a type not learned yet, Random
  // takes their place.
  m_wildness = isUnknown ? Wildness::Random : wildness;
  m_longestList = std::numeric_limits<size_t>::max();
  do {
    // Each try starts afresh, or the long lists of the last try would remain.
    record = beginsSound && !isUnknown ? sound->second : AnyRecord(type);
    FillRecord(type, record.Data());
    // The first try is bound only by the fields' own limits; the next ones allow 2048, 1024, 512
    // and so on.
    m_longestList = std::min<size_t>(m_longestList, 4096) / 2;
  } while (!FitsPackage(record));
}

void WildRecords::FillRecord(const RecordType& type, void* record) {
  for (const RecordField& field : type.fields) {
    const Wildness wildness = m_wildness;
    // Nine times in ten a Result is left with zeros, which stand for acceptance, so that mostly
    // the rest of the message counts. The change reaches into nested fields and is undone
    // afterwards.
    if (std::string_view(field.name) == "Result" && Happens(90)) m_wildness = Wildness::Empty;
    FillField(field, record);
    m_wildness = wildness;
  }
}

void WildRecords::FillField(const RecordField& field, void* record) {
  void* value = Advance(record, field.offset);
  // Only texts are to change, so lists keep their length and optional fields their presence.
  if (m_wildness == Wildness::Texts) {
    return ForEachElement(field, value, [&](void* element) { FillElement(field, element); });
  }
  // With Changed, about 85 of 100 fields keep their learned value.
  const bool isKept = m_wildness == Wildness::Changed && !Happens(kChangedFieldsPercent);
  if (field.form == FieldForm::Optional && !isKept) {
    *static_cast<uint8_t*>(Advance(record, field.controlOffset)) = m_wildness != Wildness::Empty && Happens(80);
  }
  // Must come before the visit below, which goes by the new size.
  if (field.form == FieldForm::List && !isKept) field.list->reset(value, ListSize(field));
  // A kept field that holds a record is still entered, because each field inside has its own
  // chance to change.
  if (isKept && field.record == nullptr) return;
  ForEachElement(field, value, [&](void* element) { FillElement(field, element); });
}

void WildRecords::FillElement(const RecordField& field, void* element) {
  if (field.record) return FillRecord(*field.record, element);
  VisitValueType(field.kind, [&]<typename T>(std::type_identity<T>) {
    T& value = *static_cast<T*>(element);
    if constexpr (std::is_same_v<T, std::string>) {
      if (m_wildness == Wildness::Texts) value = MaliciousText(field.maxTextSize - 1);
    }
    // Leaves numbers as they were learned.
    if (m_wildness == Wildness::Texts) return;
    if constexpr (std::is_same_v<T, std::string>) {
      value = Text(field.maxTextSize - 1);
    } else if constexpr (std::is_same_v<T, float>) {
      value = static_cast<float>(Fraction());
    } else if constexpr (std::is_same_v<T, BattleCore::FP>) {
      // The integer becomes the raw bits, not the value, so tiny fractions turn up as well.
      value = BattleCore::FP::FromRaw(Integer(field.name));
    } else if (m_wildness == Wildness::Extreme) {
      // For unsigned types some of these coincide: a uint8_t gets 0, 1, 0, 255 or 255.
      const T ends[] = {0, 1, std::numeric_limits<T>::min(), std::numeric_limits<T>::max(), static_cast<T>(-1)};
      value = ends[Draw(std::size(ends))];
    } else {
      // Numbers too wide for the field are cut to its width: 300 becomes 44 in a uint8_t.
      value = static_cast<T>(Integer(field.name));
    }
  });
}

size_t WildRecords::ListSize(const RecordField& field) {
  const size_t most = std::min<size_t>(field.limit, m_longestList);
  if (m_wildness == Wildness::Empty) return 0;
  // Extreme fills each list to the brim, other kinds about one in ten. The remaining lists have at
  // most five elements.
  if (m_wildness == Wildness::Extreme || Happens(10)) return most;
  return std::min<size_t>(most, Draw(6));
}

int64_t WildRecords::Integer(std::string_view name) {
  if (m_wildness == Wildness::Empty) return 0;
  const auto known = m_soundNumbers.find(name);
  // Half of the draws take a number seen in a field of this name, two in ten a number below 12,
  // one in ten any learned number, and the rest random bits. Without numbers for the name, the
  // first half falls through to the small ones.
  const uint32_t choice = Draw(10);
  if (choice < 5 && known != m_soundNumbers.end()) {
    return known->second[Draw(static_cast<uint32_t>(known->second.size()))];
  }
  if (choice < 7) return Draw(12);
  if (choice < 8 && !m_allSoundNumbers.empty()) {
    return m_allSoundNumbers[Draw(static_cast<uint32_t>(m_allSoundNumbers.size()))];
  }
  // The shift varies the magnitude; without it nearly all numbers would be huge.
  return static_cast<int64_t>(m_random() >> Draw(64));
}

double WildRecords::Fraction() {
  using Limits = std::numeric_limits<float>;
  const double values[] = {
      0, 1, -1, 0.5, 1e-30, Limits::max(), Limits::lowest(), Limits::infinity(), Limits::quiet_NaN(), 1e10};
  // Infinity and NaN are among the values, so readers meet floats that compare and add unusually.
  return m_wildness == Wildness::Empty ? 0 : values[Draw(std::size(values))];
}

std::string WildRecords::Text(size_t maxSize) {
  constexpr std::string_view kTexts[] = {"",
                                         "0",
                                         "-1",
                                         "name",
                                         "{0}{1}{9999}",
                                         "<color=#>",
                                         "a;b|c,d",
                                         "1;2;3",
                                         "99999999999999999999",
                                         "\xff\xfe\x80",
                                         "</color><b>",
                                         "\n\n"};
  if (m_wildness == Wildness::Empty) return {};
  std::string text(kTexts[Draw(std::size(kTexts))]);
  // Replaces the drawn text by a long run of wide letters, at most 2000 of them.
  if (m_wildness == Wildness::Extreme) text = std::string(std::min<size_t>(maxSize, 2000), 'W');
  text.resize(std::min(text.size(), maxSize));
  return text;
}

std::string WildRecords::MaliciousText(size_t maxSize) {
  constexpr std::string_view kPieces[] = {"W",
                                          "长",
                                          " ",
                                          "\n",
                                          "<b>",
                                          "<color=#00000000>",
                                          "<cid=3>",
                                          "</color>",
                                          "[1|text|2|3|4|5]",
                                          "[1|",
                                          "[icon_",
                                          "[微笑]",
                                          "e\u0301\u0301\u0301\u0301",         // accents on accents
                                          "\u202e\u0627\u0644",                // from right to left
                                          "\u200b",                            // nothing to see
                                          "\U0001f468\u200d\U0001f469\u200d",  // a family without end
                                          "\u0e01\u0e33\u0e49"};
  // A single piece is repeated, so that one kind of trouble fills the whole text.
  const std::string_view piece = kPieces[Draw(std::size(kPieces))];
  // The bound for lists holds for texts too; otherwise Fill could not shrink a record that is too
  // large because of its texts.
  maxSize = std::min(maxSize, m_longestList);
  const size_t size = Happens(50) ? maxSize : Draw(40);
  std::string text;
  while (text.size() < size) text += piece;
  // Cuts bytes, not characters, and only at maxSize. With size 4 and maxSize 5, a three-byte
  // character is added twice, and the second loses its last byte.
  text.resize(std::min(text.size(), maxSize));
  return text;
}
