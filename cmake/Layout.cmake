# The rooms, each after those that it uses. So no two of them depend on each other.

precompile(all Precompiled.h)

# The engine, which stands in for a platform.
room(engine/base)
room(engine/core USES engine/base LIBS PkgConfig::pugixml)
room(engine/storage USES engine/core LIBS PkgConfig::openssl)
room(engine/web USES engine/core LIBS PkgConfig::libcurl)
room(engine/assets USES engine/storage engine/web)
room(engine/draw USES engine/core LIBS PkgConfig::SDL2_image PkgConfig::freetype2 PkgConfig::libdeflate)
room(engine/window USES engine/draw LIBS PkgConfig::sdl2)
room(engine/ui USES engine/draw)
room(engine/physics USES engine/core)
room(engine/audio USES engine/core LIBS PkgConfig::openal PkgConfig::sndfile)
room(engine/skeleton USES engine/ui)
room(engine/content USES engine/assets engine/audio engine/skeleton)

# The framework.
room(framework/base USES engine/ui engine/physics engine/storage engine/web engine/window LIBS PkgConfig::openssl PkgConfig::libpcre2-8)
room(framework/services USES framework/base engine/content)

# Tables, the rules that client and server both derive from them, and messages.
include(cmake/Protocol.cmake)
room(config USES engine/base)
target_link_libraries(bench_tables PRIVATE protobuf::libprotobuf)  # for comparison
room(rules USES config)

# Server access.
room(net/transport USES framework/base protocol engine/web)
room(net/login USES net/transport framework/services TESTS_USE backend)
room(net/platform USES net/login)
room(net/feature_api USES net/login framework/services rules)

precompile(game PrecompiledGame.h LIBS protobuf::libprotobuf)

# What rooms know of the features after them, and what all features share.
room(game/interfaces USES framework/base protocol rules)
room(game/core USES game/interfaces net/feature_api net/platform TESTS_USE features/chapters features/commander features/shop/mall
  features/social/leaderboard features/social/guild features/dungeons/secret)

# Screens, and the pieces they are made of.
room(ui/kit USES game/core)
room(ui/main USES ui/kit TESTS_USE features/chapters)

# The battle. Where a room needs one after it, battle/core/Neighbours.h has the interface.
room(battle/core USES ui/kit engine/physics)
room(battle/skills USES battle/core)
room(battle/cards USES battle/core TESTS_USE features/heroes)
room(battle/shots USES battle/skills)
room(battle/roles USES battle/skills battle/cards TESTS_USE battle/shots)
room(battle/levels USES battle/cards TESTS_USE battle/skills)
room(battle/looks USES battle/shots battle/roles)
room(battle/world USES battle/looks battle/levels)
room(battle/screens USES battle/world ui/main TESTS_USE features/chapters)

# The features that grow around the battle.
room(features/chapters USES battle/world TESTS_USE ui/main)
room(features/commander USES ui/main TESTS_USE battle/world)
room(features/heroes USES ui/main battle/core TESTS_USE features/commander)
room(features/equipment USES ui/main battle/world TESTS_USE features/shop/goods features/commander features/heroes)
room(features/defenses USES features/commander battle/world TESTS_USE features/heroes)
room(features/looks USES features/commander features/defenses features/equipment TESTS_USE features/heroes)
room(features/tutorial USES battle/screens)

# Other players, and the poker hall, which ranks them.
room(features/social/leaderboard USES ui/main TESTS_USE features/commander)
room(features/social/mail USES ui/main)
room(features/social/chat USES features/social/leaderboard TESTS_USE features/looks)
room(features/social/guild USES features/social/chat battle/world)
room(features/social/arena USES features/social/leaderboard battle/world TESTS_USE features/commander)
room(features/poker USES battle/screens features/social/leaderboard)

# The other modes. Their battle rules are in battle/levels.
room(features/dungeons/trials USES ui/main battle/world)
room(features/dungeons/towers USES ui/main battle/world)
room(features/dungeons/endless USES ui/main battle/world)
room(features/dungeons/hunt USES features/social/leaderboard battle/world)
room(features/dungeons/dragon USES ui/main battle/world)
room(features/dungeons/secret USES ui/main battle/world TESTS_USE features/commander features/defenses)
room(features/dungeons/hub USES ui/main battle/world)

# Shops, and everything that runs for a limited time.
room(features/shop/mall USES ui/main TESTS_USE features/shop/goods)
room(features/shop/gifts USES features/shop/mall TESTS_USE features/shop/goods)
room(features/shop/funds USES features/shop/mall TESTS_USE features/shop/goods)
room(features/shop/boxes USES features/shop/gifts TESTS_USE features/shop/goods)
room(features/shop/goods USES features/shop/boxes)
room(features/activities/hub USES features/shop/gifts TESTS_USE features/shop/goods)
room(features/activities/draws USES features/activities/hub features/shop/boxes TESTS_USE features/shop/goods features/heroes features/equipment)
room(features/activities/days USES features/activities/hub TESTS_USE features/shop/goods)
room(features/activities/festival USES features/activities/hub features/shop/funds battle/cards TESTS_USE features/shop/goods)
room(features/activities/small USES ui/main)

precompile(server PrecompiledServer.h LIBS protocol)

# The local backend.
room(backend PROGRAM kestrel_backend USES engine/storage rules protocol LIBS PkgConfig::sqlite3)

set(precompiled game)  # from here on, as before the backend

# The program itself.
room(app PROGRAM kestrel USES ui/main battle/screens ${features} engine/window LIBS PkgConfig::libqrencode
  TESTS_USE backend TESTS_IN 5)

# Tools.
room(tools/monkey USES app backend)
room(tools/pack USES engine/content rules)
room(tools/tour USES app backend)
room(tools/view USES ui/main battle/screens ${features} engine/physics engine/window)
