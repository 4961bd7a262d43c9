/*
 * Shows how a battle ended and hands out its rewards. OnShow fills the view from its parameters
 * and from BattleSystem, while the drops are loaded by a task and appear later. The buttons lead
 * to StartClaim, directly or after an ad, and isClaiming_ lets only one claim run at a time. Once
 * Claim has succeeded, Leave records the result and the team and closes the view; after a certain
 * chapter, AskRating follows. A failed claim leaves the view open for another try.
 */
#include "battle/screens/result/NewBattleResultView.h"

#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "framework/base/runtime/PlayerPrefs.h"
#include "framework/services/audio/AudioManager.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/IPlatform.h"
#include "game/core/StaticHelper.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/player/LastTeam.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Labels.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;

void NewBattleResultView::OnCreate() {
  Ui().genBtnOne->Init("获得", [this] { StartClaim(false); });
  Ui().genBtnCommonOne->Init([this] { StartClaim(false); });
  Ui().genBtnDouble->Init("获得x2", [this] { ClaimDouble(); });
  for (auto& skeleton : {Ui().skeletonSucess, Ui().skeletonFail})
    skeleton->onComplete.Add([skeleton](const std::string& name) {
      // The opening animation plays once, and its end starts the endless idle one. The name is
      // checked because idle also reports its completions.
      if (name == "start") skeleton->Play("idle", true);
    });
}

/// Pauses the battle's music during the fanfare, as they are in different keys.
static Engine::Task<> PlayFanfare(std::string name) {
  using Kestrel::Core::Audio::AudioManager;
  // The callback resumes the music when the fanfare is over. The music is paused only if there is
  // a fanfare that can be heard; a muted one would just leave silence.
  auto fanfare = co_await AudioManager::Instance().PlayOneShot(
      std::move(name), {.callback = [] { AudioManager::Instance().ResumeBGM(); }});
  if (fanfare && !fanfare->mute) AudioManager::Instance().PauseBGM();
}

void NewBattleResultView::OnShow() {
  const NewBattleResultViewParam& param = Params();
  isClaiming_ = false;
  Ui().victory->SetActive(param.isSuc);
  Ui().defeat->SetActive(!param.isSuc);
  (param.isSuc ? Ui().skeletonSucess : Ui().skeletonFail)->Play("start", false);
  if (auto audio = GetModel<Modules::IAudioModel>())
    PlayFanfare(param.isSuc ? audio->GetCfg().UIzhandoushengli : audio->GetCfg().UIzhandoushibai).Forget();
  // Ignores taps at first: a player who was still tapping in the battle would claim rewards that he hasn't seen.
  Ui().buttons->SetActive(false);
  // Runs in real time, so a changed or stopped game speed doesn't hold the buttons back.
  firstLook_ = Engine::StartTimer(0.5f, [this] { Ui().buttons->SetActive(true); },
                                  {.mode = Engine::TimeMode::Real, .owner = this});

  float wall = GetSystem<BattleSystem>()->GetWallHPPer();
  Ui().wallHP->fillAmount = wall;
  // The cast cuts off the fraction: 0.999 is shown as 99%, so 100% means an undamaged wall.
  Ui().txtWallHP->text = Text("{0}%", static_cast<int>(wall * 100));

  ShowMode();
  int left = GetSystem<BattleSystem>()->GetLeftDoubleTimes();
  // Exactly one of the two button groups is visible: the one with the doubled claim needs at least
  // one use left today.
  Ui().CommonBottomParent->SetActive(left < 1);
  Ui().NormalBottomParent->SetActive(left > 0);
  Ui().txtTodayLeftDoubleTimes->text = WithValue("今日剩余次数", std::to_string(left));
  Ui().generalListAdapter->Object().SetActive(false);
  Ui().txtRewards->Object().SetActive(false);
  Ui().txtRewards->text = Text(param.isSuc ? "战利品" : "安慰奖励");
  // The list and its heading were hidden above, as the drops may take a while; ShowDrops shows
  // them if there are any. ShowRecommendation may still replace the heading, so it has to come
  // after the text is set.
  Engine::Start(this, [this] { return ShowDrops(); }).Forget();
  Ui().statisticsViewCtrl->Show();
  ShowRecommendation();
}

void NewBattleResultView::OnClose() {
  firstLook_.Cancel();
  RecordScreen::OnClose();
}

