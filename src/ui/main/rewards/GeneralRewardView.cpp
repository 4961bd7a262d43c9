#include "ui/main/rewards/GeneralRewardView.h"

#include "config/ClientConstants.h"
#include "config/battle/Skills.h"
#include "framework/services/audio/AudioManager.h"
#include "framework/services/ui/ScreenCall.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IAudioModel.h"
#include "game/core/popups/PopupEvents.h"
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

  auto items = param.Reward ? GetSystem<Modules::IItemSystem>()->ToGeneralItems(*param.Reward) : param.Items;
  Ui().rtPanel->SetSize(Engine::Axis::Vertical, items.size() > 15 ? 873 : items.size() > 10 ? 700 : 547);
  bool oneRow = items.size() < 6;
  Ui().items->align = oneRow ? Engine::TextAlign::top : Engine::TextAlign::topLeft;
  Ui().items->padding.top = items.size() > 10 ? 0 : oneRow ? 150 : 60;  // in the middle of a panel that has room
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
  std::erase(heroes, nullptr);
  heroes.resize(std::min(heroes.size(), room));
  for (auto [card, hero] : ShowEach(*Ui().heroes, heroes)) card.Get<LobbyCard>()->Set(*hero);
  const auto* hero = heroes.size() == 1 && items.size() < 6 ? heroes[0] : nullptr;  // below one row of items
  Ui().txtHero->text =
      hero && !hero->Skills_Ref.empty()
          ? fmt::format("<color=#FFD24A>{}</color>\n{}", Text(hero->Name), Text(hero->Skills_Ref[0]->Desc))
          : "";
}

void GeneralRewardView::OnClose() {
  UIView::OnClose();
  GetArchitecture().SendEvent(Modules::CloseViewEvent());
  for (const auto& callback : std::exchange(onClose_, {})) Kestrel::Core::UI::CallScreen(*this, callback);
}

}  // namespace App::Runtime::View
