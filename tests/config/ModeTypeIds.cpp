#include "config/modes/SecretDungeon.h"

// Written tables hold these numbers: they may never change.
namespace Cfg {
static_assert(TypeId<SecretWallDefense> == 1495689254);
static_assert(TypeId<SecretWallHP> == 1239161666);
}  // namespace Cfg
