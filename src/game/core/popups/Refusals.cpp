/*
 * Shows a refusal's message, then returns whether the reply succeeded; an empty reply gets no
 * toast.
 */
#include "game/core/popups/Refusals.h"

#include "game/core/StaticHelper.h"
#include "net/transport/Reply.h"

namespace App::Runtime {

bool IsAgreed(const Kestrel::App::Api::Reply& reply) {
  if (reply && !reply.Succeeded()) Helper::StaticHelper::ShowToast(reply.ErrMsg());
  return reply.Succeeded();
}

}  // namespace App::Runtime
