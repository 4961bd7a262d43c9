/*
 * Tests that a store loses nothing and keeps no half of a request when the disk fails, the server
 * is killed or a file is damaged. The functions that write, read and sync are defined here in
 * place of the C library's, so a test can stop a chosen step. StoreTest keeps a purse of 100 coins
 * and an empty pot in a folder of its own. Pay moves 10 from one to the other, so their sum shows
 * whether both changes were kept together. Keep goes through Save, BeginBatch, WriteBatch and
 * EndBatch in this order.
 */
#include "Store.h"

#include <gtest/gtest.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <random>

#include "engine/base/Log.h"
#include "engine/storage/Storage.h"

/// Every system call that writes to the disk goes through here: the test counts them, and stops one.
static int StepsLeft = 0;  // including the one to stop; 0: none
// Decides how the chosen step ends: the process is gone at once, or the call fails as on a full
// disk.
static bool IsKilled = false;
static int FailingReads = 0, Between = 0;  // reads that will fail, and how many succeed before each of them
static bool IsStopped() {
  // With 3, two steps pass and the third is stopped. The counter is 0 after that, so later steps
  // go through.
  if (!StepsLeft || --StepsLeft) return false;
  if (IsKilled) _exit(9);
  errno = ENOSPC;
  return true;
}
extern "C" {
ssize_t pwrite64(int file, const void* bytes, size_t size, off64_t at) {
  // The step to be stopped writes half of its bytes first: of 4,096, 2,048 are in the file. The
  // size has to be chosen before IsStopped counts down.
  ssize_t written = syscall(SYS_pwrite64, file, bytes, StepsLeft == 1 ? size / 2 : size, at);
  return IsStopped() ? -1 : written;
}
ssize_t pread64(int file, void* bytes, size_t size, off64_t at) {
  static int passed = 0;
  // With Between at 2, two reads succeed and the third fails, until FailingReads is used up.
  if (!FailingReads || passed++ < Between) return syscall(SYS_pread64, file, bytes, size, at);
  passed = 0;
  --FailingReads;
  errno = EIO;
  return -1;
}
int fdatasync(int file) { return IsStopped() ? -1 : static_cast<int>(syscall(SYS_fdatasync, file)); }
}

namespace {

struct Purse {
  static constexpr std::string_view Record = "purse";
  int64_t coins = 100;
};
BOOST_DESCRIBE_STRUCT(Purse, (), (coins))
struct Pot {
  static constexpr std::string_view Record = "pot";
  int64_t coins = 0;
};
BOOST_DESCRIBE_STRUCT(Pot, (), (coins))
struct Unwritable {
  static constexpr std::string_view Record = "unwritable";
};

}  // namespace

template <>
struct Engine::Json::Converter<Unwritable> {
  // Fails while the record is turned into JSON, so Save throws before a batch has begun.
  static json::value To(const Unwritable&) { throw Error("There is no room to write it."); }
  static void From(const json::value&, Unwritable&, const std::string&, Unknown) {}
};

namespace {

struct StoreTest : testing::Test {
  StoreTest() {
    // mkdtemp writes the real name over the X's in `folder` itself.
    EXPECT_TRUE(mkdtemp(folder.data()));
    Open();
    store->Add({.createdAt = 1000, .name = "ada"}).Get<Purse>();
    store->Shared().Get<Pot>();
    EXPECT_TRUE(Keep());
  }
  ~StoreTest() override {
    store.reset();
    std::filesystem::remove_all(folder);
  }
  void Open() {
    // Closes the old store first. The assignment alone would open the new one while the old one
    // still had the files.
    store.reset();
    store = std::make_unique<Backend::Store>(folder, 2000);
  }
  bool Keep() {
    store->Save();
    store->BeginBatch();
    bool isWritten = store->WriteBatch();
    // The store has to be told how the writing went: after a failure it goes back to what was kept
    // before.
    store->EndBatch(isWritten);
    return isWritten;
  }
  int64_t& InPurse() { return store->Find("ada")->Get<Purse>().coins; }
  int64_t& InPot() { return store->Shared().Get<Pot>().coins; }
  bool Pay() {
    InPurse() -= 10;
    InPot() += 10;
    return Keep();
  }
  /// Runs a server that is killed at a step on its way to the disk. Returns false if there are fewer steps.
  static bool IsKilledAt(int step, const std::function<void()>& run) {
    // The child has its own copy of the counters, so the test itself is never stopped. _exit ends
    // it without destructors, which would remove the folder.
    pid_t server = fork();
    if (!server) {
      IsKilled = true;
      StepsLeft = step;
      run();
      _exit(0);
    }
    int end = 0;
    waitpid(server, &end, 0);
    return end != 0;
  }

