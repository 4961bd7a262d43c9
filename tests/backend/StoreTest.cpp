#include "Store.h"

#include <gtest/gtest.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "engine/storage/Storage.h"

/// Every step on the way to the disk goes through here: the test counts them, and stops one.
static int StepsLeft = 0;  // until that one; 0: none is stopped
static bool IsKilled = false;
static bool IsStopped() {
  if (!StepsLeft || --StepsLeft) return false;
  if (IsKilled) _exit(9);
  errno = ENOSPC;
  return true;
}
extern "C" {
ssize_t pwrite64(int file, const void* bytes, size_t size, off64_t at) {
  ssize_t written = syscall(SYS_pwrite64, file, bytes, StepsLeft == 1 ? size / 2 : size, at);
  return IsStopped() ? -1 : written;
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

struct StoreTest : testing::Test {
  StoreTest() {
    EXPECT_TRUE(mkdtemp(folder.data()));
    Open();
    store->Add({.createdAt = 1000, .name = "ada"}).Get<Purse>();
    store->Shared().Get<Pot>();
    store->Save();
  }
  ~StoreTest() override {
    store.reset();
    std::filesystem::remove_all(folder);
  }
  void Open() {
    store.reset();
    store = std::make_unique<Backend::Store>(folder, 2000);
  }
  int64_t& InPurse() { return store->Find("ada")->Get<Purse>().coins; }
  int64_t& InPot() { return store->Shared().Get<Pot>().coins; }
  void Pay() {
    InPurse() -= 10;
    InPot() += 10;
    store->Save();
  }

  std::string folder = (std::filesystem::temp_directory_path() / "kestrel-store-XXXXXX").string();
  std::unique_ptr<Backend::Store> store;
};

TEST_F(StoreTest, ARequestIsKeptWholeWheneverTheServerIsKilled) {
  int64_t kept = 0;
  bool isKilled = true;
  for (int step = 1; isKilled; ++step) {
    store.reset();
    pid_t server = fork();
    if (!server) {
      IsKilled = true;
      StepsLeft = step;
      Open();
      Pay();
      _exit(0);
    }
    int end = 0;
    waitpid(server, &end, 0);
    isKilled = end != 0;
    Open();
    EXPECT_EQ(InPurse() + InPot(), 100) << "killed at step " << step;
    EXPECT_GE(InPot(), kept);
    kept = InPot();
  }
  EXPECT_EQ(kept, 10) << "of the one that went well";
}

TEST_F(StoreTest, ARequestThatCannotBeWrittenLeavesNoTrace) {
  StepsLeft = 1;
  EXPECT_THROW(Pay(), Engine::Error);
  store->Undo();
  EXPECT_EQ(InPurse(), 100);
  Pay();
  Open();
  EXPECT_EQ(InPurse(), 90);
  EXPECT_EQ(InPot(), 10) << "paid once";
}

TEST_F(StoreTest, PlayersOfAnEarlierServerAreStillThere) {
  store.reset();
  std::filesystem::remove(folder + "/players.db");
  Engine::WriteFile(folder + "/players", std::string_view(R"(
{"0/founding":{"at":800},"1100007/identity":{"id":1100007,"name":"ada","secretHash":"s"},"1100007/purse":{"coins":5}}
{"1100007/purse":{"coins":7},"0/pot":{"coins":3}}
{"1100007/purse":{"co)"));
  for (int i = 0; i < 2; ++i) {
    Open();
    EXPECT_EQ(InPurse(), 7 + i);
    EXPECT_EQ(InPot(), 3);
    EXPECT_EQ(store->Find("ada")->secretHash, "s");
    EXPECT_EQ(store->FoundedAt(), 800);
    ++InPurse();
    store->Save();
  }
}

}  // namespace
