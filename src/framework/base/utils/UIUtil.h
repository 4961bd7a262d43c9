#pragma once
#include <array>
#include <optional>

#include "engine/ui/Graphics.h"

/// Places widgets by points of the screen and by each other. To convert between spaces, use `Camera::WorldToScreen`,
/// `Camera::ScreenToWorld` and `Engine::ScreenToLocal`.
namespace Kestrel::Core::Utils::UIUtil {

/// Whether the whole rectangle would be on the screen with its pivot at this screen point. If not, `offset` is how far
/// it has to move back, in pixels.
bool IsInScreenRange(const Engine::RectTransform& rect, Engine::Vector2 screenPoint, Engine::Vector2* offset = nullptr);

/// If a rectangle extends over the top or bottom of its outermost canvas, moves it back to 20 units from that edge of
/// its parent.
void TryClampPositionToParentBoundary(Engine::RectTransform& rect);

/// Moves the corners onto the anchors, or the anchors onto the corners, so that the rectangle scales with its parent.
void BringRectToAnchorsFor(Engine::RectTransform& rect);
void BringAnchorsToRectFor(Engine::RectTransform& rect);

/// Grows it towards one edge; the opposite one stays when the pivot is in the middle.
void GrowSizeDirectionally(Engine::RectTransform& rect, Engine::Edge edge, float amount);

/// In the world, from a point of the first rectangle to one of the second; (0, 0) is the lower left corner, (1, 1) the
/// upper right one.
Engine::Vector2 GetWorldVectorBetweenCustomLocalPivots(const Engine::RectTransform& first, Engine::Vector2 pointOfFirst,
                                                       const Engine::RectTransform& second,
                                                       Engine::Vector2 pointOfSecond);

/// Where a character of the source text stands, in the text's own space; none when it is not shown.
std::optional<Engine::Rect> GetCharRect(Engine::Text& text, size_t charIndex);
/// The same in the world: its corners from the upper left one clockwise, its middle, the middle of its left side.
struct CharQuad {
  std::array<Engine::Vector3, 4> corners;
  Engine::Vector3 center, centerLeft;
};
std::optional<CharQuad> GetCharQuadInWorldSpace(Engine::Text& text, size_t charIndex);

/// The text, cut short where its characters take more than `maxWidth` at this size; `count` of them make room for as
/// many dots, or whatever `ellipsis` is.
std::string Ellipsis(std::string_view input, float maxWidth, const Engine::Font& font, float size, int count = 3,
                     char ellipsis = '.');

/// Gives the text's rectangle the size that the text would like; returns the text.
Engine::Text& SetPreferredWidth(Engine::Text& text);
Engine::Text& SetPreferredHeight(Engine::Text& text);
Engine::Text& SetPreferredBoth(Engine::Text& text);

/// How many seconds the particles of an object and all below play. Loops only count on the object itself.
float GetParticleSystemDuration(const Engine::SceneObject* object);

/// Part of what a camera sees now, in pixels of the screen; nothing of the picture is transparent.
Engine::Pixels CaptureCamera(const Engine::Camera& camera, Engine::Rect area);

}  // namespace Kestrel::Core::Utils::UIUtil
