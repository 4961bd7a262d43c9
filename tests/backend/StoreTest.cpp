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
ssize_t write(int file, const void* bytes, size_t size) {
  ssize_t written = syscall(SYS_write, file, bytes, StepsLeft == 1 ? size / 2 : size);
  IsStopped();
  return written;
}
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

struct Note {
  static constexpr std::string_view Record = "note";
  std::string text;
};
BOOST_DESCRIBE_STRUCT(Note, (), (text))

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
  /// The last bytes of a file.
  void Damage(const std::string& file, size_t count) const {
    std::filesystem::resize_file(folder + file, std::filesystem::file_size(folder + file) - count);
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

TEST_F(StoreTest, WhatWasReplacedLeavesTheFile) {
  constexpr size_t megabyte = 1 << 20;
  auto write = [&](char letter) {
    store->Shared().Get<Note>().text = std::string(megabyte / 2, letter);
    store->Save();
  };
  for (int i = 0; i < 20; ++i) write(static_cast<char>('a' + i));
  EXPECT_LT(std::filesystem::file_size(folder + "/players"), 7 * megabyte);
  for (int i = 0; i < 14; ++i) {
    StepsLeft = 2;  // there is room for the line, but not for a new file
    write('z');
  }
  StepsLeft = 0;
  Open();
  EXPECT_EQ(store->Shared().Get<Note>().text.front(), 'z');
  EXPECT_EQ(InPurse(), 100);
}

TEST_F(StoreTest, WhereTheFileIsDamagedTheLinesBeforeCount) {
  Pay();
  Pay();
  Damage("/players", 5);
  Open();
  EXPECT_EQ(InPot(), 10);
  EXPECT_EQ(InPurse(), 90);
  Pay();
  Damage("/players", std::filesystem::file_size(folder + "/players") - 5);
  Open();
  EXPECT_EQ(InPurse(), 90) << "as the former file has it";
  for (const char* file : {"/players", "/players.old"}) Damage(file, std::filesystem::file_size(folder + file) - 5);
  Open();
  EXPECT_FALSE(store->Find("ada"));
  EXPECT_EQ(InPot(), 0) << "it begins anew";
}

TEST_F(StoreTest, PlayersOfAnEarlierServerAreStillThere) {
  store.reset();
  for (const char* file : {"/players", "/players.old"}) std::filesystem::remove(folder + file);
  Engine::WriteFile(folder + "/accounts/1100007.json",
                    R"({"id":1100007,"createdAt":900,"name":"ada","secretHash":"s","records":{"purse":{"coins":7}}})");
  Engine::WriteFile(folder + "/accounts/1100008.json", "{");
  Engine::WriteFile(folder + "/shared/pot.json", "{");
  Engine::WriteFile(folder + "/shared/pot.json.old", R"({"coins":3})");
  Engine::WriteFile(folder + "/server.json", R"({"foundedAt":800})");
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
