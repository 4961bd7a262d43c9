#include "config/units/Heroes.h"

// Written tables hold these numbers: they may never change.
namespace Cfg {
static_assert(TypeId<BondAttrReq> == -752203638);
static_assert(TypeId<BondJobReq> == 366761060);
static_assert(TypeId<BondShunZiAttrReq> == -535245683);
static_assert(TypeId<BondShunZiReq> == 1853947966);
}  // namespace Cfg
