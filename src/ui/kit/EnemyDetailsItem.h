/*
 * Holds the widgets for one enemy's details, which Show fills together.
 */
#pragma once
#include "engine/ui/Widgets.h"
#include "game/interfaces/details/EnemyData.h"
#include "ui/kit/EnemyFigure.h"

namespace App::Runtime::View {

/// The details of an enemy.
class EnemyDetailsItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtName, txtDesc, txtResistance, txtWeakness;
  Engine::Ref<EnemyFigure> sgIcon;

  void Show(const Modules::EnemyData& data);
  // Clears only the figure, which needn't stay loaded; the texts remain until the next Show.
  void Close() { sgIcon->Show(""); }
};
BOOST_DESCRIBE_STRUCT(EnemyDetailsItem, (), (txtName, txtDesc, txtResistance, txtWeakness, sgIcon))

}  // namespace App::Runtime::View
