#include "Preview.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/RecyclingList.h"

void View::AddComponents(Engine::Templates& templates) {
  Engine::AddCanvasElements(templates);
  Engine::AddSkeletonElements(templates);
}
