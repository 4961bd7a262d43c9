#pragma once
#include <boost/describe.hpp>

#include <string>

#include "engine/core/Component.h"

namespace App::Runtime::View {

/// Beside a <Skeleton>: shows an enemy moving on the spot. Its figure stays loaded only while it is shown here.
class EnemyFigure : public Engine::Component {
 public:
  /// The latest address wins; an empty one shows nobody.
  void Show(const std::string& address);

 private:
  Engine::Task<> loading_;
};
BOOST_DESCRIBE_STRUCT(EnemyFigure, (), ())

}  // namespace App::Runtime::View
