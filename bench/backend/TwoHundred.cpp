// Two hundred players send requests to one server at the same moment, again and again: those of the lobby, and now and
// then one that has to be stored. 99 of 100 answers have to arrive within 41 ms: exits with 1 if they don't, or if one
// is missing.
//
//   bench_TwoHundred [players] [rounds]
#include <fmt/format.h>

#include <barrier>
#include <chrono>
#include <map>
#include <mutex>
#include <thread>

#include "../../tests/LocalClient.h"
#include "Backend.h"
#include "game/client_message.pb.h"
#include "game/server_message.pb.h"
#include "protocol/Wire.h"

namespace {

namespace G = App::Protobuf;
namespace P = Kestrel::Protobuf;
using Clock = std::chrono::steady_clock;

// One client with its own account and connection. The constructor logs in, picks the world and
// passes the chapter, in this order.
class Player {
 public:
  Player(const std::string& address, int number) : http_(address) {
    P::LoginReq login;
    login.set_auth_source(13);
    login.set_auth_data(fmt::format(R"({{"uid":"{}","username":"","auth":"x","channelCode":"0"}})", number));
    // `token_` is still empty during this request; those that follow carry the token it returns.
    token_ = Ask("api/v1/user/LoginV2", &login)->login_reply().token_data().access_token();
    P::LoginDataReq world;
    world.set_world_id(2);
    Ask("api/v1/user/GetLoginDataV2", &world);
    G::ChapterSetHighestPassedRequest chapter;
    chapter.set_chapter_id(4);  // unlocks guilds
    chapter.set_chapter_type(0);
    Ask("api/v1/GM/GMChapterSetHighestPassed", &chapter);
  }
  // Without a message, an empty envelope is sent. Only the exchange itself is timed, not the
  // encoding and decoding, and a request that throws adds no time.
  std::shared_ptr<G::ServerMessage> Ask(const std::string& path, const google::protobuf::Message* message = nullptr) {
    G::ClientMessage envelope;
    if (message) P::Wire::SetMember(envelope, *message);
    auto body = P::Wire::Encode(envelope);
    auto before = Clock::now();
    auto reply = http_
                     .Post("/" + path, {body.begin(), body.end()},
                           {{"Access-Token", token_}, {"Request-Number", std::to_string(++number_)}})
                     .body();
    waits.push_back(std::chrono::duration<double, std::milli>(Clock::now() - before).count());
    return P::Wire::Decode<G::ServerMessage>({reinterpret_cast<const uint8_t*>(reply.data()), reply.size()});
  }
  std::vector<double> waits;  // milliseconds

 private:
  LocalClient http_;
  std::string token_;
  int64_t number_ = 0;
};

}  // namespace

int main(int count, char** words) {
  // By default each of the seven questions is asked ten times by every player, which makes 14,000
  // answers.
  int players = count > 1 ? std::atoi(words[1]) : 200, rounds = count > 2 ? std::atoi(words[2]) : 70;
  constexpr std::array questions{"Player/SyncPlayerEnergy",        "mail/GetMails",       "guild/GetGuildData",
                                 "GameChat/GetChannelData",        "task/GetAllTaskData", "PvpArena/GetPvpArenaData",
                                 "Player/RecordPlayerWatchAdCount"};
  // The last argument, 0, keeps a TZ that is already set.
  setenv("TZ", ":/etc/localtime", 0);  // as the server's program does
  Backend::Server server({.content = "build/content", .grown = true, .developer = true});
  std::barrier together(players);
  std::mutex mutex;
  std::vector<double> waits;
  std::map<std::string, int> errors;
  std::vector<std::jthread> threads;
  for (int i = 0; i < players; ++i)
    threads.emplace_back([&, i] {
      try {
        Player player(server.Address(), i);
        G::CreateGuildRequest guild;
        guild.set_name(fmt::format("Guild {}", i));
        guild.set_flag(1);
        // Players 0, 10, 20 and so on found guilds, 20 of them with 200 players. They do it before
        // the barrier, as the others can join only afterwards.
        if (i % 10 == 0) player.Ask("api/v1/guild/CreateGuild", &guild);
        together.arrive_and_wait();  // now there are guilds for the others
        if (i % 10 != 0) player.Ask("api/v1/guild/AutoJoinGuild");
        // Forgets the times of login and guilds, so only the rounds are judged.
        player.waits.clear();
        for (int round = 0; round < rounds; ++round) {
          together.arrive_and_wait();
          player.Ask(fmt::format("api/v1/{}", questions[round % questions.size()]));
        }
        std::scoped_lock lock(mutex);
        waits.insert(waits.end(), player.waits.begin(), player.waits.end());
      } catch (const std::exception& error) {
        // Leaves the barrier for good. Otherwise the remaining players would wait forever for this
        // one in the next round.
        together.arrive_and_drop();
        std::scoped_lock lock(mutex);
        ++errors[error.what()];
      }
    });
  // Destroying a jthread joins it, so from here on `waits` and `errors` can be read without the
  // lock.
  threads.clear();
  for (const auto& [what, times] : errors) fmt::print("{} players: {}\n", times, what);
  // Has to come before `at`, where size() - 1 would wrap around for an empty list.
  if (waits.empty()) return 1;
  std::ranges::sort(waits);
  // Rounds the position down: of 14,000 sorted times, a share of 0.99 picks index 13,859, and 1
  // picks the last.
  auto at = [&](double share) { return waits[static_cast<size_t>(share * static_cast<double>(waits.size() - 1))]; };
  fmt::print("{} answers to {} players: half within {:.1f} ms, 99 of 100 within {:.1f} ms, the last after {:.1f} ms\n",
             waits.size(), players, at(0.5), at(0.99), at(1));
  constexpr double goal = 41;
  return errors.empty() && at(0.99) <= goal ? 0 : 1;
}
