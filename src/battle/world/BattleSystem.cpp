#include "battle/world/BattleSystem.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/IJokerSystem.h"
#include "battle/levels/LevelScreens.h"
#include "battle/looks/ShotLooks.h"
#include "battle/roles/RoleComponents.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/world/BattleMembers.h"
#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "engine/core/Scenes.h"
#include "engine/draw/SceneDrawables.h"
#include "framework/base/runtime/PlayerPrefs.h"
#include "framework/services/audio/AudioManager.h"
#include "framework/services/resources/ResManager.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/account/SwitchAccountManager.h"
#include "game/core/analytics/StatsService.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/heroes/pets/IPetModel.h"
#include "net/transport/ApiManager.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::View::MakeParam;
using App::Runtime::View::ViewUtility;
using Brook::Runtime::TypeEventSystem;
using Kestrel::App::Api::ApiManager;
using Kestrel::Core::Manager::ResManager;
using Kestrel::Core::UI::UIManager;

static const std::string SceneName = "BattleScene", LoadScreen = "BattleLoadView";

BattleSystem::Members::Members(Battle& battle) : Effects(battle) {
  battle.Skills = &Skills;
  battle.Heroes = &Heroes;
  battle.Enemies = &Enemies;
  battle.Shots = &Shots;
  AddSkillComponents(battle.RoleComponents);
  AddRoleComponents(battle.RoleComponents);
  AddShotLooks(Shots.Components);
}

BattleSystem::BattleSystem() = default;
BattleSystem::~BattleSystem() = default;

void BattleSystem::OnInit() {
  handlers_.Add(RegisterEvent<App::Runtime::Modules::GameConfigLoadedEvent>([this] {
    BattleCfg::s_NormalHeroMoveSpeed = App::Runtime::Rows().Vertical->HeroMoveSpeed;
    if (!members_) members_ = std::make_unique<Members>(Battle::Current());
  }));
  handlers_.Add(RegisterEvent<EnterBattleEvent>([this](const EnterBattleEvent& event) { Enter(event); }));
  handlers_.Add(RegisterEvent<StartBattleEvent>([this] { Start(); }));
  handlers_.Add(RegisterEvent<LeaveBattleEvent>([this](const LeaveBattleEvent& event) {
    if (stage_ != Stage::Idle && stage_ != Stage::Leaving) Leave(event.IsReturnMain).Forget();
  }));
  handlers_.Add(RegisterEvent<App::Runtime::Modules::EnterGameEvent>(
      [this] { ApiManager::SendKept(GetModel<App::Runtime::Modules::IPlayerModel>()->PlayerId()); }));
  // The scene is about to be destroyed, and the next account has nothing to do with this battle.
  handlers_.Add(TypeEventSystem::Global().Register<Kestrel::App::Events::SwitchAccountEvent>([this] {
    next_.reset();
    Battle::Current().Entry.LeaveAction = {};
    wayBack_.End();
    if (stage_ != Stage::Idle && stage_ != Stage::Leaving) Leave(true).Forget();
  }));
}

// --- Entering

void BattleSystem::Enter(const EnterBattleEvent& event) {
  if (!members_) return Engine::Log::Error("There is no battle before the tables are there");
  if (stage_ == Stage::Leaving) next_ = event;
  if (stage_ != Stage::Idle) return;
  stage_ = Stage::Loading;

  auto& battle = Battle::Current();
  battle.Clear();
  battle.Tables = Kestrel::App::Config::ConfigManager::Tables();
  battle.Entry = event;
  if (!event.EnemyChapterData) battle.Entry.EnemyChapterData = std::make_shared<EnemyChapterData>();  // without enemies
  battle.Clock.OfferSpeeds(event.IsPassLevel, event.IsCanUseDoubleSpeed, event.IsCanUseTrebleSpeed);
  battle.Random = App::Runtime::BattleSampleRandom(
      event.Seed ? event.Seed : Engine::Random::Shared().RangeInclusive(1, std::numeric_limits<int32_t>::max()));
  passed_ = false;

  auto start = [this] {
    if (stage_ != Stage::Ready) return;  // the battle was left while the loading screen closed
    const auto& entry = Battle::Current().Entry;
    SendEvent(StartBattleEvent{entry.LevelType, entry.EnemyChapterData->ChapterCfgID});
  };
  Load(battle.OpenScreen(LoadScreen, MakeParam(BattleLoadViewParam{start}))).Forget();
}

