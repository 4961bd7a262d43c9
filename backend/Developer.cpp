#include "Backend.h"
#include "Call.h"
#include "config/Services.h"
#include "config/economy/Tasks.h"
#include "config/modes/Chapters.h"

/// What the developer panel asks for. Only a server that was started for it answers.
namespace Backend {

void TellChapters(const Call& call, const Chapters& line, Cfg::ChapterType type,
                  App::Protobuf::ChapterDbModelPb& chapter,
                  google::protobuf::RepeatedPtrField<App::Protobuf::ChapterStatusDbModelPb>& statuses);  // Players.cpp

namespace {

namespace G = App::Protobuf;

void AddItem(Call& call) {
  constexpr int64_t most = 1'000'000'000'000;  // at a time: no sum overflows
  const auto& request = call.Get<G::GMAddItemRequest>();
  if (!call.tables.Item.GetOrDefault(request.item_id())) throw Refusal("Id不存在");
  if (request.item_count() < 1 || request.item_count() > most) throw Refusal("数量不正确");
  call.Give({Cfg::item::MakeSimple(request.item_id(), request.item_count())});
  if (!request.is_show()) call.reply.clear_common_reward();
}

/// The table says which items an order gives.
void RunOrder(Call& call) {
  const auto& request = call.Get<G::GMOrderRequest>();
  auto& reply = *call.reply.mutable_gm_order_response();
  for (const auto& row : call.tables.GM.DataList()) {
    if (row.Key != request.key() || row.OrderId != request.order_id()) continue;
    call.Give(row.Param1);
    reply.set_gm_result("指令已执行");
    return;
  }
  reply.set_gm_result("没有这个指令");
}

void SetHighestPassed(Call& call) {
  int32_t id = call.Get<G::ChapterSetHighestPassedRequest>().chapter_id();
  const auto* row = call.tables.TbChapter.GetOrDefault(id);
  if (!row) throw Refusal("章节不存在");
  bool isElite = row->Type == Cfg::ChapterType::Elite;
  Chapters& line = isElite ? call.player->elite : call.player->normal;
  const auto* next = call.tables.TbChapter.GetOrDefault(id + 1);
  line.passed = id;
  line.current = next && next->Type == row->Type ? next->Id : id;
  auto tell = [&](auto& reply) {
    TellChapters(call, line, row->Type, *reply.mutable_chapter(), *reply.mutable_chapter_status_list());
  };
  if (isElite) return tell(*call.reply.mutable_elite_chapter_set_highest_passed_response());
  tell(*call.reply.mutable_normal_chapter_set_highest_passed_response());
  call.Reached<Cfg::Task::PassChapter>(id);
}

}  // namespace

void AddDeveloperHandlers(Handlers& all) {
  all["api/v1/GM/GMAddItemResponse"] = {Access::Player, AddItem};
  all["api/v1/GM/GMOrderResponse"] = {Access::Player, RunOrder};
  all["api/v1/GM/GMChapterSetHighestPassed"] = {Access::Player, SetHighestPassed};
}

}  // namespace Backend
