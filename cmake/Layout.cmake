# The rooms, floor by floor: a room uses only rooms of its own floor or below.

room(engine/base)

include(cmake/Protocol.cmake OPTIONAL)
room(config USES engine/base)
