/*
 * Keeps the latest normal and elite chapter data as whole messages. Readers get them through
 * `IChapterModel`; the update methods exist only on this class.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/chapters/IChapterModel.h"

namespace App::Runtime::Modules {

class ChapterModel : public Brook::Runtime::AbstractModel, public IChapterModel, public IClearData {
 public:
  const Protobuf::ChapterDbModelPb& NormalChapterData() const override { return normal_; }
  const Protobuf::ChapterDbModelPb& EliteChapterData() const override { return elite_; }
  void UpdateNormal(const Protobuf::ChapterDbModelPb& data);
  void UpdateElite(const Protobuf::ChapterDbModelPb& data);
  // Sends no event. Both messages are back at their defaults afterwards, with ids of 0.
  void ClearData() override { normal_ = elite_ = {}; }

 protected:
  void OnInit() override {}

 private:
  Protobuf::ChapterDbModelPb normal_, elite_;
};

}  // namespace App::Runtime::Modules
