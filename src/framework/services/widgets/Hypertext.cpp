/*
 * Makes parts of a text clickable and colours them. The derived classes only find the spans, by
 * colour tags or by patterns, and the base searches them anew for each click and each painting, so
 * they follow changes of the text. Spans and laid-out characters meet in `source`, the position in
 * the written text, which counts markup as well.
 */
#include "framework/services/widgets/Hypertext.h"

#include "engine/base/Utf8.h"

namespace Kestrel::Core::UI {

using Engine::Utf8::Length;

void HypertextBase::OnPointerClick(const Engine::PointerEvent& event) {
  // Measured from the lower left corner of the rectangle, where `Paint` puts the origin of the
  // layout, too.
  Engine::Vector2 point = ScreenToLocal(Rectangle(), event.position) - Rectangle().LocalRect().Min();
  std::vector<std::function<void()>> calls;  // collected first, since they may change the text
  for (const Span& span : FindSpans()) {
    // One box for each line: a single box around a wrapped span would also take clicks beside its
    // first and last words.
    std::map<int, Engine::Rect> lines;
    for (auto& c : GetLayout().characters) {
      if (c.source < span.start || c.source >= span.start + span.length) continue;
      auto [line, first] = lines.emplace(c.line, c.rect);
      if (!first)
        line->second = Engine::Rect::MinMax(
            {std::min(line->second.Left(), c.rect.Left()), std::min(line->second.Bottom(), c.rect.Bottom())},
            {std::max(line->second.Right(), c.rect.Right()), std::max(line->second.Top(), c.rect.Top())});
    }
    if (std::ranges::any_of(lines, [&](auto& line) { return line.second.Contains(point); }))
      calls.push_back(
          [call = span.onClick, part = std::string(Engine::Utf8::Sub(text, span.start, span.length))] { call(part); });
  }
  for (auto& call : calls) call();
}

void HypertextBase::Paint(Engine::DrawList& list) {
  // A copy, so the colours of the spans last for this drawing only. Where coloured spans overlap,
  // the later one wins.
  Engine::TextLayout layout = GetLayout();
  for (const Span& span : FindSpans())
    for (auto& c : layout.characters)
      if (span.color && c.source >= span.start && c.source < span.start + span.length) c.color = span.color;
  Engine::TextStyle style;
  style.color = color;
  style.outline = outline;
  style.outlineColor = outlineColor;
  Engine::Matrix box;
  box.origin = Rectangle().LocalRect().Min();
  layout.Draw(list, box, style, visibleCharacters);
}

// --- Colour tags

void ColorTagHypertext::OnClick(Callback onClick) {
  if (onClick) actions_.push_back(std::move(onClick));
}

std::vector<HypertextBase::Span> ColorTagHypertext::FindSpans() const {
  constexpr std::string_view opening = "<color", closing = "</color>";
  std::vector<Span> spans;
  for (size_t at = 0; (at = text.find(opening, at)) != std::string::npos;) {
    // Without a '>' `open` is npos, the search for the closing tag fails as well, and the loop
    // ends.
    size_t open = text.find('>', at), end = text.find(closing, open);
    if (end == std::string::npos) break;
    // A line break inside the run rules it out, and the search goes on behind this opening.
    // Without any break, npos is greater than `end`.
    if (text.find('\n', at) < end) {
      at += opening.size();
      continue;
    }
    end += closing.size();
    std::string_view all = text, tag = all.substr(at, open - at);
    std::optional<Engine::Color> color;
    // A colour that can be read stays unset here, which leaves the markup's own.
    if (!Engine::Color::Parse(tag.substr(tag.find('=') + 1))) color = Engine::Color::White;
    // One span for each action, in the order they were added. The length includes both tags: 11
    // characters of opening tag, one letter and 8 of closing tag make 20.
    for (auto& action : actions_)
      spans.push_back({Length(all.substr(0, at)), Length(all.substr(at, end - at)), action, color});
    at = end;
  }
  return spans;
}

// --- Patterns

void RegexHypertext::OnClick(const std::string& regexPattern, Engine::Color spanColor, Callback onClick) {
  if (regexPattern.empty() || !onClick) return;
  entries_.push_back({Utils::Pattern(regexPattern, Utils::Pattern::Letters::Unicode), spanColor, std::move(onClick)});
}

std::vector<HypertextBase::Span> RegexHypertext::FindSpans() const {
  std::vector<Span> spans;
  std::string_view all = text;
  for (const Entry& entry : entries_)
    for (size_t at = 0; auto found = entry.pattern.Find(all, at); at = found->second)
      spans.push_back({Length(all.substr(0, found->first)),
                       Length(all.substr(found->first, found->second - found->first)), entry.onClick, entry.color});
  return spans;
}

}  // namespace Kestrel::Core::UI
