// Naming nodes of a technological result, kept for each operand name.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORITerTechResToPropagateContributions;
template <>
inline constexpr IID ZORInterfaceId<ZORITerTechResToPropagateContributions> =
    IID::Parse("{E29B9DEB-1313-434D-97D1-75DEFF6261D5}");

class ZORITerTechResToPropagateContributions : public ZORInterface<ZORITerTechResToPropagateContributions> {
 public:
  // Tells whether the technological result keeps naming nodes for each operand.
  virtual ZORBoolean IsPerContribution() = 0;
  virtual void SetPerContribution(ZORBoolean flag) = 0;
  virtual HRESULT GetOperandNames(ZORListValZORUnicodeString& names) = 0;
  // Appends the naming nodes that are kept for this operand.
  virtual HRESULT GetNodesOfOperand(const ZORUnicodeString& name, ZORListPtrZORBrpObject& nodes) = 0;
  virtual HRESULT SetNodesOfOperand(const ZORUnicodeString& name, const ZORListPtrZORBrpObject& nodes) = 0;
};
using ZORITerTechResToPropagateContributions_var = ZORHandle<ZORITerTechResToPropagateContributions>;
