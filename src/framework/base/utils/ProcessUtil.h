#pragma once
#include <functional>
#include <string>
#include <vector>

namespace Kestrel::Core::Utils {

/// Runs another program and waits for its end; a program that cannot be started throws `InvalidOperationError`.
/// Arguments are passed on unchanged, without a shell.
struct ProcessUtil {
  using Output = std::function<void(const std::string&)>;

  /// `output` gets the program's whole standard output in a single call, unless that is blank. An empty `folder` is the
  /// current one.
  static void RunProcess(const std::string& program, const std::vector<std::string>& arguments,
                         const std::string& folder = {}, const Output& output = {});
  /// `RunProcess` with "bash".
  static void RunShell(const std::vector<std::string>& arguments, const std::string& folder = {},
                       const Output& output = {}) {
    RunProcess("bash", arguments, folder, output);
  }
};

struct GameUtil {
  /// In the file manager of the player's desktop. False when there is no such folder.
  static bool OpenFolder(const std::string& path);

  /// Copies the files of a folder, and its subfolders when asked. Throws when there is no such folder, or when a file
  /// exists that must not be replaced.
  static void CopyDirectory(const std::string& from, const std::string& to, bool recursive, bool overwrite = true,
                            bool ignoreMeta = false);
};

}  // namespace Kestrel::Core::Utils
