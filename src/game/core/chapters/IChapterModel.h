#pragma once
#include "game/chapters.pb.h"

namespace App::Runtime::Modules {

/// Where the player stands in the chapters has come anew.
struct ChapterDataUpdateEvent {};

class IChapterModel {
 public:
  virtual ~IChapterModel() = default;
  /// The ids of chapters are 0 before the server has told them.
  virtual const Protobuf::ChapterDbModelPb& NormalChapterData() const = 0;
  virtual const Protobuf::ChapterDbModelPb& EliteChapterData() const = 0;
};

}  // namespace App::Runtime::Modules
