// JsonValue::Parse, apart from the rest because of the parser library's weight.

#include <algorithm>
#include <nlohmann/json.hpp>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/Json.h"

namespace {

// Walks the text and lets its owner see how far the parser has come.
class WatchedCursor {
 public:
  using iterator_category = std::input_iterator_tag;
  using value_type = char;
  using difference_type = std::ptrdiff_t;
  using pointer = const char*;
  using reference = const char&;

  // The library copies its iterators freely, so the copies share one outside variable and progress
  // survives whichever copy is moved.
  WatchedCursor(const char* at, const char** reached) : m_at(at), m_reached(reached) {}

  reference operator*() const { return *m_at; }
  bool operator==(const WatchedCursor& other) const { return m_at == other.m_at; }

  WatchedCursor& operator++() {
    *m_reached = m_at++;
    return *this;
  }

 private:
  const char* m_at;
  const char** m_reached;
};

// The library's messages begin with an error id and a position of its own.
std::string_view WithoutPrefix(std::string_view message) {
  // Both markers are cut two characters after their start. An overflow message has no ": " before
  // its text, so "[id] number overflow parsing..." is cut after "] ". An absent marker gives npos,
  // the largest value, so min picks the other.
  const size_t end = std::min(message.find(": "), message.rfind("] number overflow"));
  return end == std::string_view::npos ? message : message.substr(end + 2);
}

}  // namespace

// Builds the tree from the parser's events without recursion. Containers still being filled wait
// on a stack, innermost last, and each moves into its parent when it closes. A handler that
// returns false stops the parse.
class JsonValue::Builder final : public nlohmann::json_sax<nlohmann::json> {
 public:
  JsonValue TakeRoot() { return std::move(m_root); }
  const std::string& Complaint() const { return m_complaint; }

  bool null() override { return Add({}); }
  bool boolean(bool value) override { return Add(value); }
  bool number_integer(number_integer_t value) override { return Add(value); }
  bool number_unsigned(number_unsigned_t value) override { return Add(value); }
  // Takes the digits as written, not the converted double, so no precision is lost here.
  bool number_float(number_float_t, const string_t& digits) override { return Add(Number(digits)); }
  bool string(string_t& text) override { return Add(std::move(text)); }
  bool binary(binary_t&) override { return false; }
  bool start_object(size_t) override { return Open(Object()); }
  bool end_object() override { return Close(); }
  bool start_array(size_t) override { return Open(Array()); }
  bool end_array() override { return Close(); }

  bool key(string_t& key) override {
    // The member waits with an empty value until the next finished value fills it through Add. A
    // container opened in between has its own place on the stack.
    m_open.back().m_members.push_back({std::move(key), {}});
    return true;
  }

  bool parse_error(size_t, const std::string&, const nlohmann::json::exception& error) override {
    // The shortened view points into the exception's text, so it is copied here while the
    // exception lives.
    m_complaint = WithoutPrefix(error.what());
    return false;
  }

 private:
  bool Add(JsonValue value) {
    if (m_open.empty()) {
      m_root = std::move(value);
    } else if (m_open.back().IsArray()) {
      m_open.back().m_items.push_back(std::move(value));
    } else {
      m_open.back().m_members.back().value = std::move(value);
    }
    return true;
  }

  bool Open(JsonValue container) {
    if (m_open.size() == kMaxDepth) {
      // A stop asked for by a handler brings no parse_error call, so the complaint has to be set
      // here.
      m_complaint = Format("nested deeper than {0} levels", kMaxDepth);
      return false;
    }
    m_open.push_back(std::move(container));
    return true;
  }

  bool Close() {
    JsonValue finished = std::move(m_open.back());
    // Pops before adding, so that Add sees the parent, or an empty stack when the root itself has
    // closed.
    m_open.pop_back();
    return Add(std::move(finished));
  }

  JsonValue m_root;
  std::vector<JsonValue> m_open;
  std::string m_complaint;
};

std::optional<JsonValue> JsonValue::Parse(std::string_view text, JsonError* error, Comments comments) {
  Builder builder;
  const char* reached = text.data();
  const WatchedCursor begin(text.data(), &reached);
  const WatchedCursor end(text.data() + text.size(), &reached);
  // Without this, parsing would end after the first value and "{} x" would be accepted.
  constexpr bool kRefuseTrailingText = true;
  if (nlohmann::json::sax_parse(begin, end, &builder, nlohmann::json::input_format_t::json, kRefuseTrailingText,
                                comments == Comments::Allow)) {
    return builder.TakeRoot();
  }
  if (error) {
    error->line = 1 + static_cast<int>(std::count(text.data(), reached, '\n'));
    error->message = Format("line {0}: {1}", error->line, builder.Complaint());
  }
  return std::nullopt;
}
