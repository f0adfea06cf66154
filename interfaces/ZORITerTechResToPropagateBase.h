// Where a technological result lies on its feature: the naming nodes that it follows, and its axis.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORBrpScope;
class ZORMathAxis;

class ZORITerTechResToPropagateBase;
template <>
inline constexpr IID ZORInterfaceId<ZORITerTechResToPropagateBase> =
    IID::Parse("{0E8D7D7A-48CF-436D-A9CE-857D0A3A9C8F}");

class ZORITerTechResToPropagateBase : public ZORInterface<ZORITerTechResToPropagateBase> {
 public:
  // Adds a naming scope in which the result is followed. The scope may be null.
  virtual HRESULT AddScope(ZORBrpScope* scope) = 0;
  // Reads the axis. Fails when the result has none.
  virtual HRESULT GetAxis(ZORMathAxis& axis) = 0;
  virtual HRESULT SetAxis(const ZORMathAxis& axis) = 0;
  // Lists the naming nodes; some entries may be null.
  virtual HRESULT GetNodes(ZORListPtrZORBaseUnknown& nodes) = 0;
  virtual HRESULT SetNodes(const ZORListPtrZORBrpObject& nodes) = 0;
  // Assigns the result to its feature.
  virtual HRESULT SetFeature(ZORISpecObject* feature, ZORBoolean flag = 1) = 0;
};
using ZORITerTechResToPropagateBase_var = ZORHandle<ZORITerTechResToPropagateBase>;
