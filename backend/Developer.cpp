#include "Features.h"
#include "config/Services.h"
#include "config/Tables.h"
#include "game/chapters.pb.h"
#include "game/requests_players.pb.h"
#include "game/server_message.pb.h"
#include "game/tasks.pb.h"
#include "modes/Chapters.h"
#include "shop/Payments.h"

/// The requests of the developer panel. The server only answers them if it was started with `developer`.
namespace Backend {

namespace {

namespace G = App::Protobuf;

void AddItem(Call& call) {
  constexpr int64_t most = 1'000'000'000'000;  // the most at once, so that no sum overflows
  const auto& request = call.Get<G::GMAddItemRequest>();
  if (!call.tables.Item.GetOrDefault(request.item_id())) throw Refusal("Id不存在");
  if (request.item_count() < 1 || request.item_count() > most) throw Refusal("数量不正确");
  call.Give({Cfg::item::MakeSimple(request.item_id(), request.item_count())});
  if (!request.is_show()) static_cast<G::ServerMessage&>(call.reply).clear_common_reward();
}

/// Gives the items that the table lists for an order.
void RunOrder(Call& call) {
  const auto& request = call.Get<G::GMOrderRequest>();
  auto& reply = call.Reply<G::GMOrderResponse>();
  for (const auto& row : call.tables.GM.DataList()) {
    if (row.Key != request.key() || row.OrderId != request.order_id()) continue;
    call.Give(row.Param1);
    reply.set_gm_result("指令已执行");
    return;
  }
  reply.set_gm_result("没有这个指令");
}

}  // namespace

void AddDeveloper(Features& all) {
  all.Add("api/v1/GM/GMAddItemResponse", AddItem);
  all.Add("api/v1/GM/GMOrderResponse", RunOrder);
  all.Add("api/v1/GM/PurchaseByQuill",
          [](Call& call) { GivePackage(call, call.Get<G::PurchaseByKivra>().package_id()); });
  all.Add("api/v1/GM/GMChapterSetHighestPassed",
          [](Call& call) { PassChapters(call, call.Get<G::ChapterSetHighestPassedRequest>().chapter_id()); });
}

}  // namespace Backend
