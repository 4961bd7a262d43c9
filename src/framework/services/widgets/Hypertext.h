#pragma once
#include "engine/ui/Events.h"
#include "engine/ui/Graphics.h"
#include "framework/base/utils/Pattern.h"

namespace Kestrel::Core::UI {

/// A text with parts that can be clicked. The callback of a part gets its text as it was written, markup included;
/// where parts overlap, each of them is told.
class HypertextBase : public Engine::Text, public Engine::IPointerClick {
 public:
  using Callback = std::function<void(const std::string&)>;
  virtual void RemoveListeners() = 0;
  void OnPointerClick(const Engine::PointerEvent& event) override;
  void Paint(Engine::DrawList& list) override;

 protected:
  struct Span {
    size_t start, length;  // in code points
    Callback onClick;
    std::optional<Engine::Color> color;  // none: the colour from the markup
  };
  virtual std::vector<Span> FindSpans() const = 0;
};
BOOST_DESCRIBE_STRUCT(HypertextBase, (Engine::Text), ())

/// Every run between colour tags can be clicked, and is white if its colour is unknown. A run ends with its line.
class ColorTagHypertext : public HypertextBase {
 public:
  void OnClick(Callback onClick);
  void RemoveListeners() override { actions_.clear(); }

 protected:
  std::vector<Span> FindSpans() const override;

 private:
  std::vector<Callback> actions_;
};
BOOST_DESCRIBE_STRUCT(ColorTagHypertext, (HypertextBase), ())

/// Every match of a pattern is coloured and can be clicked.
class RegexHypertext : public HypertextBase {
 public:
  /// An empty pattern or no callback registers nothing; a broken pattern throws `ArgumentError`.
  void OnClick(const std::string& regexPattern, Engine::Color spanColor, Callback onClick);
  void OnClick(const std::string& regexPattern, Callback onClick) { OnClick(regexPattern, color, std::move(onClick)); }
  void RemoveListeners() override { entries_.clear(); }

 protected:
  std::vector<Span> FindSpans() const override;

 private:
  struct Entry {
    Utils::Pattern pattern;
    Engine::Color color;
    Callback onClick;
  };
  std::vector<Entry> entries_;
};
BOOST_DESCRIBE_STRUCT(RegexHypertext, (HypertextBase), ())

}  // namespace Kestrel::Core::UI
