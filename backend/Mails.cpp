/*
 * Stores each player's mails with their items until they expire, and hands the items out on
 * request. Mails get in through Send, for a new player and from SendUnclaimed; their items reach
 * the player only through Receive, which marks the mail and gives them. The handlers answer
 * through Tell with a mail's present state. Find refuses an expired mail, and the next TellAll
 * removes it.
 */
#include "Mails.h"

#include "Features.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "game/mail.pb.h"
#include "rules/Calendar.h"

/// The players' mailboxes.
namespace Backend {
namespace {

namespace G = App::Protobuf;

// The order matters: ReadOne raises the status with max, so a received mail doesn't fall back to
// read.
constexpr int32_t Unread = 0, Read = 1, Received = 2;

struct Mail {
  int64_t id = 0, sent = 0, until = 0;
  std::string title, content;
  std::map<int32_t, int64_t> items;
  int32_t status = Unread;
};
BOOST_DESCRIBE_STRUCT(Mail, (), (id, sent, until, title, content, items, status))

struct Mails {
  static constexpr std::string_view Record = "mails";
  int64_t last = 0;  // the highest id used so far
  std::vector<Mail> all;
};
BOOST_DESCRIBE_STRUCT(Mails, (), (last, all))

void Send(Call& call, std::string title, std::string content, std::map<int32_t, int64_t> items = {}) {
  Mails& mine = call.My<Mails>();
  // Ids start at 1 and aren't used again after a mail is deleted, as `last` is kept apart from the
  // list.
  mine.all.push_back({.id = ++mine.last,
                      .sent = call.now,
                      .until = call.now + call.tables.Vertical->MailExpiredDay * Rules::Day,
                      .title = std::move(title),
                      .content = std::move(content),
                      .items = std::move(items)});
}

void Tell(Call& call, const Mail& mail) {
  auto& info = *call.Reply<G::GetMailResponse>().add_mails();
  info.set_id(mail.id);
  info.set_title(mail.title);
  info.set_content(mail.content);
  info.set_send_time(mail.sent);
  info.set_time_out(mail.until);
  info.set_status(mail.status);
  info.set_is_del(mail.until <= call.now);
  TellCounts(mail.items, *info.mutable_reward());
}

void TellAll(Call& call) {
  // Asks for the reply even if the mailbox is empty and the loop adds nothing to it.
  call.Reply<G::GetMailResponse>();
  auto& all = call.My<Mails>().all;
  for (const Mail& mail : all) Tell(call, mail);
  // The reply has just marked these as deleted; later ones don't mention them any more.
  std::erase_if(all, [&](const Mail& mail) { return mail.until <= call.now; });
}

// The result refers into the vector, so it holds only until a mail is added or erased.
Mail& Find(Call& call, int64_t id) {
  auto& all = call.My<Mails>().all;
  auto mail = std::ranges::find(all, id, &Mail::id);
  if (mail == all.end() || mail->until <= call.now) throw Refusal("邮件已过期");
  return *mail;
}

bool CanReceive(const Call& call, const Mail& mail) {
  return !mail.items.empty() && mail.status != Received && mail.until > call.now;
}

void ReadOne(Call& call) {
  Mail& mail = Find(call, call.Get<G::ReadMailRequest>().mail_id());
  mail.status = std::max(mail.status, Read);
  Tell(call, mail);
}

void Receive(Call& call, const std::vector<Mail*>& mails) {
  // Summed up first, so that 50 gems in one mail and 30 in another are given as a single reward of
  // 80.
  std::map<int32_t, int64_t> won;
  for (Mail* mail : mails) {
    for (auto [item, count] : mail->items) won[item] += count;
    mail->status = Received;
    Tell(call, *mail);
  }
  call.Give(ToItems(won));
}

void ReceiveOne(Call& call) {
  Mail& mail = Find(call, call.Get<G::ReciveMailRewardRequest>().mail_id());
  if (!CanReceive(call, mail)) throw Refusal("该邮件已领取");
  Receive(call, {&mail});
}

void ReceiveAll(Call& call) {
  std::vector<Mail*> mails;
  for (Mail& mail : call.My<Mails>().all)
    if (CanReceive(call, mail)) mails.push_back(&mail);
  if (mails.empty()) throw Refusal("没有可领取的邮件");
  Receive(call, mails);
}

}  // namespace

void SendUnclaimed(Call& call, const Items& items) {
  std::map<int32_t, int64_t> all;
  // Random items stay undrawn in the mail; Give draws them when he claims it.
  for (const auto& item : items) all[item.Id] += item.Num;
  if (!all.empty()) Send(call, "没有领取的奖励", "时间到了，你还没来领。\n奖励都在这里，一样不少。", std::move(all));
}

void AddMails(Features& all) {
  // The first mail's items come on top of the starting bag, and only once he claims them. The
  // second has none, so CanReceive is false for it and it can only be read.
  all.begin.push_back([](Call& call) {
    Send(call, "欢迎来到城墙", "指挥官，城墙等你很久了。\n这些物资送给你，把英雄练强。\n凑出同花，守住今晚！",
         {{call.ItemOf(Cfg::ItemType::Gem).ID, 50}, {call.ItemOf(Cfg::ItemType::Gold).ID, 2000}});
    Send(call, "致新任指挥官", "三张同花色的牌是同花，点数相连的是顺子。\n凑出牌型，英雄们就会越战越强。");
  });
  all.tell.push_back(TellAll);
  for (const char* path : {"api/v1/mail/GetMails", "api/v1/mail/GetMailList"}) all.Add(path, TellAll);
  all.Add("api/v1/mail/ReadMail", ReadOne);
  all.Add("api/v1/mail/RecvRewards", ReceiveOne);
  all.Add("api/v1/mail/OneKeyRecvRewards", ReceiveAll);
}

}  // namespace Backend
