/*
 * Checks that StorageManager keeps a player's records through kills, changes of format and moves
 * between devices. The local tests start one manager after another on the same file, so that each
 * reads only what its predecessor left on the disk. The cloud test runs against a backend and
 * steps the device while uploads and downloads are under way.
 */
#include <gtest/gtest.h>

#include "Backend.h"
#include "Device.h"
#include "app/archive/StorageManager.h"
#include "app/settings/AppPreferences.h"
#include "engine/content/Content.h"
#include "engine/ui/Events.h"
#include "net/login/IAccountSystem.h"
#include "net/platform/ArchiveApi.h"
#include "platform/archive.pb.h"
#include "ui/main/popups/ConfirmPopupView.h"

using Kestrel::App::Storage::StorageManager;

namespace {

struct Purse {
  int64_t coins = 0;
};
BOOST_DESCRIBE_STRUCT(Purse, (), (coins))
/// The purse as another version of the game stores it.
struct WordyPurse {
  std::string coins;
};
BOOST_DESCRIBE_STRUCT(WordyPurse, (), (coins))

struct ArchiveTest : DeviceTest {
  ArchiveTest() {
    Engine::SetPersistentFolder(Device::Folder());
    loop.emplace();
    Engine::AddContentKinds(Engine::Assets::Current());
    Engine::Assets::Current().Open({"build/content"});
    loop->RunUntilDone(Kestrel::App::Settings::AppPreferences::Init());
  }

  /// A run of the game. It ends without notice, as if killed.
  template <class Kind = Purse>
  std::unique_ptr<StorageManager> Run() {
    // Either kind is registered under the name "Purse", so a run with one meets the record that
    // the other stored. The user id of 1LL << 40 does not fit in 32 bits.
    auto archive = std::make_unique<StorageManager>();
    archive->Add<Kind>("Purse");
    loop->RunUntilDone(archive->Startup("save", 1LL << 40, false, 60));
    return archive;
  }
  // Starts a fresh run, so the value comes from the disk and not from a manager's memory.
  int64_t Coins() { return Run()->GetStorageModel<Purse>()->coins; }

  const std::string file = Device::Folder() + "/UserData/save";
  Engine::Log::Capture log;
  std::optional<Engine::Loop> loop;
};

TEST_F(ArchiveTest, KeepsTheRecordsWheneverTheGameIsKilled) {
  namespace fs = std::filesystem;
  auto write = [&](int64_t coins) {
    auto run = Run();
    run->GetStorageModel<Purse>()->coins = coins;
    run->SaveData(false);
    // The run is destroyed after these two steps, so the save must have reached the disk by then.
    loop->Step();
    loop->Step();
  };
  struct Case {
    const char* killed;
    std::function<void()> leaves;
    int64_t coins;
  };
  // Each case damages the files after 1 and then 2 were saved. A leftover .tmp is never taken,
  // even a whole one: in the third case the 2 exists only there, and the earlier 1 is expected. An
  // empty main file leads back to 1 as well.
  const Case cases[]{
      {"after the write", [] {}, 2},
      {"while the new file was being written", [&] { Engine::WriteFile(file + ".tmp", "half"); }, 2},
      {"before the new file took its place", [&] { fs::rename(file, file + ".tmp"); }, 1},
      {"with the disk", [&] { Engine::WriteFile(file, ""); }, 1},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.killed);
    fs::remove_all(fs::path(file).parent_path());
    write(1);
    write(2);
    one.leaves();
    EXPECT_EQ(Coins(), one.coins);
    // The second read shows that recovering did not itself spoil what is on the disk.
    EXPECT_EQ(Coins(), one.coins);
  }
}

TEST_F(ArchiveTest, WritesWhenTheGameIsLeftButNeverBeforeItIsLoaded) {
  StorageManager early;
  early.Add<Purse>("Purse");
  // Startup has not run, so neither call may create a file; an empty one could replace real
  // records.
  early.SaveData(true);
  early.WriteData(true);
  EXPECT_FALSE(early.GetStorageModel<Purse>());
  EXPECT_FALSE(std::filesystem::exists(file));

  int64_t coins = 0;
  for (const auto& leave : std::vector<std::function<void()>>{
           [&] { loop->focusChanged(false); }, [&] { loop->pauseChanged(true); }, [&] { loop->quitting(); }}) {
    auto run = Run();
    // Each way of leaving stores a new number, 1, 2 and 3, so a missed write shows up as the
    // previous value.
    run->GetStorageModel<Purse>()->coins = ++coins;
    leave();
    run.reset();
    EXPECT_EQ(Coins(), coins);
  }
}

