// The one JSON tree: keys keep their order, and numbers keep the digits they were written with.
#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

struct JsonMember;

struct JsonError {
  // Counted from 1.
  int line = 0;
  // Such as "line 3: syntax error while parsing value - unexpected ']'".
  std::string message;
};

// Reading never throws: a value of another kind, a missing key or a missing index answers null or the fallback.
class JsonValue {
 public:
  enum class Kind : uint8_t { Null, Bool, Integer, Fraction, String, Array, Object };
  enum class Comments { Refuse, Allow };
  enum class Layout { Compact, Indented };

  // Deeper nesting is refused, so that no walk over a parsed tree can overflow the stack.
  static constexpr size_t kMaxDepth = 128;

  static std::optional<JsonValue> Parse(std::string_view text, JsonError* error = nullptr,
                                        Comments comments = Comments::Refuse);

  JsonValue();
  JsonValue(const JsonValue& other);
  JsonValue(JsonValue&& other) noexcept;
  JsonValue& operator=(const JsonValue& other);
  JsonValue& operator=(JsonValue&& other) noexcept;
  ~JsonValue();

  JsonValue(std::same_as<bool> auto value) : JsonValue(Kind::Bool, value ? "true" : "false") {}
  template <std::integral Integer>
  requires(!std::same_as<Integer, bool>)
  JsonValue(Integer value) : JsonValue(Kind::Integer, std::to_string(value)) {}
  // Written with the fewest digits that read back the same; infinities and NaN become null.
  JsonValue(float value);
  JsonValue(double value);
  JsonValue(std::string text) : JsonValue(Kind::String, std::move(text)) {}
  JsonValue(std::string_view text) : JsonValue(std::string(text)) {}
  JsonValue(const char* text) : JsonValue(std::string(text)) {}

  static JsonValue Array();
  static JsonValue Object();
  // `digits` must be a valid JSON number.
  static JsonValue Number(std::string digits);

  Kind GetKind() const { return m_kind; }
  bool IsNull() const { return m_kind == Kind::Null; }
  bool IsBool() const { return m_kind == Kind::Bool; }
  // A number without point or exponent.
  bool IsInteger() const { return m_kind == Kind::Integer; }
  bool IsFraction() const { return m_kind == Kind::Fraction; }
  bool IsNumber() const { return IsInteger() || IsFraction(); }
  bool IsString() const { return m_kind == Kind::String; }
  bool IsArray() const { return m_kind == Kind::Array; }
  bool IsObject() const { return m_kind == Kind::Object; }

  bool AsBool(bool fallback = false) const { return IsBool() ? m_text == "true" : fallback; }
  // The integer forms give the fallback for a fraction and for a number outside their range.
  int32_t AsInt(int32_t fallback = 0) const;
  int64_t AsInt64(int64_t fallback = 0) const;
  uint64_t AsUInt64(uint64_t fallback = 0) const;
  double AsDouble(double fallback = 0) const;
  float AsFloat(float fallback = 0) const;
  // Empty unless this is a string.
  const std::string& AsString() const;
  // A string's content, a number's digits as written, "true" or "false"; empty for the other kinds.
  const std::string& Text() const { return m_text; }

  // The number of items or members.
  size_t Size() const;
  std::span<const JsonValue> Items() const { return m_items; }
  std::span<const JsonMember> Members() const;
  // When a parsed text repeats a key, the last one counts.
  const JsonValue* Find(std::string_view key) const;
  bool Has(std::string_view key) const { return Find(key) != nullptr; }
  const JsonValue& operator[](std::string_view key) const;
  const JsonValue& operator[](size_t index) const;

  // Append makes this value an array and Set an object, if it is something else. Both return the stored value.
  JsonValue& Append(JsonValue item);
  JsonValue& Set(std::string_view key, JsonValue value);

  std::string Dump(Layout layout = Layout::Compact) const;

  // Numbers are equal when their digits are, objects when their members stand in the same order.
  bool operator==(const JsonValue& other) const;

 private:
  class Builder;

  JsonValue(Kind kind, std::string text);

  Kind m_kind = Kind::Null;
  std::string m_text;
  std::vector<JsonValue> m_items;
  std::vector<JsonMember> m_members;
};

struct JsonMember {
  std::string key;
  JsonValue value;

  bool operator==(const JsonMember& other) const = default;
};
