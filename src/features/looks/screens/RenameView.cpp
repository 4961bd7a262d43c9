/*
 * Runs the dialog for a new name. Draw shows the renames used today and the price, Limit trims the
 * text during typing, and Confirm goes through the checks and sends the command. The outcome comes
 * back as an event: success closes the dialog, while a name already taken leaves it open for
 * another try. Until IsChangedName is true, neither the price nor the daily count applies.
 */
#include "features/looks/screens/RenameView.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "engine/base/Utf8.h"
#include "features/looks/IndividuationCommands.h"
#include "framework/base/extensions/StringExtension.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/ProfanityFilter.h"
#include "game/core/text/Text.h"
#include "game/interfaces/looks/IIndividuationModel.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic::Individuation;
using Helper::StaticHelper;

namespace {

const Cfg::VerticalDefine& Rules() { return Rows().Vertical.Data(); }
}  // namespace

void RenameView::OnCreate() {
  WhileOpen<SuccessRenameEvent>(*this, [this] { Close(); });
  WhileOpen<SameNameEvent>(*this, [] { StaticHelper::ShowToast("该昵称已存在，请重新输入"); });
  // The daily count on display is outdated once a new day begins.
  WhileOpen<IndividuationEnterNewDayEvent>(*this, [this] { Draw(); });
  Ui().btnClose->SetClick([this] { Close(); });
  Ui().InputField->onChanged.Add([this](const std::string& text) { Limit(text); });
}

void RenameView::Draw() {
  const IIndividuationModel& looks = *GetModel<IIndividuationModel>();
  int32_t times = Rules().PlayerNameChangeCount;
  // The model knows how many are left, the text tells how many are used: 1 left of 3 shows 2/3.
  Ui().RenameNum->text = Text("今日已改名: {0}/{1} 次", times - looks.TodayCanRenameNum(), times);
  const auto& cost = Rules().PlayerNameChangeCost;
  bool isFree = !looks.IsChangedName();
  Ui().RenameBtn->ActiveIcon(!isFree);
  if (isFree)
    Ui().RenameBtn->Init("免费", [this] { Confirm(); });
  else
    Ui().RenameBtn->Init(cost.Id_Ref->ResIcon ? cost.Id_Ref->ResIcon : cost.Id_Ref->Icon, std::to_string(cost.Num),
                         [this] { Confirm(); });
}

void RenameView::Limit(const std::string& text) {
  int32_t limit = Rules().PlayerNameLength, width = 0;
  std::string fits;
  for (char32_t code : Engine::Utf8::Decode(text)) {
    // ASCII counts 1, other characters up to U+FFFF count 2, and those beyond, such as most emoji,
    // 4. With a limit of 14, seven Chinese characters fit and an eighth would make 16.
    width += code < 0x80 ? 1 : code < 0x10000 ? 2 : 4;
    if (width > limit) {
      // Here `fits` ends before the character that went over. Should setting it report a change
      // again, the shorter text passes and the chain ends.
      Ui().InputField->SetText(fits);
      return StaticHelper::ShowToast(
          Text("昵称最长为{0}个英文字符或{1}个中文字符！", limit, LocalModel::SwitchCharLengh(limit)));
    }
    Engine::Utf8::Append(fits, code);
  }
}

void RenameView::Confirm() {
  const IIndividuationModel& looks = *GetModel<IIndividuationModel>();
  if (looks.IsChangedName()) {
    const auto& cost = Rules().PlayerNameChangeCost;
    // Asked before the price, so a player without tries left isn't told of a shortage.
    if (looks.TodayCanRenameNum() < 1) return StaticHelper::ShowToast("今日次数已达上限");
    if (!GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num)) return TellShortage(cost.Id);
  }
  std::string name = Ui().InputField->GetText();
  if (Brook::IsNullOrEmptyOrWhiteSpace(name)) return StaticHelper::ShowToast("|昵称不能为空！");
  if (ProfanityFilter::Filter(name)) {
    Ui().InputField->SetText("");
    return StaticHelper::ShowToast("包含敏感词，请修改！");
  }
  if (name == looks.PlayerName()) return StaticHelper::ShowToast("该昵称与当前昵称一致！");
  if (name.find(' ') != std::string::npos) return StaticHelper::ShowToast("昵称不能含有空格！");
  if (GetSystem<IIndividuationSystem>()->GetNameWidth(name) > Rules().PlayerNameLength)
    return StaticHelper::ShowToast("昵称长度最多七个汉字或14个中文字符");
  SendCommand(ChangePlayerNameCommand(name));
}

}  // namespace App::Runtime::View