Engine::Task<> BattleSystem::Load(Engine::Task<> screen) {
  isLoading_ = true;
  bool failed = false;
  std::array steps{Prepare(screen), std::move(screen)};  // the screen gets only events that are sent once it is open
  for (auto& step : steps) {
    try {
      co_await std::move(step);
    } catch (const std::exception& e) {
      if (Engine::Loop::Current().IsQuitting()) co_return;  // the loop has destroyed the battle already
      Engine::Log::Error("The battle could not be entered: {}", e.what());
      failed = true;
    }
  }
  isLoading_ = false;
  if (stage_ == Stage::Loading && !failed) {
    stage_ = Stage::Ready;
    SendEvent(BattleLoadProcess{1});
    SendEvent(BattleLoadFinish{});
    co_return;
  }
  ViewUtility::CloseView(LoadScreen);
  if (stage_ != Stage::Loading) co_return;
  App::Runtime::Helper::StaticHelper::ShowToast("无法进入战斗");
  Leave(true).Forget();
}

/// Hides the field while it is being set up or cleared away, with the picture that the lobby and the loading screen
/// also use.
static void Cover(bool covered) {
  auto* scene = Battle::Current().Parents.Scene.Get();
  auto* mask = scene ? scene->Find("LoadingMask") : nullptr;
  if (!mask) return;
  mask->SetActive(covered);
  const Engine::Camera* camera = Engine::Camera::Main();
  if (!covered || !camera) return;
  Engine::Vector2 seen = camera->VisibleRect().Size(), size = mask->Get<Engine::SpriteRenderer>()->DrawnSize();
  float scale = std::max(seen.x / size.x, seen.y / size.y);
  mask->SetLocalScale({scale, scale, 1});
}

/// Prepares everything up to the start of the battle. Stops as soon as the player has left.
Engine::Task<> BattleSystem::Prepare(Engine::Task<> screen) {
  // Until the loading screen covers the others, a tap could pay for a second battle, which would not begin.
  auto taps = UIManager::Instance().HoldTaps();
  auto& battle = Battle::Current();
  auto& members = *members_;
  auto isLeft = [this] { return stage_ != Stage::Loading; };
  auto cards = GetSystem<BattleHerosPrepareSystem>();
  battle.Bonds = cards;
  cards->Enter();
  GetSystem<IJokerSystem>()->InitUnLockJokerCfgList();
  members.Each(&IBattleCtrl::InitData);

  if (!battle.Parents.Scene) co_await LoadScene();
  auto ground = co_await members.Effects.Resources.LoadSprite(members.Process.GetBGMapName());
  co_await std::move(screen);  // keeps the lobby visible until the screen covers it
  taps = nullptr;
  if (isLeft()) co_return;
  Cover(true);
  auto* place = battle.Parents.Scene->Find("BG");
  if (auto* drawn = place ? place->Get<Engine::SpriteRenderer>() : nullptr; drawn && ground) drawn->sprite = ground;
  std::set<std::type_index> staying;
  for (const std::string& name : {LoadScreen, std::string("GMView")})
    if (const auto* view = Kestrel::Core::UI::ViewRegistry::Shared().Find(name)) staying.insert(view->type);
  UIManager::Instance().CloseAllView(staying, true);
  Kestrel::Core::Audio::AudioManager::Instance().PlayBGM(battle.Tables->TbAudioConstant->BGMzhandou).Forget();

  members.Effects.Resources.Begin();
  members.Each(&IBattleCtrl::AddLoadRes);
  co_await members.Effects.Resources.LoadAddRes();
  if (isLeft()) co_return;

  co_await members.Commander.CreateCommander();
  members.Wall.CreateWall();
  co_await members.Towers.MakeTower();
  co_await members.Heroes.TakeHand(cards->Hand());
  if (isLeft()) co_return;
  auto* ultimate = members.Commander.Commander()->GetBattleComponent<CommanderUniqueSkillCtrl>();
  if (auto skill = members.Commander.GetSkillData(Cfg::CommanderSkillType::Ultimate); skill && ultimate)
    ultimate->AddMaxDeployTimes(skill->SkillId, PetUltimateSkills());

  battle.Clock.Open();
  if (!battle.Entry.BattleUIType.empty())
    co_await battle.OpenScreen(battle.Entry.BattleUIType, MakeParam(members.Process.GetViewParam()));
  if (isLeft()) co_return;
  Cover(false);
  members.Each(&IBattleCtrl::OnEnter);
}

