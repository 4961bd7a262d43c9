/*
 * Wraps PCRE2: the constructor compiles a pattern once, and searches then reuse the result, which
 * copies of the object share.
 */
#include "framework/base/utils/Pattern.h"

// Must come before the include, since the header picks its 8-bit functions by it.
#define PCRE2_CODE_UNIT_WIDTH 8
#include <fmt/format.h>
#include <pcre2.h>

#include "engine/base/Errors.h"

namespace Kestrel::Core::Utils {

Pattern::Pattern(std::string_view text, Letters letters) {
  uint32_t options = letters == Letters::Unicode ? PCRE2_UTF | PCRE2_UCP | PCRE2_MATCH_INVALID_UTF : 0;
  int error = 0;
  size_t where = 0;
  // With this option "$" matches only at the very end, not before a final line break.
  auto* code = pcre2_compile(reinterpret_cast<PCRE2_SPTR>(text.data()), text.size(), options | PCRE2_DOLLAR_ENDONLY,
                             &error, &where, nullptr);
  if (!code) throw Engine::ArgumentError(fmt::format("The pattern '{}' is broken at {}.", text, where));
  code_ = {code, [](void* old) { pcre2_code_free(static_cast<pcre2_code*>(old)); }};
}

std::optional<std::pair<size_t, size_t>> Pattern::Find(std::string_view text, size_t from) const {
  std::unique_ptr<pcre2_match_data, decltype(&pcre2_match_data_free)> found(pcre2_match_data_create(1, nullptr),
                                                                            pcre2_match_data_free);
  // The whole text is passed along with `from`, so look-behind can see what precedes it. Room for
  // one pair makes a pattern with groups return 0, which is still a match.
  if (pcre2_match(static_cast<pcre2_code*>(code_.get()), reinterpret_cast<PCRE2_SPTR>(text.data()), text.size(), from,
                  PCRE2_NOTEMPTY, found.get(), nullptr) < 0)
    return std::nullopt;
  const size_t* place = pcre2_get_ovector_pointer(found.get());
  return std::pair(place[0], place[1]);
}

}  // namespace Kestrel::Core::Utils
