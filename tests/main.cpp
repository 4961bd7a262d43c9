#include <gmock/gmock.h>

#include <cstdlib>
#include <filesystem>

/// Tests have a player's folder of their own: whoever runs them keeps his game, and his settings change no result.
int main(int count, char** words) {
  testing::InitGoogleMock(&count, words);
  std::string folder = testing::TempDir() + "kestrel-XXXXXX";
  if (!mkdtemp(folder.data())) return 1;
  setenv("KESTREL_HOME", folder.c_str(), 1);
  int result = RUN_ALL_TESTS();
  std::filesystem::remove_all(folder);
  return result;
}
