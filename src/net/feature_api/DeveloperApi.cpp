/*
 * Turns each developer command into a protobuf message and sends it to its own path under
 * api/v1/GM. The guide skip is the only command that takes a callback from its caller, and the
 * chapter command hands its reply to ToToast().
 */
#include "net/feature_api/DeveloperApi.h"

#include "game/chapters.pb.h"
#include "game/requests_players.pb.h"

namespace App::Runtime::Api {

void GMApi::GMOrder(const std::string& key, int32_t orderId) {
  Protobuf::GMOrderRequest request;
  request.set_key(key);
  request.set_order_id(orderId);
  Send("api/v1/GM/GMOrderResponse", request);
}

void GMApi::GMAddItem(int32_t itemID, int64_t itemCount, bool isShow) {
  Protobuf::GMAddItemRequest request;
  request.set_item_id(itemID);
  request.set_item_count(itemCount);
  request.set_is_show(isShow);
  Send("api/v1/GM/GMAddItemResponse", request);
}

void GMApi::GMSkipCurrGuideTask(ReplyCallback callback) {
  Protobuf::SkipCurrGuideTaskRequest request;
  Send("api/v1/GM/GMSkipCurrGuideTask", request, std::move(callback));
}

void GMApi::PurchaseByQuill(const std::string& packageId) {
  Protobuf::PurchaseByKivra request;  // the only one with a place in the envelope
  request.set_package_id(packageId);
  Send("api/v1/GM/PurchaseByQuill", request);
}

void GMApi::GMChapterSetHighestPassed(int32_t chapterId, Cfg::ChapterType chapterType) {
  Protobuf::ChapterSetHighestPassedRequest request;
  request.set_chapter_id(chapterId);
  // The cast compiles without the list of enumerators, because the header declares the enum with
  // int32_t as its underlying type.
  request.set_chapter_type(static_cast<int32_t>(chapterType));
  Send("api/v1/GM/GMChapterSetHighestPassed", request, ToToast());
}

}  // namespace App::Runtime::Api
