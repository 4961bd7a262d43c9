/*
 * Shows received rewards as cells, with up to three heroes on cards and sometimes an explanation
 * below. A show may happen again before the close, so each one replaces the content but adds its
 * close callback to a list. OnClose then runs the callbacks of all these shows in order.
 */
#include "ui/main/rewards/GeneralRewardView.h"

#include "config/ClientConstants.h"
#include "config/battle/Skills.h"
#include "framework/services/audio/AudioManager.h"
#include "framework/services/ui/ScreenCall.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IAudioModel.h"
#include "game/core/popups/PopupEvents.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "ui/main/lobby/LobbyCard.h"
#include "ui/main/rewards/RewardCells.h"

namespace App::Runtime::View {

void GeneralRewardView::OnShow() {
  const GeneralRewardViewParam& param = Params();
  if (param.OnClose) onClose_.push_back(param.OnClose);
  if (param.IsPlaySFX) {
    const std::string& sound = GetModel<Modules::IAudioModel>()->GetCfg().UIhuodejiangli;
    Kestrel::Core::Audio::AudioManager::Instance().PlayOneShot(sound).Forget();
  }

  // A Reward takes precedence, and Items counts only without one.
  auto items = param.Reward ? GetSystem<Modules::IItemSystem>()->ToGeneralItems(*param.Reward) : param.Items;
  // Ten items still fit the low panel, and the eleventh makes it high. Up to five are aligned to
  // the middle, from six on to the left.
  Ui().rtPanel->SetSize(Engine::Axis::Vertical, items.size() > 10 ? 873 : 547);
  Ui().items->align = items.size() < 6 ? Engine::TextAlign::top : Engine::TextAlign::topLeft;
  ShowItems(Ui().items->Object(), items);
  ShowHeroes(items);
  Ui().scrollRect->Content()->SetAnchoredPosition({});
  Ui().scrollRect->StopMoving();
}

void GeneralRewardView::ShowHeroes(const std::vector<GeneralItemData>& items) {
  constexpr size_t room = 3;  // beside each other
  std::vector<const Cfg::HeroCfg*> heroes;
  if (auto model = GetModel<Modules::IHeroModel>())
    for (const auto& item : items) heroes.push_back(model->GetHeroCfgByItemId(item.ItemId));
  // Items that are no heroes gave null here. The rest keep their order, so of five heroes the
  // first three get cards.
  std::erase(heroes, nullptr);
  heroes.resize(std::min(heroes.size(), room));
  for (auto [card, hero] : ShowEach(*Ui().heroes, heroes)) card.Get<LobbyCard>()->Set(*hero);

  // Whatever came alone is explained, and so is a hero among few other things.
  auto explain = [this](std::string_view name, std::string_view text) {
    Ui().txtHero->text = InColor("#FFD24A", Text(name)) + "\n" + Text(text);
  };
  // Cleared first, or the explanation of a replaced reward would stay.
  Ui().txtHero->text = "";
  if (heroes.size() == 1 && items.size() < 6) {
    if (!heroes[0]->Skills_Ref.empty()) explain(heroes[0]->Name, heroes[0]->Skills_Ref[0]->Desc);
  } else if (items.size() == 1) {
    const auto* item = GetSystem<Modules::IItemSystem>()->GetCfg(items[0].ItemId);
    if (item && !item->Desc.empty()) explain(item->Name, item->Desc);
  }
}

void GeneralRewardView::OnClose() {
  UIView::OnClose();
  GetArchitecture().SendEvent(Modules::CloseViewEvent());
  // The list is emptied before the first call, so a callback that shows another reward adds to a
  // new list and nothing runs twice.
  for (const auto& callback : std::exchange(onClose_, {})) Kestrel::Core::UI::CallScreen(*this, callback);
}

}  // namespace App::Runtime::View
