/*
 * Connects developer input fields and buttons to game commands. Most handlers follow one path:
 * check that the fields are filled, parse them, then call the server's developer API or a local
 * system. Bad input mostly ends in a toast, and nothing is sent. GMView works on the running game
 * and its battle, while NewGM sends free-form orders and shows the replies it receives through a
 * subscription.
 */
#include "app/developer/GMView.h"

#include "app/developer/SampleScreens.h"
#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/core/BattleEvents.h"
#include "battle/screens/recruit/BattleRecruitView.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Guides.h"
#include "engine/base/Numbers.h"
#include "framework/base/extensions/StringExtension.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/Text.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/tutorial/IGuideTempSystem.h"
#include "game/tasks.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Children.h"

namespace App::Runtime {

namespace Battle = ::Game::Runtime::System::Battle;

namespace {

using Helper::StaticHelper;

/// Returns false, and shows a toast, if one of the fields is empty.
bool AreFilled(std::initializer_list<const Engine::InputField*> inputs) {
  // A field with nothing but spaces counts as empty too. One toast covers all the fields, however
  // many are missing.
  bool filled = std::ranges::none_of(
      inputs, [](const auto* input) { return Brook::IsNullOrEmptyOrWhiteSpace(input->GetText()); });
  if (!filled) StaticHelper::ShowToast("不能为空");
  return filled;
}

/// The number in a field. If there is none, shows a toast.
template <class Number>
std::optional<Number> Read(const Engine::InputField& input) {
  // Callers run AreFilled first, so an empty field gets the toast about empty fields and this one
  // is left for text that isn't a number.
  auto number = Engine::ParseNumber<Number>(input.GetText());
  if (!number) StaticHelper::ShowToast("请输入正确的数字");
  return number;
}

}  // namespace

namespace View {

void GMView::OnCreate() {
  // The same button also closes the panel, as it flips the current state.
  Ui().buttonOpen->SetClick([this] {
    auto& panel = Ui().transPanel->Object();
    panel.SetActive(!panel.IsActiveSelf());
  });
  Ui().buttonClose->SetClick([this] { Ui().transPanel->Object().SetActive(false); });
  Ui().transPanel->SetClick([this] { Clear(); });
  Ui().btn1->SetClick([this] { AddItem(); });
  Ui().btn2->SetClick([this] { SetHighestPassedChapter(); });
  Ui().btn7->SetClick([this] { AddHeroInHeroRecruit(); });
  Ui().allResouccesAddBtn->SetClick([this] { AddAllResources(); });
  Ui().SkipGuideBtn->SetClick([this] { EndGuides(false); });
  Ui().SkipFuncGuideBtn->SetClick([this] { EndGuides(true); });
  Ui().SkipCurrGuideTaskBtn->SetClick([this] { GetUtility<ApiEndPoint>()->GMApi->GMSkipCurrGuideTask(); });
  Ui().systemInfoDropdown->SetOptions({"装备_1", "秘籍_2", "侠客_3"});
  Ui().systemInfoDropdown->onChanged.Add([](int index) { Engine::Log::Info("{}", index); });
  Ui().JokerTestBtn->SetClick([this] { GetArchitecture().SendEvent(Battle::GetJokerEvent{}); });

  for (auto [button, screen] : ShowEach(*Ui().screens, sampleScreens)) {
    button.GetBelow<Engine::Text>(true)->text = screen.name;
    button.Get<Engine::Button>()->SetClick(screen.open);
  }
}

// Runs on every show and on a tap beside the widgets. The hero id in input7 is kept, so the same
// hero can be added again without typing.
void GMView::Clear() {
  Ui().txtAttrInfo->text = "";
  for (const auto& input : {Ui().input1, Ui().input11, Ui().input2}) input->SetText("");
}

void GMView::AddItem() {
  if (!AreFilled({Ui().input1.Get(), Ui().input11.Get()})) return;
  // Parsed without Read, so that text such as "abc" and an id without a config both give the same
  // single toast about the id.
  auto id = Engine::ParseNumber<int32_t>(Ui().input1->GetText());
  if (!id || !GetSystem<Modules::IItemSystem>()->GetCfg(*id)) return StaticHelper::ShowToast("Id不存在");
  if (auto count = Read<int64_t>(*Ui().input11)) GetUtility<ApiEndPoint>()->GMApi->GMAddItem(*id, *count, true);
}

void GMView::AddAllResources() {
  constexpr int64_t count = 1'000'000'000;
  // Both ends are included, so up to six requests go out. An id without a config is skipped
  // silently.
  for (int32_t id = 100001; id <= 100006; ++id)
    if (GetSystem<Modules::IItemSystem>()->GetCfg(id)) GetUtility<ApiEndPoint>()->GMApi->GMAddItem(id, count, false);
  // The label shows the amount per id, not the sum, and is set without waiting for a reply.
  Ui().txtAttrInfo->text = Text("100001-100006增加：") + ToHumanReadable(count);
}

void GMView::SetHighestPassedChapter() {
  if (!AreFilled({Ui().input2.Get()})) return;
  if (auto id = Read<int32_t>(*Ui().input2)) GetSystem<Modules::IChapterSystem>()->GMChapterSetHighestPassed(*id);
}

void GMView::AddHeroInHeroRecruit() {
  // An empty or unreadable field becomes 0, which then has to pass the same config check as a
  // typed id. A failed check ends the method without a toast.
  int32_t id = Engine::ParseNumber<int32_t>(Ui().input7->GetText()).value_or(0);
  if (!GetModel<Modules::IHeroModel>()->GetHeroCfg(id)) return;
  auto cards = GetSystem<Battle::BattleHerosPrepareSystem>();
  cards->AddHeroInList(id);
  // The map is refreshed after the hero has joined the list, and the event goes last, so that its
  // listeners find both up to date.
  cards->UpdateLastActiveFetterItemMap();
  GetArchitecture().SendEvent(UpdateCanActiveFetterForGM{});
}

void GMView::EndGuides(bool ofFeatures) {
  // Compares the flag for equality, so false picks the groups that are not feature guides and true
  // picks only those that are. Together the two buttons cover the whole table.
  for (const auto& group : Rows().TbGuide.DataList())
    if (group.IsFuncGuide == ofFeatures) GetSystem<Modules::IGuideTempSystem>()->EndGuide(group.Id);
}

}  // namespace View

namespace Helper {

void NewGM::OnAwake() {
  btn->SetClick([this] { SendOrder(); });
  itemAddBtn->SetClick([this] { AddItem(); });
  // Replies arrive here and not in SendOrder, so any GMOrderResponse is shown, whoever asked for
  // it. The subscription ends with this object.
  ApiEndPoint::SubscribeProtoMsg<Protobuf::GMOrderResponse>([](const Protobuf::GMOrderResponse& reply) {
    StaticHelper::ShowToast(reply.gm_result());
  }).UnregisterWhenGameObjectDestroyed(*this);
}

void NewGM::SendOrder() {
  if (!AreFilled({input1.Get(), input2.Get()})) return;
  // The key is sent exactly as typed; only the number is checked here.
  if (auto number = Read<int32_t>(*input2)) GetUtility<ApiEndPoint>()->GMApi->GMOrder(input1->GetText(), *number);
}

void NewGM::AddItem() {
  if (!AreFilled({itemIdInput.Get(), itemCountInput.Get()})) return;
  // Unlike GMView's AddItem, this doesn't look the id up in the item config, so an unknown one is
  // sent as well.
  auto id = Read<int32_t>(*itemIdInput);
  if (!id || *id == Modules::ItemIDFlag::FairyStone) return;  // this item can't be given
  // The count is read only after the id has passed, so two bad fields give one toast, not two.
  if (auto count = Read<int64_t>(*itemCountInput)) GetUtility<ApiEndPoint>()->GMApi->GMAddItem(*id, *count, true);
}

}  // namespace Helper
}  // namespace App::Runtime
