/*
 * Builds, reads and writes a JSON tree whose scalars are held as text. Numbers become digits when
 * a value is made and are parsed only when an As method asks, so Dump repeats them unchanged and
 * equality compares spelling: 1.0 and 1.00 differ. Lookups that find nothing share one static null
 * value. Dump hands the tree to a JsonWriter, which walks it recursively and gathers the text.
 */
#include "QorProtoBase/Json.h"

#include <charconv>
#include <cmath>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"

namespace {

// Handed out by reference, so that a chain such as value["a"]["b"][0] may miss at any step and
// still end in a null value.
const JsonValue& NullValue() {
  static const JsonValue kNull;
  return kNull;
}

template <typename Number>
Number ReadNumber(const JsonValue& value, Number fallback) {
  // Parses straight from the digits, so a large 64-bit integer loses nothing on a detour through
  // double. A string is not converted, even if it holds a number.
  return value.IsNumber() ? ParseNumber<Number>(value.Text()).value_or(fallback) : fallback;
}

template <typename Real>
JsonValue MakeFraction(Real value) {
  if (!std::isfinite(value)) return {};
  // Always with a point and never with an exponent: some readers take a number without a point for an integer.
  std::string digits = ToText(value);
  // 3.0 comes as "3" and becomes "3.0", which also makes Number file it as a Fraction rather than
  // an Integer.
  if (!Contains(digits, ".")) digits += ".0";
  return JsonValue::Number(std::move(digits));
}

class JsonWriter {
 public:
  explicit JsonWriter(JsonValue::Layout layout) : m_indented(layout == JsonValue::Layout::Indented) {}

  // Moves the text out, so call it once, after the writing is done.
  std::string TakeText() { return std::move(m_text); }

  void Write(const JsonValue& value) {
    switch (value.GetKind()) {
      case JsonValue::Kind::Null: m_text += "null"; break;
      case JsonValue::Kind::String: WriteString(value.Text()); break;
      case JsonValue::Kind::Array: WriteAll('[', value.Items(), ']'); break;
      case JsonValue::Kind::Object: WriteAll('{', value.Members(), '}'); break;
      // Booleans and numbers hold text that is already valid JSON.
      default: m_text += value.Text(); break;
    }
  }

 private:
  void Write(const JsonMember& member) {
    WriteString(member.key);
    m_text += m_indented ? ": " : ":";
    Write(member.value);
  }

  template <typename Element>
  void WriteAll(char open, std::span<const Element> elements, char close) {
    m_text += open;
    ++m_depth;
    for (const Element& element : elements) {
      // The first element is known by its address; a comma precedes each later one.
      if (&element != elements.data()) m_text += ',';
      BreakLine();
      Write(element);
    }
    --m_depth;
    // The depth has dropped by now, so the closing bracket lines up with the line that opened it.
    // An empty list stays on one line as [] or {}.
    if (!elements.empty()) BreakLine();
    m_text += close;
  }

  void BreakLine() {
    if (m_indented) m_text.append("\n").append(m_depth * 2, ' ');
  }

  // Bytes that are no UTF-8 become U+FFFD: they would make the whole document unreadable.
  void WriteString(std::string_view text) {
    m_text += '"';
    // NextCodePoint moves `position` on; the loop has no step of its own.
    for (size_t position = 0; position < text.size();) {
      const char32_t letter = NextCodePoint(text, position);
      switch (letter) {
        case '"': m_text += "\\\""; break;
        case '\\': m_text += "\\\\"; break;
        case '\b': m_text += "\\b"; break;
        case '\f': m_text += "\\f"; break;
        case '\n': m_text += "\\n"; break;
        case '\r': m_text += "\\r"; break;
        case '\t': m_text += "\\t"; break;
        default:
          if (letter < ' ') {
            m_text += Format("\\u{0:x4}", static_cast<int>(letter));
          } else {
            AppendUtf8(m_text, letter);
          }
      }
    }
    m_text += '"';
  }

