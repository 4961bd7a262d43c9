/*
 * Checks that the look models read colours, names and pictures from the tables, and that the close
 * system takes away an entry once its questionnaire is rewarded. The look models are used
 * directly, without being registered, after UseTables has filled their tables. The close system is
 * registered and finds the questionnaire model through the architecture.
 */
#include "GameTest.h"
#include "config/Enumerations.h"
#include "config/UnlockConditions.h"
#include "config/units/Heroes.h"
#include "game/core/features/CloseSystem.h"
#include "game/core/looks/LookModels.h"
#include "game/interfaces/activities/small/IQuestionnaireModel.h"

namespace App::Runtime::Modules {
namespace {

using LooksTest = GameTest;

TEST_F(LooksTest, ComeFromTheTables) {
  UseTables({{"tbqualityconstant",
              R"([{"Quality": "SR", "Color": "ff0000", "Name": "史诗"}, {"Quality": "R", "Color": "red?"}])"},
             {"tbattrcommonconstant", R"([{"Attr": "Hearts", "HeroBg": {"AtlasName": "Hero", "SpriteName": "Red"}}])"},
             {"tbcolorconstant", R"({"DarkRed": "#800000"})"},
             {"tbaudioconstant", R"({"UIdianji": "Click"})"}});
  QualityModel qualities;
  EXPECT_EQ(qualities.GetColor(Cfg::QualityType::SR), Engine::Color::Red);
  // A colour that can't be parsed turns magenta instead of failing. A quality without a row, by
  // contrast, throws.
  EXPECT_EQ(qualities.GetColor(Cfg::QualityType::R), Engine::Color::Magenta);
  EXPECT_EQ(qualities.GetName(Cfg::QualityType::SR), "史诗");
  EXPECT_EQ(qualities.GetHeroBg(Cfg::HeroAttrType::Hearts).SpriteName, "Red");
  EXPECT_THROW(qualities.GetCfg(Cfg::QualityType::UR), Cfg::KeyNotFoundError);
  // Colours are read with a leading # here and without one in the quality table.
  EXPECT_EQ(ColorModel().GetDarkRedColor().Hex(), "800000");
  // A missing button background gives null and doesn't throw, so callers have to check.
  EXPECT_EQ(ColorModel().GetGeneralButtonBgConstantCfg(Cfg::GeneralButtonBgType::Big), nullptr);
  EXPECT_EQ(AudioModel().GetCfg().UIdianji, "Click");
}

class Questionnaires : public Brook::Runtime::AbstractModel, public IQuestionnaireModel {
 public:
  QuestionnaireStatus status{};
  int32_t DefaultQuestionnaireId() const override { return 5; }
  // Only id 5 carries the status set by the test; other ids get the default value.
  QuestionnaireStatus GetStatus(int32_t id) const override { return id == 5 ? status : QuestionnaireStatus{}; }
};

TEST_F(LooksTest, AnEntryGoesOnceItsQuestionnaireIsRewarded) {
  auto questionnaires = std::make_shared<Questionnaires>();
  auto close = std::make_shared<CloseSystem>();
  Game().RegisterSystem<ICloseSystem>(close);
  Cfg::QuestionnaireClose condition;
  // The questionnaire model isn't registered yet, and the entry simply stays.
  EXPECT_FALSE(close->CanClose(&condition)) << "there are none yet";
  Game().RegisterModel<IQuestionnaireModel>(questionnaires);
  for (auto [status, closes] : std::map<QuestionnaireStatus, bool>{{QuestionnaireStatus::NotStarted, false},
                                                                   {QuestionnaireStatus::Completed, false},
                                                                   {QuestionnaireStatus::Received, true}}) {
    questionnaires->status = status;
    // The condition names no questionnaire, and the answer follows the status of id 5, so the
    // system must have asked for the default one.
    EXPECT_EQ(close->CanClose(&condition), closes);
    EXPECT_FALSE(close->CanClose(nullptr));
  }
}

}  // namespace
}  // namespace App::Runtime::Modules
