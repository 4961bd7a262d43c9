/*
 * Declares the commands of the developer panel, which return nothing; only GMSkipCurrGuideTask
 * lets its caller see the reply, through an optional callback.
 */
#pragma once
#include "net/feature_api/FeatureApiBase.h"

namespace Cfg {
enum class ChapterType : int32_t;
}

namespace App::Runtime::Api {

/// What the developer panel asks for.
class GMApi : public FeatureApiBase {
 public:
  void GMOrder(const std::string& key, int32_t orderId);
  void GMAddItem(int32_t itemID, int64_t itemCount, bool isShow);
  void GMSkipCurrGuideTask(ReplyCallback callback = {});
  void PurchaseByQuill(const std::string& packageId);
  void GMChapterSetHighestPassed(int32_t chapterId, Cfg::ChapterType chapterType);
};

}  // namespace App::Runtime::Api
