/*
 * Holds the one instantiation of Interface that the header's extern declaration leaves to the
 * linker.
 */
#include "game/core/GameArchitecture.h"

template App::Runtime::GameArchitecture& Brook::Runtime::Architecture<App::Runtime::GameArchitecture>::Interface();
