/*
 * Tests what touches the machine: stored records, files and folders, child processes and web
 * requests. Each test gets a fresh temporary folder, which is also the engine's persistent folder,
 * and a loop that drives the asynchronous calls to their end. Both record stores pass through the
 * same steps by way of their common interface, after which their differences are checked one by
 * one. Web requests go to a fake service put in place of the real one.
 */
#include <gtest/gtest.h>

#include "engine/storage/Storage.h"
#include "engine/web/Http.h"
#include "framework/base/runtime/IStorage.h"
#include "framework/base/runtime/PlayerPrefs.h"
#include "framework/base/utils/BinaryFormat.h"
#include "framework/base/utils/FileUtil.h"
#include "framework/base/utils/NetUtil.h"
#include "framework/base/utils/ProcessUtil.h"

namespace Kestrel::Core {
namespace {

namespace fs = std::filesystem;

class DeviceTest : public testing::Test {
 protected:
  // The folder is cleared first, as an aborted run may have left one behind, and must exist before
  // the engine is pointed at it.
  DeviceTest() {
    fs::remove_all(folder);
    fs::create_directories(folder);
    Engine::SetPersistentFolder(folder);
  }
  ~DeviceTest() override { fs::remove_all(folder); }
  // A missing file reads as "none", which keeps it apart from an empty one.
  std::string Read(const std::string& path) const {
    auto bytes = Engine::ReadFile(path);
    return bytes ? std::string(bytes->begin(), bytes->end()) : "none";
  }

  /// The other thread takes real time, which a stepped loop outruns.
  bool Wait(const Engine::Task<bool>& task) { return loop.RunUntilDone(task, 1e9); }

