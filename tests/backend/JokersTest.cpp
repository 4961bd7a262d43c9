/*
 * Checks that a ban and the chosen preset outlast a restart of the server, and that a repeated ban
 * leaves one entry.
 */
#include "BackendFixture.h"

TEST_F(BackendTest, PresetsOfJokersAreKept) {
  Login(ada);
  Enter();
  G::JokerBanRequest ban;
  ban.set_joker_id(101);
  ban.set_preset_id(2);
  ban.set_is_ban(true);
  for (int i = 0; i < 2; ++i) EXPECT_EQ(Ask("api/v1/Joker/SetJokerStatus", &ban)->result().err_code(), 0);
  G::JokerSetPresetRequest preset;
  preset.set_preset_id(2);
  Ask("api/v1/Joker/SetPreset", &preset);
  // This refusal must leave preset 2 chosen, as the data after the restart show.
  preset.set_preset_id(7);
  EXPECT_NE(Ask("api/v1/Joker/SetPreset", &preset)->result().err_code(), 0);

  Start();
  Login(ada);
  Enter();
  auto data = Ask("api/v1/Joker/GetJokerData")->joker_data_response();
  EXPECT_EQ(data.curr_preset_id(), 2);
  ASSERT_EQ(data.ban_infos_size(), 1);
  EXPECT_EQ(data.ban_infos(0).ban_joker_ids_size(), 1) << "banned twice is banned once";
}
