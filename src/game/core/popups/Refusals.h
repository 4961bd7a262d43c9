#pragma once

namespace Kestrel::App::Api {
class Reply;
}

namespace App::Runtime {

/// Whether the server agreed. If it refused, the player reads its words in a toast; that nothing came, the transport
/// has told him already.
bool IsAgreed(const Kestrel::App::Api::Reply& reply);

}  // namespace App::Runtime