  bool m_indented;
  size_t m_depth = 0;
  std::string m_text;
};

}  // namespace

// Defaulted here because JsonMember is still incomplete inside the class, and a vector of it can't
// be copied or destroyed there.
JsonValue::JsonValue() = default;
JsonValue::JsonValue(const JsonValue& other) = default;
JsonValue::JsonValue(JsonValue&& other) noexcept = default;
JsonValue& JsonValue::operator=(const JsonValue& other) = default;
JsonValue& JsonValue::operator=(JsonValue&& other) noexcept = default;
JsonValue::~JsonValue() = default;

JsonValue::JsonValue(Kind kind, std::string text) : m_kind(kind), m_text(std::move(text)) {}

JsonValue::JsonValue(float value) : JsonValue(MakeFraction(value)) {}

JsonValue::JsonValue(double value) : JsonValue(MakeFraction(value)) {}

JsonValue JsonValue::Array() { return {Kind::Array, {}}; }

JsonValue JsonValue::Object() { return {Kind::Object, {}}; }

JsonValue JsonValue::Number(std::string digits) {
  // Decides by spelling, not by value: "1000" is an Integer, "1e3" a Fraction.
  const Kind kind = digits.find_first_of(".eE") == std::string::npos ? Kind::Integer : Kind::Fraction;
  return {kind, std::move(digits)};
}

int32_t JsonValue::AsInt(int32_t fallback) const { return ReadNumber(*this, fallback); }

int64_t JsonValue::AsInt64(int64_t fallback) const { return ReadNumber(*this, fallback); }

uint64_t JsonValue::AsUInt64(uint64_t fallback) const { return ReadNumber(*this, fallback); }

double JsonValue::AsDouble(double fallback) const { return ReadNumber(*this, fallback); }

float JsonValue::AsFloat(float fallback) const { return ReadNumber(*this, fallback); }

// Any other kind answers the shared null value's text, which gives the reference something lasting
// to point at.
const std::string& JsonValue::AsString() const { return IsString() ? m_text : NullValue().m_text; }

// Append and Set never fill both lists of one value, so the sum is the length of the one in use.
size_t JsonValue::Size() const { return m_items.size() + m_members.size(); }

std::span<const JsonMember> JsonValue::Members() const { return m_members; }

const JsonValue* JsonValue::Find(std::string_view key) const {
  // Walks backwards so that the last of several equal keys wins. The search is linear in the
  // number of members.
  for (auto member = m_members.rbegin(); member != m_members.rend(); ++member) {
    if (member->key == key) return &member->value;
  }
  return nullptr;
}

const JsonValue& JsonValue::operator[](std::string_view key) const {
  const JsonValue* value = Find(key);
  return value ? *value : NullValue();
}

const JsonValue& JsonValue::operator[](size_t index) const {
  return index < m_items.size() ? m_items[index] : NullValue();
}

JsonValue& JsonValue::Append(JsonValue item) {
  // Whatever the value held before is lost, an object's members included.
  if (!IsArray()) *this = Array();
  // The returned reference holds only until the next Append, which may move the items.
  return m_items.emplace_back(std::move(item));
}

JsonValue& JsonValue::Set(std::string_view key, JsonValue value) {
  if (!IsObject()) *this = Object();
  // The cast is sound because Find points into this object, which is not const here. An existing
  // key keeps its place in the order; a repeated one changes where Find reads it.
  if (const JsonValue* existing = Find(key)) return *const_cast<JsonValue*>(existing) = std::move(value);
  m_members.push_back({std::string(key), std::move(value)});
  return m_members.back().value;
}

std::string JsonValue::Dump(Layout layout) const {
  JsonWriter writer(layout);
  writer.Write(*this);
  return writer.TakeText();
}

bool JsonValue::operator==(const JsonValue& other) const {
  // The kind counts too, so the Integer 1 and the Fraction 1.0 are unequal.
  return m_kind == other.m_kind && m_text == other.m_text && m_items == other.m_items && m_members == other.m_members;
}
