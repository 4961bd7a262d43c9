# The rooms, floor by floor: a room uses only rooms of its own floor or below.

# Floor 1: what the platform would give.
room(engine/base)
room(engine/core USES engine/base LIBS PkgConfig::pugixml)
room(engine/storage USES engine/core)
room(engine/web USES engine/core LIBS PkgConfig::libcurl)
room(engine/assets USES engine/storage engine/web LIBS PkgConfig::openssl)
room(engine/draw USES engine/core LIBS PkgConfig::SDL2_image PkgConfig::freetype2)
room(engine/window USES engine/draw LIBS PkgConfig::sdl2)
room(engine/ui USES engine/draw)
room(engine/physics USES engine/core)
room(engine/audio USES engine/core LIBS PkgConfig::openal PkgConfig::sndfile)
room(engine/skeleton USES engine/ui)
room(engine/content USES engine/assets engine/audio engine/skeleton)

# Floor 2: the framework.
room(framework/base USES engine/ui engine/storage engine/web LIBS PkgConfig::openssl PkgConfig::libpcre2-8)
room(framework/services USES framework/base engine/content)

# Floor 3: tables and messages.
include(cmake/Protocol.cmake OPTIONAL)
room(config USES engine/base)

# Floor 4: server access.
room(net/transport USES framework/base protocol engine/web)
room(net/login USES net/transport framework/services TESTS_USE backend)
room(net/platform USES net/login)
room(net/feature_api USES net/login framework/services config)

# Floor 5: what every feature of the game uses.
room(game/core USES net/feature_api net/platform TESTS_USE features/chapters)

# Floor 6: screens, and the pieces they are made of.
room(ui/kit USES game/core)
room(ui/main USES ui/kit TESTS_USE features/chapters)

# Floor 7: the battle. What a room above does for one below stands in battle/core/Neighbours.h.
room(battle/core USES ui/kit engine/physics)
room(battle/skills USES battle/core)
room(battle/cards USES battle/core)
room(battle/shots USES battle/skills)
room(battle/roles USES battle/skills battle/cards TESTS_USE battle/shots)
room(battle/levels USES battle/cards TESTS_USE battle/skills)
room(battle/looks USES battle/shots battle/roles)
room(battle/world USES battle/looks battle/levels)
room(battle/screens USES battle/world ui/main TESTS_USE features/chapters)

# Floor 8: the features that grow around the battle.
room(features/chapters USES battle/world TESTS_USE backend)
room(features/commander USES ui/main TESTS_USE battle/world features/chapters backend)
room(features/dungeons USES battle/world TESTS_USE features/chapters ui/main)
room(features/heroes USES ui/main battle/core TESTS_USE features/chapters features/commander backend)
room(features/looks USES features/commander TESTS_USE features/heroes battle/world features/chapters backend)
room(features/wall USES game/core)
room(features/tutorial USES battle/screens TESTS_USE features/chapters)

# The local backend.
room(backend PROGRAM kestrel_backend USES engine/storage config protocol LIBS ${HTTPLIB} PkgConfig::openssl)

# The roof: the program itself.
room(app PROGRAM kestrel USES ui/main battle/screens features/chapters features/commander features/dungeons features/heroes features/looks features/tutorial features/wall engine/window LIBS PkgConfig::libqrencode TESTS_USE backend)

# Tools.
room(tools/monkey USES app backend)
room(tools/pack USES engine/content config)
room(tools/view USES ui/main battle/screens features/commander features/dungeons features/heroes features/looks features/tutorial engine/physics engine/window)