  // The process number keeps test programs running side by side out of each other's folder.
  const std::string folder = fs::temp_directory_path() / ("device_test_" + std::to_string(getpid()));
  Engine::Loop loop;
  Engine::Log::Capture log;
};

struct Progress {
  // Level 1 is how the tests recognise a default object, so the stored records use other levels.
  int level = 1;
  std::vector<std::string> heroes;
};
BOOST_DESCRIBE_STRUCT(Progress, (), (level, heroes))

struct Other {
  // The same field as in Progress, but another type: reading a Progress record as this one must
  // fail even though the field would fit.
  int level = 1;
};
BOOST_DESCRIBE_STRUCT(Other, (), (level))

TEST_F(DeviceTest, StoresKeepRecords) {
  Storage::PersistentStorage files;
  Storage::PlayerPrefsStorage preferences;
  EXPECT_THROW(files.Serialize("progress", Progress()), Engine::Error) << "there is no folder yet";
  fs::create_directory(folder + "/UserData");
  for (Storage::IStorage* store :
       {static_cast<Storage::IStorage*>(&files), static_cast<Storage::IStorage*>(&preferences)}) {
    EXPECT_EQ(store->Deserialize<Progress>("progress").level, 1);
    store->Serialize("progress", Progress{7, {"K♠", "A♥"}});
    // The second record is shorter, so anything left over from the first would show.
    store->Serialize("progress", Progress{8, {"A♥"}});
    Progress read = store->Deserialize<Progress>("progress");
    EXPECT_EQ(read.level, 8);
    EXPECT_EQ(read.heroes, std::vector<std::string>{"A♥"});
    EXPECT_THROW(store->Deserialize<Other>("progress"), Engine::InvalidOperationError);
    EXPECT_TRUE(store->FileExists("progress"));
    store->Delete("progress");
    EXPECT_FALSE(store->FileExists("progress"));
    // Deleting what is already gone must not throw.
    store->Delete("progress");
  }
  // In the preferences Delete keeps the key, although FileExists then reports false.
  EXPECT_TRUE(Storage::PlayerPrefs::HasKey("progress"));
  EXPECT_EQ(preferences.GetFullPath("progress"), "");

  Engine::WriteFile(files.GetFullPath("broken"), "{\"level\":");
  // A damaged file is logged and gives a default object, whereas damaged preferences are logged
  // and also throw. The exact counts also show that nothing earlier was logged.
  EXPECT_EQ(files.Deserialize<Progress>("broken").level, 1);
  EXPECT_EQ(log.entries.size(), 1u);
  Storage::PlayerPrefs::SetString("broken", "AAAA");
  EXPECT_THROW(preferences.Deserialize<Progress>("broken"), Engine::Json::FormatError);
  EXPECT_EQ(log.entries.size(), 2u);

  // The expected bytes contain zeros, so their length of 57 is given explicitly; otherwise the
  // text would end at the first byte.
  auto bytes = Utils::BinaryFormat::Write({{"won", true}}, "Game");
  std::string_view published(
      "\0\2\0\0\0\xFF\xFF\xFF\xFF\1\0\0\0\0\0\0\0\f\1\0\0\0\aKestrel"
      "\5\2\0\0\0\4Game\1\0\0\0\3won\2\1\0\0\0\b\1\1\v",
      57);
  EXPECT_EQ(std::string(bytes.begin(), bytes.end()), published);
  // Cuts of 0 to 55 bytes must fail. The loop leaves out the one that lacks only the last byte.
  for (size_t size = 0; size + 1 < bytes.size(); ++size)
    EXPECT_THROW(Utils::BinaryFormat::Read(std::span(bytes).first(size), "Game"), Engine::Json::FormatError);
}

TEST_F(DeviceTest, WritesFilesWhole) {
  using Utils::FileUtil;
  std::string path = folder + "/file";
  EXPECT_TRUE(FileUtil::WriteFile(path, "something long"));
  // Writing less than before must leave no tail of the older, longer text.
  EXPECT_TRUE(FileUtil::WriteFileWithMD5(path, "short"));
  EXPECT_EQ(Read(path), "short");
  EXPECT_TRUE(FileUtil::WriteFileWithMD5(path, ""));
  EXPECT_TRUE(Wait(FileUtil::WriteFileAsync(path, "later")));
  EXPECT_TRUE(Wait(FileUtil::WriteFileWithMD5Async(path, std::vector<uint8_t>{'b', 'y'})));
  EXPECT_EQ(Read(path), "by");
  // Failed writes return false instead of throwing, whether the parent is a file or doesn't exist,
  // and leave entries in the log.
  EXPECT_FALSE(FileUtil::WriteFile(path + "/below a file", "x"));
  EXPECT_FALSE(FileUtil::WriteFile(folder + "/nowhere/file", "x"));
  EXPECT_FALSE(Wait(FileUtil::WriteFileAsync(path + "/below a file", "x")));
  EXPECT_FALSE(log.entries.empty());
}

TEST_F(DeviceTest, CopiesAndEmptiesFolders) {
  Engine::WriteFile(folder + "/from/a.txt", "new");
  Engine::WriteFile(folder + "/from/a.txt.meta", "");
  Engine::WriteFile(folder + "/from/sub/b.metadata", "b");
  Engine::WriteFile(folder + "/to/a.txt", "old");
  // The flags in turn include subfolders, allow overwriting and skip .meta files. Here sub stays
  // behind, and the old a.txt is replaced.
  Utils::GameUtil::CopyDirectory(folder + "/from", folder + "/to", false, true, true);
  EXPECT_EQ(Read(folder + "/to/a.txt"), "new");
  EXPECT_FALSE(fs::exists(folder + "/to/a.txt.meta"));
  EXPECT_FALSE(fs::exists(folder + "/to/sub"));
  Utils::GameUtil::CopyDirectory(folder + "/from", folder + "/to", true);
  EXPECT_EQ(Read(folder + "/to/sub/b.metadata"), "b");
  // With overwriting off, the a.txt already in the target makes the copy throw.
  EXPECT_THROW(Utils::GameUtil::CopyDirectory(folder + "/from", folder + "/to", false, false), std::exception);
  EXPECT_THROW(Utils::GameUtil::CopyDirectory(folder + "/nowhere", folder + "/to", true), Engine::Error);

  Extensions::EmptyDirIfExists(folder + "/to");
  // Emptying keeps the folder itself, unlike the deletion that follows.
  EXPECT_TRUE(fs::is_empty(folder + "/to"));
  Extensions::DeleteDirIfExists(folder + "/to");
  EXPECT_FALSE(Extensions::DeleteFileIfExists(folder + "/to"));
  Extensions::DeleteDirIfExists(folder + "/from/a.txt");
  EXPECT_EQ(Read(folder + "/from/a.txt"), "new") << "it is no folder";
}

TEST_F(DeviceTest, RunsPrograms) {
  std::string written;
  // This assigns rather than appends, so the test passes only if the whole output arrives in one
  // call.
  auto take = [&](const std::string& text) { written = text; };
  // More on the second stream than a pipe holds.
  Utils::ProcessUtil::RunShell({"-c", "head -c 300000 /dev/zero >&2; pwd; echo \"$0\"", "a 'b' $c"}, folder, take);
  // The first line proves the working folder; the second shows that quotes and the dollar sign
  // reach the program unchanged as one argument.
  EXPECT_EQ(written, folder + "\na 'b' $c\n");
  Utils::ProcessUtil::RunProcess("echo", {" "}, {}, [](auto&) { FAIL() << "blank output is kept back"; });
  EXPECT_THROW(Utils::ProcessUtil::RunProcess("/no/such/program", {}), Engine::InvalidOperationError);
}

TEST_F(DeviceTest, AsksForThePublicAddress) {
  // Only one address succeeds. The reply is a task that is already done, so no network or waiting
  // is involved.
  struct Service : Engine::Http {
    Engine::Task<Engine::HttpResponse> Send(Engine::HttpRequest request) override {
      Engine::HttpResponse reply;
      reply.failed = request.url != "https://echo.test";
      reply.body = {'1', '.', '2'};
      return Engine::Done(reply);
    }
  };
  Engine::Http::Replace(std::make_shared<Service>());
  EXPECT_EQ(loop.RunUntilDone(Utils::NetUtil::GetPublicIP("https://echo.test")), "1.2");
  EXPECT_THROW(loop.RunUntilDone(Utils::NetUtil::GetPublicIP("https://other.test")), Engine::InvalidOperationError);
  // The replacement applies beyond this test, so the fake has to be taken out again.
  Engine::Http::Replace(nullptr);
}

}  // namespace
}  // namespace Kestrel::Core
