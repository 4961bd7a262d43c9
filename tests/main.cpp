#include <gmock/gmock.h>

#include <cstdlib>
#include <filesystem>

/// Each run has a folder of its own: it leaves the user's own game alone, doesn't depend on its settings, and may
/// happen at the same time as others.
int main(int count, char** words) {
  testing::InitGoogleMock(&count, words);
  std::string folder = testing::TempDir() + "kestrel-XXXXXX";
  if (!mkdtemp(folder.data())) {
    perror(folder.c_str());
    return 1;
  }
  setenv("TMPDIR", folder.c_str(), 1);
  setenv("KESTREL_HOME", (folder + "/home").c_str(), 1);
  int result = RUN_ALL_TESTS();
  std::filesystem::remove_all(folder);
  return result;
}
