// Finds the naming nodes of the faces on which a technological result of a specification lies. A naming node
// is a face with its name in a result (ZORBrpObject).
#include "ResultsOfOperands.h"
#include "TrevalonGNServices.h"
#include "ZORBrpScope.h"
#include "ZORExtension.h"
#include "ZORFace.h"
#include "ZORITerTechResToPropagateFeature.h"

class ZORETerTechResToPropagateFeatureFuncSpec
    : public ZORExtension<ZORETerTechResToPropagateFeatureFuncSpec, ZORITerTechResToPropagateFeature> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORITerTechResToPropagateFeature::MetaObject, {"FunctionalSpecification"}};

  HRESULT GetTRNodesOfFaces(const ZORUnicodeString& operand, const ZORListPtrZORFace& faces,
                            ZORListPtrZORBrpObject& nodes) override {
    const ZORIFunctionalSpecificationDescription_var description(this);
    const ZORISpecObject_var frtc = description ? ResultFor(*description, operand) : nullptr;
    ZORBrpScope* scope = nullptr;
    if (frtc) TrevalonGNServices::GetScope(frtc, &scope);
    for (ZORFace* face : faces) {
      if (scope) scope->FindNodesAssociatedToObject(face, nodes);
    }
    return nodes.Size() ? S_OK : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORITerTechResToPropagateFeature, ZORETerTechResToPropagateFeatureFuncSpec)