/// Shows the values that the mode has added to the result.
void NewBattleResultView::ShowMode() {
  const NewBattleResultViewParam& param = Params();
  constexpr std::string_view green = "#48EA54", red = "#FF0000";
  auto counted = [&](std::string_view words, const std::string& value) {
    return Labelled(words, InColor(green, value));
  };
  // Each mode has its own panel. The texts are filled in any case, and the flags decide which
  // panels are seen.
  Ui().BossAccount->SetActive(param.isDragon);
  Ui().txtBossDamageValue->text = counted("造成伤害", param.bossDamageStr);
  Ui().txtBossTreasureValue->text = counted("获得宝箱", param.bossTreasureStr);
  Ui().PeakBossAccount->SetActive(param.isPeakBoss);
  Ui().txtPeakBossDamageValue->text = Ui().txtBossDamageValue->text;
  Ui().EndlessTrials->SetActive(param.isEndlessTrial);
  Ui().txtWave->text = Text("到达第{0}波", param.wave);
  Ui().txtPoint->text = Text("获得{0}积分", param.point);
  Ui().PvpArenaResult->SetActive(param.isPvpArena);
  Ui().txtCurEloScore->text = InColor(green, std::to_string(param.curScore));
  Ui().txtCurResultEloScore->text = InColor(param.isSuc ? green : red, std::to_string(param.resultScore));
  Ui().txtHigestValue->Object().SetActive(param.highestLayer > 0);
  Ui().txtHigestValue->text = WithValue("最高通关层数", std::to_string(param.highestLayer));
}

void NewBattleResultView::ShowRecommendation() {
  const auto* chapter = Rows().TbChapter.GetOrDefault(Params().chapterId);
  // Other modes, and an id without a row, show neither a chapter name nor advice.
  bool isChapter = Params().levelType == LevelType::Normal && chapter;
  Ui().txtChapter->text =
      isChapter
          ? Text("第{0}章 {1}", GetModel<Modules::IChapterModel>()->GetChapterNumber(chapter->Id), Text(chapter->Name))
          : "";
  if (isChapter && !Params().isSuc) Ui().txtRewards->text = Text("提升英雄，再来一战！");  // that is what they are for
  bool isKnown = isChapter && chapter->RecommendedHeroes && chapter->RecommendedBond;
  Ui().recommendPanel->SetActive(isKnown);
  Ui().adviceNow->SetActive(!Params().isSuc);
  Ui().adviceLater->SetActive(Params().isSuc);
  // Advice is given at once after a defeat, but after a victory it is for later and takes up its
  // own space.
  Ui().roomForAdvice->SetActive(isKnown && Params().isSuc);
  if (!isKnown) return;
  ShowNextChest(*chapter);
  for (auto& image : {Ui().recommendHeroImage, Ui().laterHeroImage})
    ShowSprite(*image, FindSprite(chapter->RecommendedHeroes));
  for (auto& image : {Ui().recommendBondImage, Ui().laterBondImage})
    ShowSprite(*image, FindSprite(chapter->RecommendedBond));
  const auto& entry = Battle::Current().Entry;
  // Only a defeated player whose power is below the recommended one sees the comparison.
  Ui().txtMeantPower->Object().SetActive(!Params().isSuc && entry.Power < entry.MeantPower);
  Ui().txtMeantPower->text =
      fmt::format("{}\n{}/{}", Text("本关推荐战力"), InRed(std::to_string(entry.Power)), entry.MeantPower);
}

void NewBattleResultView::ShowNextChest(const Cfg::ChapterCfg& chapter) {
  using Modules::RewardStatus;
  auto chapters = GetModel<Modules::IChapterModel>();
  const auto* rewards = chapters->GetRewardCfg(chapter.Id);
  // Brings the wall to the unit of HpPercent, where 10000 is the whole wall; a share of 0.5
  // becomes 5000.
  auto wall = static_cast<int32_t>(GetSystem<BattleSystem>()->GetWallHPPer() * 10000);
  int32_t needed = 0;
  for (size_t i = 0; rewards && chapter.Type == Cfg::ChapterType::Normal && i < rewards->ProgressRewards.size(); ++i) {
    auto status = chapters->GetChapterProgressBoxStatus(chapter.Id, static_cast<int32_t>(i));
    int32_t percent = rewards->ProgressRewards[i].HpPercent;
    bool isWon = status == RewardStatus::Reached || status == RewardStatus::Received || percent <= wall;
    // Keeps the first chest in list order that is still missing. With the wall at 5000 and chests
    // at 2500, 5000 and 8000, the first two count as won, needed becomes 8000 and the text says
    // 80%. If none is missing, it stays 0 and the line is hidden.
    if (!needed && !isWon) needed = percent;
  }
  Ui().txtNextChest->Object().SetActive(needed > 0);
  Ui().txtNextChest->text = Text("保住城墙{0}耐久，可再得一个宝箱", Engine::Format("{0}%", needed / 100));
}

