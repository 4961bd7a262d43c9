#include "ui/main/rewards/GeneralRewardView.h"

#include "config/ClientConstants.h"
#include "config/ItemType.h"
#include "framework/services/audio/AudioManager.h"
#include "framework/services/ui/ScreenCall.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IAudioModel.h"
#include "game/core/popups/PopupEvents.h"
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
  bool hasHero = std::ranges::any_of(items, [this](const GeneralItemData& item) {
    const auto* row = GetSystem<Modules::IItemSystem>()->GetCfg(item.ItemId);
    return row && row->Type == Cfg::ItemType::Hero;
  });
  float size = hasHero && items.size() < 4 ? 230 : 160;  // a new hero deserves a large picture
  Ui().items->cell = {size, size};
  Ui().items->align = oneRow ? Engine::TextAlign::top : Engine::TextAlign::topLeft;
  float middle = 230 - size / 2;
  Ui().items->padding.top = items.size() > 10 ? 0 : oneRow ? middle : 60;
  ShowItems(Ui().items->Object(), items);
  Ui().scrollRect->Content()->SetAnchoredPosition({});
  Ui().scrollRect->StopMoving();
}

void GeneralRewardView::OnClose() {
  UIView::OnClose();
  GetArchitecture().SendEvent(Modules::CloseViewEvent());
  for (const auto& callback : std::exchange(onClose_, {})) Kestrel::Core::UI::CallScreen(*this, callback);
}

}  // namespace App::Runtime::View
