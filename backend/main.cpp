/*
 * Runs the backend as a command-line program until SIGINT or SIGTERM comes. It turns the arguments
 * into Options, constructs the Server, prints its address and waits. A standard exception on the
 * way is printed to the error stream and ends the program with 1.
 */
#include <csignal>
#include <iostream>

#include "Backend.h"
#include "engine/base/Errors.h"
#include "engine/base/Numbers.h"

static constexpr const char* Usage =
    "kestrel_backend CONTENT [--players FOLDER] [--port N] [--grown] [--developer]\n"
    "Prints its address and answers until it is ended.\n";

int main(int count, char** words) {
  setenv("TZ", ":/etc/localtime", 0);  // otherwise every calendar function checks this file on the disk
  Backend::Options options;
  options.tutorial = true;
  try {
    for (int i = 1; i < count; ++i) {
      std::string word = words[i];
      // Moves i on to the value, so the loop doesn't take it for an argument of its own.
      auto next = [&] {
        if (++i == count) throw Engine::ArgumentError(word + " needs a value");
        return std::string(words[i]);
      };
      if (word == "--players")
        options.players = next();
      else if (word == "--port") {
        auto port = Engine::ParseNumber<uint16_t>(next());
        if (!port) throw Engine::ArgumentError("--port needs the number of a port");
        options.port = *port;
      } else if (word == "--grown")
        options.grown = true;
      else if (word == "--developer")
        options.developer = true;
      else if (word == "--help") {
        std::cout << Usage;
        return 0;
      } else if (word.starts_with("--"))
        throw Engine::ArgumentError("there is no option " + word);
      else
        options.content = word;
    }
    if (options.content.empty()) throw Engine::ArgumentError(Usage);
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    // Has to come before the server is constructed: a signal delivered to a thread that doesn't
    // block it would end the process before sigwait could take it.
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);  // the server's threads inherit this
    Backend::Server server(options);
    // The flush lets a program that reads this through a pipe get the address at once.
    std::cout << server.Address() << std::endl;
    int signal = 0;
    sigwait(&ends, &signal);
    return 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
  }
}