Engine::Task<> NewBattleResultView::ShowDrops() {
  SameBattle same;
  auto items = co_await GetSystem<BattleSystem>()->GetCurDropRewardList();
  // During the wait the view may have been closed or another battle begun, and these drops would
  // then belong to the wrong result.
  if (!IsOpen() || !same) co_return;
  Ui().generalListAdapter->Object().SetActive(!items.empty());
  Ui().txtRewards->Object().SetActive(!items.empty());
  constexpr size_t inARow = 8;
  // Up to 8 items fit in one row, so a ninth makes the list taller. The size is read before the
  // items are moved away.
  Ui().generalListAdapter->Object().Rect()->SetSize(Engine::Axis::Vertical, items.size() > inARow ? 212 : 96);
  Ui().generalListAdapter->SetItems(std::move(items));
}

// --- Leaving

void NewBattleResultView::ClaimDouble() {
  // The flag is only checked here, not set: if the ad is not watched to the end, the normal claim
  // must still work. StartClaim sets it afterwards.
  if (isClaiming_) return;
  auto claim = IfStillOpen(*this, [this](bool isWatched) {
    if (isWatched) StartClaim(true);
  });
  Helper::StaticHelper::WatchRewardAd(claim, "DoubleReward").Forget();
}

void NewBattleResultView::StartClaim(bool isDouble) {
  // Sets the flag and reads its old value in one step, so a second tap does nothing while a claim
  // runs or after it has succeeded.
  if (std::exchange(isClaiming_, true)) return;
  Engine::Start(this, [this, isDouble] { return Claim(isDouble); }).Forget();
}

Engine::Task<> NewBattleResultView::Claim(bool isDouble) {
  bool isClaimed = false;
  try {
    // An error is logged and then treated like a refusal: isClaimed stays false.
    isClaimed = co_await GetSystem<BattleSystem>()->GetReward(isDouble);
  } catch (const Engine::Error& error) {
    Engine::Log::Error("{}", error.what());
  }
  isClaiming_ = isClaimed;  // he may try again
  if (!isClaimed) co_return;
  const auto& entry = Battle::Current().Entry;
  // Worked out before Leave, while the battle that it asks about is still the current one.
  bool asksRating =
      entry.LevelType == LevelType::Normal && entry.ChapterId == 3 && GetSystem<BattleSystem>()->IsPassSuccess();
  Leave();
  if (asksRating) AskRating().Forget();
}

void NewBattleResultView::Leave() {
  // Written after each claimed result, so a victory or another mode also clears an earlier defeat.
  GetModel<Modules::IChapterModel>()->SetIsLoseInLastChapterBattle(!Params().isSuc &&
                                                                   Params().levelType == LevelType::Normal);
  std::vector<int32_t> team;
  for (const auto& member : GetSystem<BattleSystem>()->GetHeroHurtInfo())
    if (member.HeroId) team.push_back(member.HeroId);
  Modules::SetLastTeam(team);
  // Copied out of the parameters and run while this view is still open; Close comes last.
  auto close = Params().closeAction;
  if (close) close();
  Close();
}

/// Asks once the rewards have been seen, unless the player has said before that he doesn't like the game.
Engine::Task<> NewBattleResultView::AskRating() {
  using Kestrel::Core::Storage::PlayerPrefs;
  // The view is already closed here, so the task uses neither its parameters nor its widgets.
  if (PlayerPrefs::HasKey("IsRate")) co_return;
  auto player = GameArchitecture::Interface().GetModel<Modules::IPlayerModel>();
  int64_t asked = player->PlayerId();
  // Waits for the two views one after the other, so that the question doesn't cover the news. This
  // can take long, hence the check of the player's id afterwards.
  for (const char* news : {"GeneralRewardView", "BattleNewJokerView"}) co_await UIManager::Instance().UntilClosed(news);
  if (player->PlayerId() != asked) co_return;  // the account was switched meanwhile
  auto complain = [] {
    auto platform = GameArchitecture::Interface().GetUtility<IPlatform>();
    platform->OpenUrl(platform->PlayerGroupPage());
    PlayerPrefs::SetInt("IsRate", 1);
    PlayerPrefs::Save();
  };
  co_await UIManagerExtension::OpenConfirmPopup({.Title = "提示",
                                                 .Content = "What do you think of our game？",
                                                 .BtnConfirmText = "GOOD",
                                                 .BtnCancelText = "BAD",
                                                 .BtnCancelCallback = complain,
                                                 .ShowCloseButton = true});
}

}  // namespace App::Runtime::View
