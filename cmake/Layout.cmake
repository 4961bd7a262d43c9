# The rooms, floor by floor: a room uses only rooms of its own floor or below.

room(engine/base)
room(engine/core USES engine/base LIBS PkgConfig::pugixml)

include(cmake/Protocol.cmake OPTIONAL)
room(config USES engine/base)
