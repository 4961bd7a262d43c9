/*
 * Compares the unlock rules of client and server with the list of kinds that rows may use.
 */
#include "Backend.h"
#include "rules/Unlocks.h"

#include <gtest/gtest.h>

#include "Features.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"

TEST(Unlocks, ClientAndServerAnswerEveryKindThatRowsMayUse) {
  Engine::Loop loop;
  App::Runtime::GameParts::Add(App::Runtime::AllFeatures());
  auto client = App::Runtime::GameParts::Current().UnlockRules();
  auto server = Backend::AllFeatures({}).unlocks;
  for (int32_t kind : Rules::UnlockKinds()) {
    EXPECT_TRUE(client.contains(kind)) << kind;
    EXPECT_TRUE(server.contains(kind)) << kind;
  }
  // With each listed kind found above, equal sizes rule out extra kinds on either side.
  EXPECT_EQ(server.size(), Rules::UnlockKinds().size());
  EXPECT_EQ(client.size(), Rules::UnlockKinds().size());
}
