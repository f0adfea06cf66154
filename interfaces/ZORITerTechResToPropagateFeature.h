// Finds the naming nodes of the faces on which a technological result lies. The library answers this
// interface on specifications of the type FunctionalSpecification.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORITerTechResToPropagateFeature;
template <>
inline constexpr IID ZORInterfaceId<ZORITerTechResToPropagateFeature> =
    IID::Parse("{D529C06F-99BB-407F-A77E-858223836B44}");

class ZORITerTechResToPropagateFeature : public ZORInterface<ZORITerTechResToPropagateFeature> {
 public:
  // Appends the naming nodes (ZORBrpObject) that the faces have in the specification's result for this
  // operand. E_FAIL when the list is still empty afterwards.
  virtual HRESULT GetTRNodesOfFaces(const ZORUnicodeString& operandName, const ZORListPtrZORFace& faces,
                                    ZORListPtrZORBrpObject& nodes) = 0;
};
using ZORITerTechResToPropagateFeature_var = ZORHandle<ZORITerTechResToPropagateFeature>;
