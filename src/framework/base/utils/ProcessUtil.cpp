/*
 * Runs other programs while collecting what they print, and copies or opens folders. A run goes
 * through a pipe: the child writes its standard output into it, and the parent reads until the
 * end, reaps the child and hands the text over.
 */
#include "framework/base/utils/ProcessUtil.h"

#include <fcntl.h>
#include <fmt/ranges.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/window/Window.h"
#include "framework/base/extensions/StringExtension.h"

namespace Kestrel::Core::Utils {

void ProcessUtil::RunProcess(const std::string& program, const std::vector<std::string>& arguments,
                             const std::string& folder, const Output& output) {
  Engine::Log::Info("WorkingDirectory: {}", folder);
  Engine::Log::Info("FileName: {}", program);
  Engine::Log::Info("Arguments: {}", fmt::join(arguments, " "));

  int pipe[2];
  // `O_CLOEXEC` keeps both ends out of started programs; the copy made for standard output below
  // stays open in the child.
  if (pipe2(pipe, O_CLOEXEC) != 0) throw Engine::InvalidOperationError("There is no pipe left for " + program + ".");
  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_adddup2(&actions, pipe[1], STDOUT_FILENO);
  posix_spawn_file_actions_addopen(&actions, STDERR_FILENO, "/dev/null", O_WRONLY, 0);
  // Changes the folder of the child only, not that of this process.
  if (!folder.empty()) posix_spawn_file_actions_addchdir_np(&actions, folder.c_str());
  // By convention the first argument is the program itself, and a null pointer ends the list.
  std::vector<char*> argv{const_cast<char*>(program.c_str())};
  for (const std::string& argument : arguments) argv.push_back(const_cast<char*>(argument.c_str()));
  argv.push_back(nullptr);
  pid_t child = 0;
  int error = posix_spawnp(&child, program.c_str(), &actions, nullptr, argv.data(), environ);
  posix_spawn_file_actions_destroy(&actions);
  // The parent has to close its own writing end, or the loop below would never see the end of the
  // output.
  close(pipe[1]);

  std::string text;
  char buffer[4096];
  ssize_t size = 0;
  // A read interrupted by a signal is tried again rather than taken for the end.
  while ((size = read(pipe[0], buffer, sizeof(buffer))) > 0 || (size < 0 && errno == EINTR))
    if (size > 0) text.append(buffer, size);
  close(pipe[0]);
  // Checked only now so that the pipe is closed in either case. After a failed start nobody
  // writes, and the loop ends at once.
  if (error != 0) throw Engine::InvalidOperationError(program + " cannot be started: " + std::strerror(error));
  // Waiting before reading could hang, as a child that fills the pipe blocks until someone empties
  // it. The exit status is not passed on.
  waitpid(child, nullptr, 0);
  if (output && !Brook::IsNullOrEmptyOrWhiteSpace(text)) output(text);
}

void GameUtil::CopyDirectory(const std::string& from, const std::string& to, bool recursive, bool overwrite,
                             bool ignoreMeta) {
  namespace fs = std::filesystem;
  if (!fs::is_directory(from))
    throw Engine::InvalidOperationError("Source directory not found: " + fs::absolute(from).string());
  // Listed first: the copy may lie inside the source.
  std::vector<fs::directory_entry> entries(fs::directory_iterator(from), {});
  fs::create_directories(to);
  for (const auto& entry : entries) {
    std::string target = (fs::path(to) / entry.path().filename()).string();
    if (entry.is_directory()) {
      if (recursive) CopyDirectory(entry.path().string(), target, true, overwrite, ignoreMeta);
    } else if (!ignoreMeta || !target.ends_with(".meta")) {
      // With `none`, `copy_file` throws if the target exists; files copied before that stay in
      // place.
      fs::copy_file(entry.path(), target, overwrite ? fs::copy_options::overwrite_existing : fs::copy_options::none);
    }
  }
}

bool GameUtil::OpenFolder(const std::string& path) { return Engine::OpenFolder(path); }

}  // namespace Kestrel::Core::Utils
