#include "LinkToOwnOperands.h"

#include "CombiningShapes.h"
#include "IsPicked.h"
#include "Says.h"
#include "TrevalonBRepServices.h"
#include "TrevalonCFEServices.h"
#include "ZORICFS.h"

void LinkToOwnOperands(ZORBaseUnknown* element) {
  ZORListValZORBaseUnknown_var breps;
  if (TrevalonBRepServices::GetAllAggregatedBReps(element, breps, FALSE) != S_OK) return;
  const ZORICFS_var own = CombiningShapeOf(element);
  ZORListValZORISpecObject_var edges, operands, remembering;
  ZORListValZORUnicodeString names;
  for (const ZORBaseUnknown_var& brep : breps) {
    // A selection that was in no body has remembered the names of its operands.
    if (own && Says(&TrevalonBRepServices::HasFMIntersectionBRepInfo, brep)) remembering.Append(brep);
    ZORListValZORISpecObject_var features;
    TrevalonBRepServices::GetEdgesAllInit(brep, 0, features);  // 0: the features on both sides
    if (!features.Size() || IsPicked(brep)) continue;
    for (const ZORISpecObject_var& feature : features) {
      const bool isOperand = Says(&TrevalonCFEServices::IsACFE, feature, nullptr, TRUE);
      if (!isOperand || CombiningShapeOf(feature) == own) continue;
      edges.Append(brep);
      operands.Append(feature);
      names.Append(TrevalonCFEServices::GetCFEOperandName(feature));
    }
  }
  if (remembering.Size()) own->Init(nullptr);  // a new body has no operands yet
  // Outside of functional bodies, as in a template, the names of the operands take the place of the links.
  const auto type = own ? ZORFmUdfFuncSpecType_InFunctionalBody : ZORFmUdfFuncSpecType_InUdfFeatureSet;
  TrevalonBRepServices::ManageIntersectionBRepWithCFEOperands(element, element, type, edges, operands, names,
                                                              remembering, own);
}
