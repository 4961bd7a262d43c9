/*
 * Carries an order from its creation to the confirmed delivery, and redeems gift codes. Buy stores
 * the order, the channel's signed note sets its payment time, Verify moves it to Pay, Reward
 * delivers it and moves it to SendReward, and Complete closes it. Payment time and status are
 * separate because the note and the client's requests arrive independently. Give is the common
 * path for paid content; it updates the player's payment statistics and then calls the paid hooks,
 * through which the other shops learn of the purchase.
 */
#include "shop/Payments.h"

#include "Backend.h"
#include "Features.h"
#include "Players.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "config/economy/Tasks.h"
#include "engine/base/Numbers.h"
#include "game/items.pb.h"
#include "platform/gift_codes.pb.h"
#include "platform/payments.pb.h"
#include "shop/FirstCharge.h"

/// Purchases, from the order to the delivery, and gift codes.
namespace Backend {
namespace {

namespace P = Kestrel::Protobuf;
using P::TransactionStatus;

struct Order {
  std::string id, product, package;
  int32_t world = 0;  // the world of the player who gets it
  // The status is a TransactionStatus stored as a number; 0 means that payment has not been
  // verified yet.
  int32_t cents = 0, status = 0, channel = 0;
  // 0 stands for a step that hasn't happened.
  int64_t createdAt = 0, paidAt = 0, completedAt = 0;
  // Kept so that Reward can repeat its answer without giving the items again.
  std::map<int32_t, int64_t> given;  // what was delivered, by item
};
BOOST_DESCRIBE_STRUCT(Order, (),
                      (id, product, package, world, cents, status, channel, createdAt, paidAt, completedAt, given))

struct Orders {
  // One list serves all worlds of the account, so code that delivers or lists orders compares the
  // world first.
  static constexpr std::string_view Record = "orders";  // belongs to the account
  std::vector<Order> orders;
};
BOOST_DESCRIBE_STRUCT(Orders, (), (orders))

struct GiftCodes {
  static constexpr std::string_view Record = "giftCodes";
  std::vector<std::string> used;
};
BOOST_DESCRIBE_STRUCT(GiftCodes, (), (used))

bool IsSold(const Call& call, const std::string& package) {
  const auto* row = call.tables.MallItem.GetOrDefault(package);
  // The product is required too, because Tell and the purchase code read its name, price and
  // third-party id without another check.
  return row && row->ProductId_Ref;
}

const Cfg::MallItemCfg& PackageOf(const Call& call, const std::string& id) {
  if (!IsSold(call, id)) throw Refusal("There is no package " + id);
  return call.tables.MallItem.Get(id);
}

// Searches the orders of call.account, so another account's order counts as missing. The reference
// points into a vector and is invalid once an order is added.
Order& Find(Call& call, const std::string& id) {
  auto order = std::ranges::find(call.account->Get<Orders>().orders, id, &Order::id);
  if (order == call.account->Get<Orders>().orders.end()) throw Refusal("There is no order " + id);
  return *order;
}

void Tell(Call& call, const Order& order, P::TransactionInfo& info) {
  info.set_id(order.id);
  info.set_user_id(call.account->id);
  info.set_product_id(order.product);
  info.set_package_id(order.package);
  info.set_cents(order.cents);
  info.set_channel(order.channel);
  info.set_status(order.status);
  info.set_create_ts(order.createdAt);
  info.set_pay_ts(order.paidAt);
  info.set_complete_ts(order.completedAt);
  // Throws if the package is no longer sold. Code that reports several orders should test IsSold
  // first, as ListOrders does, or one old order would spoil the whole answer.
  const auto& package = PackageOf(call, order.package);
  info.set_name(package.ProductId_Ref->Name);
  info.set_desc(package.Desc);
  info.set_third_party_id(package.ProductId_Ref->ThirdPartyId);
  Preview(package.GiftContent, info);
}

void ListProducts(Call& call) {
  auto& reply = call.Reply<P::GetAllProductsResp>();
  for (const auto& product : call.tables.Product.DataList()) {
    auto& info = *reply.add_product_data_list();
    info.set_product_id(product.ID);
    info.set_third_party_id(product.ThirdPartyId);
    info.set_name(product.Name);
    info.set_desc(product.Desc);
    info.set_cents(product.Cents);
  }
}

/// Gives the content of a package, and everything else that comes with a payment.
void Give(Call& call, const Cfg::MallItemCfg& package, int32_t cents) {
  auto content = package.GiftContent;
  if (package.VipExp.Id) content.push_back(package.VipExp);
  call.Give(content);
  Player& player = call.My<Player>();
  if (!player.firstPaid) player.firstPaid = call.now;
  // Counts days with a payment, not payments: two on the same day add 1. It has to run before
  // lastPaid is overwritten.
  if (player.lastPaid < StartOfDay(call.now)) ++player.paidDays;
  player.lastPaid = call.now;
  player.paidCents += cents;
  ++player.payments;
  // Whole units count, per payment: 499 cents add 4.
  call.Progress<Cfg::Task::CumulativeRecharge>(cents / 100);
  // The hooks come last and can rely on the content having been given, as the first purchase packs
  // do for their first day.
  for (const auto& paid : call.features.paid) paid(call, package, cents);
}

// Doesn't check the status itself, so callers have to exclude orders that were delivered before.
void Deliver(Call& call, Order& order) {
  order.status = static_cast<int32_t>(TransactionStatus::SendReward);
  Give(call, PackageOf(call, order.package), order.cents);
  // The answer may hold the same item several times, so amounts are added up: 10 and 5 of one item
  // are stored as 15. Items that the hooks gave are included.
  if (const auto* given = call.Replied<App::Protobuf::CommonReward>())
    for (const auto& item : given->items()) order.given[item.id()] += item.num();
}

void Buy(Call& call) {
  const auto& request = call.Get<P::BuyProductReq>();
  const auto& package = PackageOf(call, request.package_id());
  // The client names both ids, while the price is taken from the package's product, so the two
  // have to agree.
  if (package.ProductId != request.product_id()) throw Refusal("The package is sold under another product.");
  // Limits count what was delivered, so what he has already paid for comes first. If the new order is refused, this is
  // undone like everything else, and the client still asks for it.
  auto& orders = call.account->Get<Orders>().orders;
  // An order counts as paid here through its payment time, even if the client hasn't called Verify
  // yet. One such order is delivered per purchase.
  auto open = std::ranges::find_if(orders, [&](const Order& order) {
    return order.world == call.world && order.package == package.PackageId && order.paidAt &&
           order.status < static_cast<int32_t>(TransactionStatus::SendReward);
  });
  if (open != orders.end()) {
    Deliver(call, *open);
    call.Reply<App::Protobuf::CommonReward>().set_is_hide(true);  // it is shown when the client asks for that order
  }
  for (const auto& check : call.features.order) check(call, package);
  // The id joins the account and a running number: the third order of account 42 is "42-3".
  // TakePayment reads the account back from it, so the format can't change alone. The numbers stay
  // unique because orders are kept in the list, even when cancelled.
  Order order{.id = fmt::format("{}-{}", call.account->id, orders.size() + 1),
              .product = package.ProductId,
              .package = package.PackageId,
              .world = call.world,
              .cents = package.ProductId_Ref->Cents,
              .channel = request.channel(),
              .createdAt = call.now};
  orders.push_back(order);
  Tell(call, order, *call.Reply<P::BuyProductResp>().mutable_transaction_info());
}

/// Lists what has yet to be delivered. The client asks at each start; orders that are unpaid by then are cancelled.
void ListOrders(Call& call) {
  GiveFirstChargeDays(call);
  auto& reply = call.Reply<P::GetAllPayTransactionResp>();
  for (Order& order : call.account->Get<Orders>().orders) {
    if (order.world != call.world) continue;
    // The payment time is tested as well, because the channel may have confirmed an order whose
    // status is still 0.
    if (order.status == 0 && !order.paidAt) order.status = static_cast<int32_t>(TransactionStatus::Cancel);
    if (order.status < static_cast<int32_t>(TransactionStatus::Complete) && IsSold(call, order.package))
      Tell(call, order, *reply.add_transactions());
  }
}

/// The channel confirms that it has received the money. Its signature is required. The order may have been cancelled
/// meanwhile.
void TakePayment(Call& call) {
  const auto& note = call.Get<P::VerifyTransactionReq>();
  const std::string& id = note.transaction_id();
  // The signature covers the order's id, so it can't be used for another order. It is checked
  // before any account is looked up.
  if (note.verify_data() != Md5("paid" + id + call.options.signingKey)) throw Refusal("This is not the channel.");
  // This call comes from the channel, so the account has to be found through the order: "42-3"
  // leads to account 42. Text that isn't a number leads to account 0.
  call.account = call.store.Find(Engine::ParseNumber<int64_t>(id.substr(0, id.find('-'))).value_or(0));
  if (!call.account) throw Refusal("There is no order " + id);
  Order& order = Find(call, id);
  // A repeated note keeps the time of the first.
  if (!order.paidAt) order.paidAt = call.now;
  // A cancelled order returns to 0 so that Verify can take it on. Nothing is delivered here; that
  // waits for the player's own request.
  if (order.status == static_cast<int32_t>(TransactionStatus::Cancel)) order.status = 0;
}

void Verify(Call& call) {
  Order& order = Find(call, call.Get<P::VerifyTransactionReq>().transaction_id());
  // Relies on the time set by the channel's note, not on the client's word.
  if (!order.paidAt) throw Refusal("The order has not been paid.");
  // An order that is further along keeps its status, so a repeated request can't lead to a second
  // delivery.
  if (order.status == 0) order.status = static_cast<int32_t>(TransactionStatus::Pay);
  Tell(call, order, *call.Reply<P::VerifyTransactionResp>().mutable_transaction_info());
}

/// Delivers an order once. Repeats the answer until the client confirms that it has received it.
void Reward(Call& call) {
  Order& order = Find(call, call.Get<P::DoRewardReq>().transaction_id());
  // Orders are found across the whole account, but the items go to the current player, who has to
  // be in the order's world.
  if (order.world != call.world) throw Refusal("The order belongs to another world.");
  // Delivery happens from Pay alone. After it, the stored items are shown again. A payment time
  // without Verify leaves the status at 0 and ends in the refusal below, and any other status is
  // just reported.
  if (order.status == static_cast<int32_t>(TransactionStatus::SendReward)) {
    call.Remind(order.given);
  } else if (order.status == static_cast<int32_t>(TransactionStatus::Pay)) {
    Deliver(call, order);
  } else if (order.status == 0) {
    throw Refusal("The order has not been paid.");
  }
  Tell(call, order, *call.Reply<P::DoRewardResp>().mutable_transaction_info());
}

void Complete(Call& call) {
  Order& order = Find(call, call.Get<P::CompletePayReq>().transaction_id());
  // Compares by number, so it depends on the order of the values in TransactionStatus.
  if (order.status < static_cast<int32_t>(TransactionStatus::SendReward)) throw Refusal("The order is not that far.");
  // A repeated confirmation changes nothing and keeps the first completion time.
  if (order.status == static_cast<int32_t>(TransactionStatus::SendReward)) {
    order.status = static_cast<int32_t>(TransactionStatus::Complete);
    order.completedAt = call.now;
  }
  Tell(call, order, *call.Reply<P::CompletePayResp>().mutable_transaction_info());
}

/// The gift codes of this server, and their rewards.
struct GiftCode {
  std::string_view code;
  int32_t id;
  Cfg::ItemType item;
  int64_t count;
};
// Codes are compared exactly, including upper and lower case.
constexpr GiftCode codes[]{{"KESTREL", 1, Cfg::ItemType::Gem, 200}, {"NIGHTWATCH", 2, Cfg::ItemType::Gold, 5000}};

void UseCode(Call& call) {
  const auto& request = call.Get<P::UseGiftPackCodeReq>();
  auto channel = static_cast<P::GameChannel>(request.game_channel());
  // The signature covers the code and the channel's name together, so changing either one makes it
  // fail.
  if (request.sign() != Md5(request.code() + Engine::EnumText(channel) + call.options.signingKey))
    throw Refusal("The code is not signed.");
  auto gift = std::ranges::find(codes, request.code(), &GiftCode::code);
  if (gift == std::end(codes)) throw Refusal("兑换码不存在");
  auto& used = call.My<GiftCodes>().used;
  // The list belongs to the player, not to the code: different players can use the same code, but
  // each of them once.
  if (Contains(used, request.code())) throw Refusal("兑换码已使用", P::ErrorCode::TimesLimit);
  used.push_back(request.code());
  int32_t item = call.ItemOf(gift->item).ID;
  call.Give({Cfg::item::MakeSimple(item, gift->count)});
  auto& reply = call.Reply<P::UseGiftPackCodeReply>();
  reply.set_gift_pack_id(gift->id);
  reply.set_privilege_id(0);
  auto& reward = *reply.add_rewards();
  reward.set_item_id(item);
  reward.set_item_count(gift->count);
  // The client gets a signature over the values set above. For id 1, item 7 and count 200 the
  // signed text is "107,200" followed by the key, so a change to these fields has to be made here
  // too.
  reply.set_sign(Md5(fmt::format("{}0{},{}{}", gift->id, item, gift->count, call.options.signingKey)));
}

}  // namespace

// Applies the same checks and effects as a purchase, including payment statistics at the full
// price, but creates no order. There is therefore nothing to verify or confirm afterwards.
void GivePackage(Call& call, const std::string& id) {
  const auto& package = PackageOf(call, id);
  for (const auto& check : call.features.order) check(call, package);
  Give(call, package, package.ProductId_Ref->Cents);
}

void AddPayments(Features& all) {
  // The channel isn't a logged-in player, so this handler is open to anyone and depends on the
  // signature check in TakePayment. The product list needs an account but no player.
  all.handlers["channel/paid"] = {Access::Anyone, TakePayment};
  all.handlers["api/v1/Payment/GetAllProducts"] = {Access::Account, ListProducts};
  all.Add("api/v1/Payment/GetAllPayTransaction", ListOrders);
  all.Add("api/v1/Payment/BuyProduct", Buy);
  all.Add("api/v1/Payment/GetUserPayTransaction", [](Call& call) {
    const auto& order = Find(call, call.Get<P::GetUserPayTransactionReq>().transaction_id());
    Tell(call, order, *call.Reply<P::GetUserPayTransactionResp>().mutable_transaction_info());
  });
  all.Add("api/v1/Payment/VerifyTransaction", Verify);
  all.Add("api/v1/Payment/DoRewardTransaction", Reward);
  all.Add("api/v1/Payment/CompleteTransaction", Complete);
  all.Add("api/v1/GiftPackCode/use", UseCode);
}

}  // namespace Backend