TEST_F(ArchiveTest, ARecordThatCannotBeReadIsKept) {
  {
    auto run = Run();
    run->GetStorageModel<Purse>()->coins = 7;
    run->WriteData(false);
  }
  // The number cannot be read as text. Writing without having set anything must leave the old
  // record as it was.
  Run<WordyPurse>()->WriteData(false);
  EXPECT_EQ(Coins(), 7);
  {
    // No kind is added here, so the manager must carry along a record it does not know.
    StorageManager without;  // the game no longer has such records
    loop->RunUntilDone(without.Startup("save", 1, false, 60));
    without.WriteData(false);
  }
  EXPECT_EQ(Coins(), 7);

  // Once the other version has something to store, that replaces the old record.
  for (const char* words : {"seven", "eight"}) {
    // The first round replaces the unreadable number, the second a record already stored as text.
    auto run = Run<WordyPurse>();
    run->GetStorageModel<WordyPurse>()->coins = words;
    run->WriteData(false);
    run.reset();
    EXPECT_EQ(Run<WordyPurse>()->GetStorageModel<WordyPurse>()->coins, words);
  }
}

TEST_F(ArchiveTest, RefusesToStartForNobody) {
  StorageManager archive;
  // A blank name and a user id of 0 are each refused, and the error comes out through the task.
  EXPECT_THROW(loop->RunUntilDone(archive.Startup(" ", 1, false, 60)), Engine::ArgumentError);
  EXPECT_THROW(loop->RunUntilDone(archive.Startup("save", 0, false, 60)), Engine::ArgumentError);
}

using ArchiveInTheCloudTest = DeviceTest;

TEST_F(ArchiveInTheCloudTest, FollowsThePlayerToANewDevice) {
  using App::Runtime::View::ConfirmPopupView;
  using Kestrel::App::Api::ArchiveApi;
  Backend::Server server({.content = "build/content", .clock = SinceNoon});
  Device device({.content = "build/content", .server = server.Address()});
  // The lobby is reached only after login, which supplies the user id read next.
  device.Until(Device::IsInLobby);
  int64_t user =
      App::Runtime::GameArchitecture::Interface().GetSystem<Kestrel::App::Login::IAccountSystem>()->GetUserId();

  // Steps the device until the task is done and hands it back, so that the caller can take its
  // result or its error.
  auto await = [&](auto task) {
    device.Until([&] { return task.IsDone(); });
    return task;
  };
  auto run = [&](bool online) {
    auto archive = std::make_unique<StorageManager>();
    archive->Add<Purse>("Purse");
    await(archive->Startup("save", user, online, 60)).Result();
    return archive;
  };
  auto save = [&](StorageManager& archive, int64_t coins) {
    archive.GetStorageModel<Purse>()->coins = coins;
    archive.WriteData(true);
  };
  /// How many writes led to the newest archive in the cloud.
  auto stored = [&] {
    // Counts as 0 when the cloud has no archive yet, so that until() can wait for the first one.
    auto info = await(ArchiveApi::GetArchiveInfo(user)).Result().Get<Kestrel::Protobuf::GetArchiveInfoReply>();
    return info ? info->progress() : 0;
  };
  auto until = [&](int32_t progress) {
    while (stored() < progress) device.Wait(1);
  };

  auto first = run(true);
  save(*first, 5);
  // Both writes must count: until(2) passes only when the second has followed the first into the
  // cloud.
  save(*first, 6);  // while the other is still on its way
  until(2);
  first.reset();

  // On a new device, where the download fails at first.
  std::filesystem::remove_all(Device::Folder() + "/UserData");
  // Only the download of the archive fails; nullopt leaves other requests, such as the one for its
  // info, to the server.
  device.http->answer = [](const std::string& url) {
    bool isDownload = url.find("/archives/") != std::string::npos;
    return isDownload ? std::optional(Engine::HttpResponse{.failed = true, .status = 500, .error = "out of order"})
                      : std::nullopt;
  };
  // Built by hand because run() waits for Startup to finish, and here that takes a click on the
  // popup.
  auto second = std::make_unique<StorageManager>();
  second->Add<Purse>("Purse");
  auto start = second->Startup("save", user, true, 60);
  device.Until([] { return Device::Find<ConfirmPopupView>() != nullptr; });
  device.Wait(30);
  second->WriteData(true);
  EXPECT_FALSE(std::filesystem::exists(Device::Folder() + "/UserData/save")) << "nothing is loaded yet";
  // Lifted before the click, since confirming tries the download again.
  device.http->answer = {};
  Engine::PointerEvents::Click(Device::Find<ConfirmPopupView>()->Ui().btnConfirm->Object());
  await(start).Result();
  EXPECT_EQ(second->GetStorageModel<Purse>()->coins, 6);
  device.Wait(2);
  second.reset();

  // What was played offline is newer.
  save(*run(false), 7);
  // The cloud still holds 6, so 7 shows that the newer local file wins over the download.
  auto last = run(true);
  EXPECT_EQ(last->GetStorageModel<Purse>()->coins, 7);

  // Another player takes over while an archive is on its way.
  device.Wait(30);
  int32_t before = stored();
  save(*last, 8);
  // The same manager changes users at once. The upload of 8 must still arrive for the first user,
  // whose progress stored() asks for.
  await(last->Startup("other", user + 1, false, 60)).Result();
  until(before + 1);
}

}  // namespace
