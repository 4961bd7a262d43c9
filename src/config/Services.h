#pragma once
#include "config/Shared.h"

/// Tables for those who run and test the game.
namespace Cfg {

struct LogicServerCfg {
  int32_t ID = 0;
  std::string Name;
  int64_t StarTime = 0;  // when it opens
  int64_t EndTime = 0;
};
BOOST_DESCRIBE_STRUCT(LogicServerCfg, (), (ID, Name, StarTime, EndTime))

struct GMCfg {
  int32_t ID = 0;
  std::string Key;
  int32_t OrderId = 0;
  std::vector<item::Simple> Param1;
};
BOOST_DESCRIBE_STRUCT(GMCfg, (), (ID, Key, OrderId, Param1))

namespace Auto {

/// A step that the automatic test driver takes.
struct ExpressionDefine {
  int32_t ID = 0;
  std::string TypeName;  // class of the step
  std::vector<int32_t> IntPara;
  std::vector<std::string> StrPara;
};
BOOST_DESCRIBE_STRUCT(ExpressionDefine, (), (ID, TypeName, IntPara, StrPara))

/// What the test driver does while a screen is open.
struct GameRunStateDefine {
  int32_t ID = 0;
  std::string BindUIName;
  std::string TypeName;  // class of the state
  int32_t Priority = 0;  // the highest that applies runs
  bool IsLoop = false;
  std::vector<int32_t> ExpressionIDs;
  std::vector<int32_t> SecondExpressionIDs;  // of a state that chooses between two lists
};
BOOST_DESCRIBE_STRUCT(GameRunStateDefine, (),
                      (ID, BindUIName, TypeName, Priority, IsLoop, ExpressionIDs, SecondExpressionIDs))

}  // namespace Auto
}  // namespace Cfg
