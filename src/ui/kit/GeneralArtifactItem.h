#pragma once
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

struct GeneralArtifactItemData {
  GeneralItemData itemData;
  bool isFrist = false;  // given only for the first clear
};

/// A reward, marked if it is given only once.
class GeneralArtifactItem : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> fristParent;
  Engine::Ref<GeneralItem> generalItem;

  void Set(const GeneralArtifactItemData& data) {
    generalItem->Set(data.itemData);
    fristParent->SetActive(data.isFrist);
  }
};
BOOST_DESCRIBE_STRUCT(GeneralArtifactItem, (), (fristParent, generalItem))

}  // namespace App::Runtime::View