Engine::Task<> BattleSystem::LoadScene() {
  Engine::Scene* scene =
      co_await ResManager::LoadSceneAsync(SceneName, Kestrel::Core::Manager::LoadSceneMode::Additive);
  if (!scene || scene->Roots().empty()) throw Engine::InvalidOperationError("There is no scene for battles.");
  auto& root = *scene->Roots().front();
  auto node = [&](const char* name) -> Engine::SceneObject& {
    if (auto* found = root.Find(name)) return *found;
    throw Engine::InvalidOperationError(fmt::format("The scene for battles lacks '{}'.", name));
  };
  auto& battle = Battle::Current();
  battle.Parents = {root, node("PlayerParent"), node("EnemyParent"), node("LowSceneParent"), node("HighSceneParent")};
  auto edge = [&](const char* name) { return node(name).LocalPosition(); };
  float left = edge("Border/Left").x, bottom = edge("Border/Bottom").y;
  battle.Field = {left, bottom, edge("Border/Right").x - left, edge("Border/Top").y - bottom};
  // A stored preference can hide the numbers, though no screen offers that.
  node("CameraParent/FontCamera").SetActive(Kestrel::Core::Storage::PlayerPrefs::GetInt("FontCameraState") == 0);
}

/// The pet in use may have skills that allow the commander's ultimate skill more often. Each counts once.
int BattleSystem::PetUltimateSkills() const {
  auto pets = GetModel<App::Runtime::Modules::IPetModel>();
  auto commanders = GetModel<App::Runtime::Modules::ICommanderModel>();
  const auto* pet = pets ? pets->GetInBattlePet() : nullptr;
  const auto* commander = commanders ? commanders->GetBattleCommander() : nullptr;
  if (!pet || !commander) return 0;
  return static_cast<int>(std::ranges::count_if(pets->GetPetPassiveSkill(*pet), [&](const auto& skill) {
    return skill.Skill.Type == Cfg::PetSkillType::UltraSkill && skill.Skill.Value == commander->CfgId;
  }));
}

// --- The fight

void BattleSystem::Start() {
  if (stage_ != Stage::Ready) return;
  stage_ = Stage::Running;
  auto& battle = Battle::Current();
  battle.IsBattle = true;
  auto& bus = TypeEventSystem::Global();
  results_.Add(bus.Register<PassLevel>([this](const PassLevel& result) { OnResult(true, result.Wave); }));
  results_.Add(bus.Register<FailLevel>([this](const FailLevel& result) { OnResult(false, result.Wave); }));
  battle.Clock.Start(battle.Entry.TimeLimit);
  members_->Each(&IBattleCtrl::OnStart);
  Kestrel::App::Stats::StatsService::Instance().Track(Kestrel::App::Stats::BattleStartEventData{
      .ChapterId = battle.Entry.ChapterId, .LevelType = static_cast<int32_t>(battle.Entry.LevelType)});
}

