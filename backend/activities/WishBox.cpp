/*
 * Lets a player choose an item to wish for and draw from a box that favours it. Choose stores the
 * wish, without which Draw refuses. Draw takes the payment or a free advert draw, rolls the items
 * one by one and replaces some of them with the wish. The number of draws without the wish leads
 * to a guaranteed one and outlasts the day, while the adverts are counted anew each day.
 */
#include "Chance.h"
#include "Features.h"
#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "config/economy/Equipment.h"
#include "game/activities.pb.h"
#include "game/activity_records.pb.h"
#include "game/items.pb.h"
#include "growth/Equipment.h"
#include "shop/Boxes.h"

/// Boxes in which half of the best items drawn are what the player has wished for.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::OperationActivityCfg;
using Cfg::OperationActivityType;
using Cfg::QualityType;
using Cfg::WishBoxCfg;
using Kestrel::Protobuf::ErrorCode;

struct Wish {
  // 0 means that nothing has been chosen.
  int32_t item = 0;
  int32_t unlucky = 0;  // draws since the wish last came true
  int32_t adverts = 0;  // free draws for adverts today
};
BOOST_DESCRIBE_STRUCT(Wish, (), (item, unlucky, adverts))

struct Wishes {
  static constexpr std::string_view Record = "wishes";
  std::map<int32_t, Wish> wishes;  // by activity
};
BOOST_DESCRIBE_STRUCT(Wishes, (), (wishes))

Wish& Mine(Call& call, int32_t activity) { return call.My<Wishes>().wishes[activity]; }

const WishBoxCfg& BoxOf(const Call& call, const OperationActivityCfg& activity) {
  return NeedRow(call.tables.WishBox, activity.AcitivtySubId, "The activity has no box.");
}

int32_t AdvertsLeft(const WishBoxCfg& box, const Wish& mine) {
  // Stays at 0 if the box's limit is now lower than the number already used today.
  return std::max(box.FreeAdLotteryNum - mine.adverts, 0);
}

/// Only equipment of the step that the shop currently sells can be wished for.
bool IsWishable(const Call& call, const WishBoxCfg& box, int32_t id) {
  const auto* item = call.tables.Item.GetOrDefault(id);
  if (!item || item->Type != box.WishItemType || item->Quality != box.Quality) return false;
  // Items of other types only need to match the box's type and quality.
  if (box.WishItemType != Cfg::ItemType::Equip) return true;
  return std::ranges::any_of(call.tables.Equips.DataList(),
                             [&](const auto& piece) { return piece.ItemID == id && piece.Step == ShopStep(call); });
}

void Choose(Call& call) {
  const auto& request = call.Get<G::SelectWishItemRequest>();
  const auto& activity = OpenActivity(call, request.op_activity_id(), OperationActivityType::WishBox);
  if (!IsWishable(call, BoxOf(call, activity), request.wish_item_id())) throw Refusal("There is no such wish.");
  // Only the item changes, so the draws counted so far bring the new wish closer too.
  Mine(call, activity.ID).item = request.wish_item_id();
  call.Reply<G::SelectWishItemResponse>().set_wish_item_id(request.wish_item_id());
}

void Draw(Call& call) {
  const auto& request = call.Get<G::WishBoxLotteryRequest>();
  const auto& activity = OpenActivity(call, request.op_activity_id(), OperationActivityType::WishBox);
  const WishBoxCfg& box = BoxOf(call, activity);
  Wish& mine = Mine(call, activity.ID);
  if (!mine.item) throw Refusal("请先选择一个心仪物品");
  // Comes before the payment and the advert count, so that a refusal here costs the player
  // nothing.
  CheckBagFor(call, mine.item);
  bool isTen = IsTen(request.lottery_type());
  if (request.is_ad()) {
    // An advert pays for a single draw only, so ten at once are refused even if free draws are
    // left.
    if (isTen || !AdvertsLeft(box, mine)) throw Refusal("今日次数已用完", ErrorCode::TimesLimit);
    ++mine.adverts;
  } else {
    call.PayDraw(isTen ? box.TenCost : box.SingleCost);
  }
  call.Reply<G::CommonReward>().set_is_hide(true);  // the result has its own screen
  int32_t draws = isTen ? 10 : 1;
  QualityType best = QualityType::N;
  // Counting from 1 makes i == draws the last draw. If the first nine all stayed below SR, the
  // tenth is made with SR as its minimum. Wishes granted on the way count towards `best` with the
  // box's quality.
  for (int32_t i = 1; i <= draws; ++i) {
    // Ten draws contain at least one SR.
    const auto& drawn = DrawFromBox(call, box.BoxType,
                                    i == draws && isTen && best < QualityType::SR ? QualityType::SR : QualityType::N);
    QualityType quality = drawn.ID_Ref->Quality;
    // With a LotteryCount of 50, the draw made when `unlucky` is 49 gives the wish for certain,
    // whatever was drawn. Otherwise only an item of the box's quality can be replaced, with an
    // even chance.
    bool isWish = mine.unlucky + 1 >= box.LotteryCount || (quality == box.Quality && Chance() < 0.5);
    best = std::max(best, isWish ? box.Quality : quality);
    call.Give({isWish ? Cfg::item::MakeSimple(mine.item, 1) : Cfg::item::MakeSimple(drawn.ID, drawn.Num)});
    // The wished item may also be drawn by chance.
    const auto& given = call.Reply<G::CommonReward>().items();
    // Looks at the last item in the reply, so the count starts again at 0 both for a granted wish
    // and for the same item drawn by luck, even in the middle of ten draws.
    mine.unlucky = !given.empty() && given.rbegin()->id() == mine.item ? 0 : mine.unlucky + 1;
  }
  CountDraws(call, box.BoxType, draws);
  // Ten draws are answered with this message too.
  auto& reply = call.Reply<G::WishBoxSingleLotteryResponse>();
  reply.set_free_single_lottery_num(AdvertsLeft(box, mine));
  reply.set_accumulate_lottery_num(mine.unlucky);
}

}  // namespace

void AddWishBox(Features& all) {
  all.activities[OperationActivityType::WishBox] = {
      .begin =
          [](Call& call, const auto& activity) {
            const auto* box = call.tables.WishBox.GetOrDefault(activity.AcitivtySubId);
            int32_t& wish = Mine(call, activity.ID).item;  // of the last time; the draws towards it still count
            // A wish that no longer fits the box gives way to the default item.
            if (box && !IsWishable(call, *box, wish)) wish = box->DefaultItem;
            // The default is checked as well, since it may be equipment of a step that the shop
            // doesn't sell now. With 0, the player has to choose before he can draw.
            if (!box || !IsWishable(call, *box, wish)) wish = 0;
          },
      .tell =
          [](Call& call, const auto& activity, G::OperationActivityData& told) {
            const Wish& mine = Mine(call, activity.ID);
            told.mutable_wish_box()->set_curr_select_item(mine.item);
            if (const auto* box = call.tables.WishBox.GetOrDefault(activity.AcitivtySubId))
              told.mutable_wish_box()->set_free_single_lottery_num(AdvertsLeft(*box, mine));
            told.mutable_wish_box()->set_accumulate_lottery_num(mine.unlucky);
          }};
  all.newDay.push_back([](Call& call) {
    // Covers all activities on record and leaves the wishes and their `unlucky` counts alone.
    for (auto& [id, wish] : call.My<Wishes>().wishes) wish.adverts = 0;
  });
  all.Add("api/v1/operationActivity/SelectWishItem", Choose);
  all.Add("api/v1/operationActivity/Lottery", Draw);
}

}  // namespace Backend
