# The modules, each after those that it uses. So no two of them depend on each other.

precompile(all Precompiled.h)

# The engine, which stands in for a platform.
module(engine/base)
module(engine/core USES engine/base LIBS PkgConfig::pugixml)
module(engine/storage USES engine/core LIBS PkgConfig::openssl)
module(engine/web USES engine/core LIBS PkgConfig::libcurl)
module(engine/assets USES engine/storage engine/web)
module(engine/draw USES engine/core LIBS PkgConfig::SDL2_image PkgConfig::freetype2 PkgConfig::libdeflate)
module(engine/window USES engine/draw LIBS PkgConfig::sdl2)
module(engine/ui USES engine/draw)
module(engine/physics USES engine/core)
module(engine/audio USES engine/core LIBS PkgConfig::openal PkgConfig::sndfile)
module(engine/skeleton USES engine/ui)
module(engine/content USES engine/assets engine/audio engine/skeleton)

# The framework.
module(framework/base USES engine/ui engine/physics engine/storage engine/web engine/window LIBS PkgConfig::openssl PkgConfig::libpcre2-8)
module(framework/services USES framework/base engine/assets engine/audio TESTS_USE engine/content)

# Tables, the rules that client and server both derive from them, and messages.
include(cmake/Protocol.cmake)
module(config USES engine/base)
target_link_libraries(bench_tables PRIVATE protobuf::libprotobuf)  # for comparison
module(rules USES config)

# Server access.
module(net/transport USES framework/base protocol engine/web)
module(net/login USES net/transport framework/services TESTS_USE backend)
module(net/platform USES net/login)
module(net/feature_api USES net/transport config)

precompile(game PrecompiledGame.h LIBS protobuf::libprotobuf)

# What modules know of the features after them, and what all features share.
module(game/interfaces USES framework/base protocol rules)
module(game/core USES game/interfaces net/feature_api net/platform engine/skeleton TESTS_USE features/chapters features/commander
  features/shop/mall features/social/leaderboard features/social/guild features/dungeons/secret)

# Screens, and the pieces they are made of.
module(ui/kit USES game/core)
module(ui/main USES ui/kit TESTS_USE features/chapters)

# The battle. Where a module needs one after it, battle/core/Neighbours.h has the interface.
module(battle/core USES game/core engine/physics)
module(battle/skills USES battle/core)
module(battle/cards USES battle/core TESTS_USE features/heroes)
module(battle/shots USES battle/skills)
module(battle/roles USES battle/skills battle/cards TESTS_USE battle/shots)
module(battle/levels USES battle/cards TESTS_USE battle/skills)
module(battle/looks USES battle/shots battle/roles engine/content)
module(battle/world USES battle/looks battle/levels)
module(battle/screens USES battle/world ui/main TESTS_USE features/chapters)

# The features that grow around the battle.
module(features/chapters USES battle/world)
module(features/commander USES ui/main TESTS_USE battle/world)
module(features/heroes USES ui/main battle/core TESTS_USE features/commander)
module(features/equipment USES features/commander TESTS_USE features/shop/goods features/heroes)
module(features/defenses USES features/commander TESTS_USE features/heroes)
module(features/looks USES features/commander features/defenses features/equipment TESTS_USE features/heroes)
module(features/tutorial USES battle/screens)

# Other players, and the poker hall, which ranks them.
module(features/social/leaderboard USES ui/main TESTS_USE features/commander)
module(features/social/mail USES ui/kit)
module(features/social/chat USES features/social/leaderboard TESTS_USE features/looks)
module(features/social/guild USES features/social/chat features/social/leaderboard battle/world)
module(features/social/arena USES features/social/leaderboard battle/world TESTS_USE features/commander)
module(features/poker USES battle/screens features/social/leaderboard)

# The other modes. Their battle rules are in battle/levels.
module(features/dungeons/trials USES ui/main battle/world)
module(features/dungeons/towers USES ui/main battle/world)
module(features/dungeons/endless USES ui/main battle/world)
module(features/dungeons/hunt USES features/social/leaderboard battle/world)
module(features/dungeons/dragon USES ui/main battle/world)
module(features/dungeons/secret USES ui/main battle/world TESTS_USE features/commander features/defenses)
module(features/dungeons/hub USES ui/kit)

# Shops, and everything that runs for a limited time.
module(features/shop/mall USES ui/main TESTS_USE features/shop/goods)
module(features/shop/gifts USES features/shop/mall TESTS_USE features/shop/goods)
module(features/shop/funds USES features/shop/mall TESTS_USE features/shop/goods)
module(features/shop/boxes USES ui/main TESTS_USE features/shop/goods)
module(features/shop/goods USES features/shop/mall TESTS_USE features/shop/boxes)
module(features/activities/hub USES features/shop/gifts TESTS_USE features/shop/goods)
module(features/activities/draws USES features/activities/hub features/shop/boxes TESTS_USE features/shop/goods features/heroes features/equipment)
module(features/activities/days USES features/activities/hub TESTS_USE features/shop/goods)
module(features/activities/festival USES ui/kit battle/cards TESTS_USE features/shop/goods features/shop/funds)
module(features/activities/small USES ui/main)

precompile(server PrecompiledServer.h LIBS protocol)

# The local backend.
module(backend PROGRAM kestrel_backend USES engine/storage rules protocol LIBS PkgConfig::sqlite3)

set(precompiled game)  # from here on, as before the backend

# The program itself.
module(app PROGRAM kestrel USES ui/main battle/screens ${features} engine/window LIBS PkgConfig::libqrencode
  TESTS_USE backend TESTS_IN 5)

# Tools.
module(tools/monkey USES app backend)
module(tools/pack USES engine/content rules)
module(tools/tour USES app backend)
module(tools/view USES ui/main battle/screens ${features} engine/physics engine/window)
