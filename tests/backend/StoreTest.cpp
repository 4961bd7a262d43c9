#include "Store.h"

#include <gtest/gtest.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "engine/storage/Storage.h"

/// Every step that a file takes on its way to the disk goes through here: the test counts them, and stops one.
static int StepsLeft = 0;  // until that one; 0: none is stopped
static bool IsKilled = false;
static bool IsStopped() {
  if (!StepsLeft || --StepsLeft) return false;
  if (IsKilled) _exit(9);
  errno = ENOSPC;
  return true;
}
extern "C" {
int fsync(int file) { return IsStopped() ? -1 : static_cast<int>(syscall(SYS_fsync, file)); }
int rename(const char* from, const char* to) noexcept {
  return IsStopped() ? -1 : static_cast<int>(syscall(SYS_rename, from, to));
}
int link(const char* from, const char* to) noexcept {
  return IsStopped() ? -1 : static_cast<int>(syscall(SYS_link, from, to));
}
int remove(const char* path) noexcept {
  if (IsStopped()) return -1;
  return unlink(path) == 0 || (errno == EISDIR && rmdir(path) == 0) ? 0 : -1;
}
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
  void Damage(const std::string& file) const { Engine::WriteFile(folder + "/" + file, std::string("{\"coins\":")); }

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
      Open();
      IsKilled = true;
      StepsLeft = step;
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
  EXPECT_GT(kept, 10) << "some kills came when it was certain already";
}

TEST_F(StoreTest, ARequestThatCannotBeWrittenLeavesNoTrace) {
  for (int step = 1; !StepsLeft; ++step) {
    int64_t before = InPot();
    StepsLeft = step;
    bool isDone = true;
    try {
      Pay();
    } catch (const std::exception&) {
      isDone = false;
      store->Undo();
    }
    EXPECT_EQ(InPot(), before + (isDone ? 10 : 0)) << "step " << step;
    EXPECT_EQ(InPurse() + InPot(), 100);
    if (StepsLeft) break;  // there were no more
    Open();
    EXPECT_EQ(InPot(), before + (isDone ? 10 : 0)) << "step " << step;
    EXPECT_EQ(InPurse() + InPot(), 100);
  }
  StepsLeft = 0;
}

TEST_F(StoreTest, OfADamagedFileTheCopyBeforeItCounts) {
  Pay();
  Pay();
  Damage("shared/pot.json");
  Damage("server.json");
  Open();
  EXPECT_EQ(InPot(), 10);
  EXPECT_EQ(store->FoundedAt(), 1000) << "as old as its first player";
  for (const char* file : {"shared/pot.json", "shared/pot.json.old"}) Damage(file);
  Open();
  EXPECT_EQ(InPot(), 0) << "it begins anew";
  EXPECT_EQ(InPurse(), 80) << "and nobody else loses anything";
}

}  // namespace
