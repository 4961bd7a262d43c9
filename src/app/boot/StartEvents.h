#pragma once

/// The steps of the start, on the bus that everybody shares.
namespace Kestrel::App::Events {

struct CheckResUpdateEvent {};  // whether there is newer content is known
struct ResUpdateStartEvent {};  // and it is about to be downloaded
struct ResUpdateDoneEvent {};
struct GameStartEvent {};  // analytics run; the channel's SDK comes next

}  // namespace Kestrel::App::Events