  std::string folder = (std::filesystem::temp_directory_path() / "kestrel-store-XXXXXX").string();
  std::unique_ptr<Backend::Store> store;
};

TEST_F(StoreTest, ARequestIsKeptWholeWheneverTheServerIsKilled) {
  int64_t kept = 0;
  bool isKilled = true;
  for (int step = 1; isKilled; ++step) {
    // Closed before the fork, so that the child opens the files for itself.
    store.reset();
    isKilled = IsKilledAt(step, [this] {
      Open();
      Pay();
    });
    Open();
    EXPECT_EQ(InPurse() + InPot(), 100) << "killed at step " << step;
    // A payment may be missing after a kill, but one that was seen once must not disappear.
    EXPECT_GE(InPot(), kept);
    kept = InPot();
  }
  EXPECT_GE(kept, 10) << "of the one that went well";
}

TEST_F(StoreTest, WhatCannotBeWrittenHasNeverHappened) {
  store->Add({.name = "ben"}).Get<Purse>();
  StepsLeft = 1;
  EXPECT_FALSE(Pay());
  EXPECT_FALSE(store->Find("ben"));
  EXPECT_EQ(InPurse(), 100);
  InPurse() = 0;
  store->Shared().Get<Unwritable>();
  InPot() = 100;
  EXPECT_THROW(store->Save(), Engine::Error);
  // Drops the changed coins and the record that can't be written; otherwise the next Save would
  // throw again.
  store->Undo();
  EXPECT_TRUE(Pay());
  Open();
  EXPECT_EQ(InPurse(), 90);
  EXPECT_EQ(InPot(), 10) << "paid once";
}

TEST_F(StoreTest, WhoComesWhileABatchIsOnItsWayIsKnown) {
  int64_t ben = store->Add({.name = "ben"}).id;
  store->Save();
  EXPECT_EQ(store->Find("ben")->id, ben);
  store->BeginBatch();
  EXPECT_EQ(store->Find("ben")->id, ben);
  // Ben's id is taken although his record is still on its way to the disk.
  EXPECT_NE(store->Add({.name = "eve"}).id, ben);
}

TEST_F(StoreTest, OfADamagedDatabaseTheLastCopyIsThere) {
  for (int i = 0; i < 200; ++i) store->Add({.name = fmt::format("player {}", i)}).Get<Purse>();
  Pay();
  store->Copy();
  // Now the database says 80 and the copy 90, which tells them apart below.
  Pay();
  store.reset();
  std::string players = folder + "/players.db", copy = folder + "/players.copy";
  auto whole = *Engine::ReadFile(players), former = *Engine::ReadFile(copy);
  std::mt19937 random(1);
  int restored = 0;
  for (int i = 0; i < 60; ++i) {
    auto damaged = whole;
    // Two of three rounds flip a single bit, the others cut the file off, and the first one
    // empties it. The fixed seed repeats the same damage in each run.
    size_t place = random() % damaged.size();
    if (i % 3)
      damaged[place] ^= static_cast<uint8_t>(1 << random() % 8);
    else
      damaged.resize(i ? place : 0);
    Engine::WriteFile(players, damaged);
    Engine::WriteFile(copy, former);
    Engine::Log::Capture log;
    Open();
    bool isRestored = log.Has("players.db");
    restored += isRestored;
    try {
      // A player may be refused because his record is damaged, but he must not be taken for a new
      // one.
      ASSERT_TRUE(store->Find("ada")) << "is new without a word, after " << i;
      if (isRestored) EXPECT_EQ(InPurse(), 90) << "as in the copy";
    } catch (const Engine::Json::FormatError&) {  // he is refused
    }
  }
  EXPECT_GT(restored, 20);
  EXPECT_EQ(Engine::ReadFile(folder + "/damaged-1.db")->size(), 0U) << "set aside";

  Engine::WriteFile(copy, former);
  std::fstream(players, std::ios::in | std::ios::out).seekp(4096 * 3) << std::string(4096 * 3, 'x');
  store->Copy();  // while the server runs
  EXPECT_TRUE(store->HasChanges());
  EXPECT_FALSE(Keep());
  EXPECT_EQ(InPurse(), 90);

  store.reset();
  // An empty database without a copy is an error. Starting with it would quietly lose all players.
  Engine::WriteFile(players, std::string_view());
  std::filesystem::remove(copy);
  EXPECT_THROW(Open(), Engine::Error) << "nobody begins anew";
}

TEST_F(StoreTest, WhatCannotBeReadForAMomentIsNotReplaced) {
  store->Copy();
  for (int reads = 1; reads < 60; ++reads) {
    FailingReads = reads;
    Between = reads % 7;
    for (bool isPaid = false; !isPaid;) try {
        isPaid = Pay();
      } catch (const Engine::Error&) {  // refused
        store->Undo();
        Keep();
      }
    FailingReads = 0;
    // Each round pays exactly once, however often it was refused. Going back to the copy, made
    // with an empty pot, would lose the earlier rounds.
    EXPECT_EQ(InPot(), 10 * reads) << "not as in the copy";
  }
}

TEST_F(StoreTest, PlayersOfAnEarlierServerAreStillThere) {
  store.reset();
  std::filesystem::remove(folder + "/players.db");
  // Later lines replace earlier ones, so the purse holds 7 and not 5. The last line breaks off and
  // does not count.
  Engine::WriteFile(folder + "/players", std::string_view(R"(
{"0/founding":{"at":800},"1100007/identity":{"id":1100007,"name":"ada","secretHash":"s"},"1100007/purse":{"coins":5}}
{"1100007/purse":{"coins":7},"0/pot":{"coins":3}}
{"1100007/purse":{"co)"));
  // Kills the takeover at one step after another, until it gets through.
  for (int step = 1; IsKilledAt(step, [this] { Open(); }); ++step);
  // The second round expects 8: the old file must not be taken over again on top of newer data.
  for (int i = 0; i < 2; ++i) {
    Open();
    EXPECT_EQ(InPurse(), 7 + i);
    EXPECT_EQ(InPot(), 3);
    EXPECT_EQ(store->Find("ada")->secretHash, "s");
    EXPECT_EQ(store->FoundedAt(), 800);
    ++InPurse();
    Keep();
  }
  EXPECT_TRUE(std::filesystem::exists(folder + "/players.former"));
}

}  // namespace