void BattleSystem::OnResult(bool passed, int wave) {
  if (stage_ != Stage::Running) return;
  passed_ = passed;
  const auto& battle = Battle::Current();
  LevelResultEvent result{.LevelResult = passed ? LevelResult::Win : LevelResult::Fail,
                          .LevelType = battle.Entry.LevelType,
                          .Wave = wave,
                          .WallHPPer = GetWallHPPer(),
                          .RecordBondMaxCountDict = GetSystem<BattleHerosPrepareSystem>()->RecordBondMaxCountMap(),
                          .Duration = static_cast<int32_t>(battle.Clock.Seconds())};
  members_->Process.Level().OpenResultView(passed);
  End(std::move(result));
  // Stores the request for the rewards on the device, so that they aren't lost if the game ends before the player
  // claims them.
  ApiManager::Keep([this] { GetReward(false).Forget(); });
}

/// Closes the screens that the battle or the player has opened over the field, and drops the choices that wait. Even a
/// paused battle can end, when the server refuses a choice. A tap that comes just then was meant for the battle: it
/// would open a screen over the result, or a page of the lobby.
static void CloseChoices() {
  UIManager::Instance().IgnoreTaps();
  for (const char* name :
       {"BattleRecruitView", "BattleJokerView", "BattleFetterView", "NewBattlePauseView", "JokerSelectedView",
        "JokerTipsView", "HeroBondView", "HeroBondTipsView", "HeroTipsView", "WordEntryTipsView"})
    ViewUtility::CloseView(name);
  App::Runtime::GameController().GetSystem<BattleHerosPrepareSystem>()->Leave();
}

void BattleSystem::End(std::optional<LevelResultEvent> result) {
  if (stage_ != Stage::Running) return;
  stage_ = Stage::Ended;
  auto& battle = Battle::Current();
  battle.IsBattle = false;
  battle.Clock.Stop();
  results_.UnregisterAll();
  members_->Each(&IBattleCtrl::OnEnd);
  CloseChoices();            // the last kill may have brought one, which nobody could take under the result
  battle.Clock.ResumeAll();  // so that its last moments are visible
  if (!result) return;
  // Waits until the last hits and deaths have been seen before the result is announced.
  Report(*result);
  Engine::StartTimer(0.2, [this, result = std::move(*result)] { SendEvent(result); }, {.mode = Engine::TimeMode::Real});
}

// --- Leaving

Engine::Task<> BattleSystem::Leave(bool returnToMain) {
  auto& battle = Battle::Current();
  End(std::nullopt);
  stage_ = Stage::Leaving;
  while (isLoading_) co_await Engine::NextFrame();
  Cover(true);
  members_->Each(&IBattleCtrl::OnLeave);
  battle.Clock.ResumeAll();
  battle.Clock.Close();
  auto leave = battle.Entry.LeaveAction;
  if (!battle.Entry.BattleUIType.empty()) ViewUtility::CloseView(battle.Entry.BattleUIType);
  CloseChoices();
  battle.Clear();
  if (returnToMain) {
    try {
      if (leave) co_await (wayBack_ = leave());
    } catch (const std::exception& e) {
      if (Engine::Loop::Current().IsQuitting()) co_return;  // the loop has destroyed the battle already
      if (!dynamic_cast<const Engine::TaskCancelled*>(&e))  // cancelled: another account takes over
        Engine::Log::Error("After the battle: {}", e.what());
    }
    members_->Effects.Resources.ClearRes();
    battle.Parents = {};
    co_await ResManager::UnloadSceneAsync(SceneName);
  }
  stage_ = Stage::Idle;
  if (auto next = std::exchange(next_, std::nullopt)) Enter(*next);
}

}  // namespace Game::Runtime::System::Battle
