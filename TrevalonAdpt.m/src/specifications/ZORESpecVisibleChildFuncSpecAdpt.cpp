#include "ZORESpecVisibleChildFuncSpecAdpt.h"

#include "Answers.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonServices.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORICFE.h"
#include "ZORICst.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIKeshParameterSet.h"
#include "ZORIKeshParm.h"
#include "ZORIKeshRelation.h"
#include "ZORIKeshRelationSet.h"
#include "ZORIMfBRep.h"
#include "ZORIMfPointOnEdge.h"
#include "ZORIOsmExtension.h"
#include "ZORIPrtAxis1.h"
#include "ZORIPrtProfile.h"
#include "ZORISketch.h"
#include "ZORISpecObject.h"
#include "ZORKesh.h"

ZOR_REGISTER_BOA(ZORISpecVisibleChild, ZORESpecVisibleChildFuncSpecAdpt)

namespace {

using SpecStatus = TrevalonFunctionalSpecificationServices;

enum Status : int { Shown = 0, Hidden = 1, OnlyParametersShown = 2 };

struct Kind {
  bool (*includes)(ZORBaseUnknown* child);
  Status status;
};

// The first kind that includes the child decides: a plane sketch may also answer ZORI3DSketchedGeometry.
constexpr Kind Kinds[] = {
    {&AnswersAny<ZORIElementaryFunctionalSpecification, ZORIFmInputHandle>, OnlyParametersShown},
    {&AnswersAny<ZORICFE>, Hidden},
    {&AnswersAny<ZORISketch>, Shown},
    {&AnswersAny<ZORIPrtProfile, ZORI3DSketchedGeometry, ZORIPrtAxis1>, OnlyParametersShown},
    {&AnswersAny<ZORIMfPointOnEdge, ZORIMfBRep>, Hidden},
    {[](ZORBaseUnknown* child) { return ZORISpecObject_var(child)->IsSubTypeOf("MFparameter") != 0; },
     Hidden},
    {[](ZORBaseUnknown* child) { return ZORISpecObject_var(child)->IsSubTypeOf("QORDirection") != 0; },
     OnlyParametersShown},
    {&AnswersAny<ZORIKeshParm, ZORIKeshParameterSet, ZORIKeshRelation, ZORIKeshRelationSet, ZORICst>, Shown},
};

// Whether the child is geometry that the designer works with: a solid body, or surfaces and wires. E_FAIL
// when that can't be told.
HRESULT IsGeometry(ZORBaseUnknown* child, ZORBoolean& is) {
  if (Failed(TrevalonBasicServices::IsAQORGeom(child, is))) return E_FAIL;
  return is ? S_OK : TrevalonBasicServices::IsASolidBody(child, is);
}

// Whether the tree shows a child of a kind for which VisibilityChildStatus has no rule. It does only if the
// specification belongs to a family of features from other applications, and is no dress-up.
Status StatusOfOthers(ZORBaseUnknown* specification) {
  ZORBoolean isDressup = FALSE;
  if (Failed(TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification(
          specification, isDressup, ZORFmResultType_Dressup))) {
    return Shown;
  }
  return !isDressup && TrevalonServices::IsAQXAFuncFeature(specification) ? Shown : Hidden;
}

}  // namespace

HRESULT ZORESpecVisibleChildFuncSpecAdpt::VisibilityChildStatus(ZORSpecVisibility,
                                                                const ZORBaseUnknown* asked, int* status) {
  auto* const child = const_cast<ZORBaseUnknown*>(asked);  // the child is only read
  *status = Hidden;
  if (!child) return S_OK;
  ZORBoolean isResult = FALSE;
  if (Failed(
          TrevalonFRTCInternalServices::IsAFunctionalResultToConnect(child, isResult, ZORFmResultType_Any))) {
    return E_FAIL;
  }
  if (isResult) return S_OK;
  const auto setStatus = [&](Status found) {
    *status = found;
    return S_OK;
  };
  if (!ZORISpecObject_var(child)) {
    // A child that is no feature can only be a parameter that shows an attribute.
    return ZORIKeshParm_var(child) && ZORKesh_IsNewLitt(child) ? setStatus(Shown) : E_FAIL;
  }
  if (Says(&SpecStatus::IsInternalGeneratorFeature, this, child)) return setStatus(OnlyParametersShown);
  for (const Kind& kind : Kinds) {
    if (kind.includes(child)) return setStatus(kind.status);
  }
  if (ZORIOsmExtension_var(child)) {
    return setStatus(TrevalonFlags::FM_NO_VISIBLE_OSMEXTENSION() ? Hidden : Shown);
  }
  ZORBoolean isGeometry = FALSE;
  if (Failed(IsGeometry(child, isGeometry))) return E_FAIL;
  return setStatus(isGeometry ? Shown : StatusOfOthers(this));
}
