// Functional sub results are copied as specification only together with what they show. A pasted one is put
// into a tool, and into the list of its owner.
#include "Features.h"
#include "FunctionalResultCCP.h"
#include "GoingAlong.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "ZORExtension.h"
#include "ZORIFunctionalSubResult.h"

class ZORECutAndPastableFunctionalSubResult
    : public ZORExtension<ZORECutAndPastableFunctionalSubResult, FunctionalResultCCP> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};
  using Copies = TrevalonCCPServices;

  int BoundaryExtract(Features& boundary, const Features* selection, const ZORFormat* format) override {
    const bool isLeftOut = IsAsSpecification(format) ? !Says(&Copies::ValidSelectionForFuncSubResultCCP, this,
                                                             GoingAlong(boundary, selection))
                                                     : Copies::CCP_Format(format) == FMCCP_Format_Other;
    return isLeftOut ? 0 : ZORMf3DGeometricalElementCCP::BoundaryExtract(boundary, selection, format);
  }

  int BoundaryRemove(Features& boundary, const Features* selection, const ZORFormat* format) override {
    if (Copies::CCP_Format(format) == FMCCP_Format_Other) return 0;
    const int tool = IsAsSpecification(format)
                         ? Copies::AppendFunctionalSubResultToolAggregatorIfNecessary(this, boundary)
                         : 0;
    return tool + ZORMf3DGeometricalElementCCP::BoundaryRemove(boundary, selection, format);
  }

 protected:
  void PlaceInPart(ZORBaseUnknown_Associations&) override {
    using Results = TrevalonFunctionalResultInternalServices;
    const ZORIFunctionalSubResult_var result(this);
    ZORBaseUnknown_var owner;
    if (result) result->GetSubResultOwner(&owner.Receive());
    if (!owner) return;
    ZORISpecObject_var tool;
    if (Succeeded(Results::InsertFunctionalSubResultInSpecView(
            owner, nullptr, ZORMbiPositionForInsertion_Default, result, &tool.Receive())) &&
        Succeeded(Results::RegisterInSubResultList(owner, result, tool))) {
      TrevalonBasicServices::BuildWithoutError(result, nullptr, TRUE);
    }
  }

 private:
  // Whether the host asks for copies as specification. Without a format it asks for no particular kind.
  static bool IsAsSpecification(const ZORFormat* format) { return format && Copies::ValidSpecFormat(format); }
};
ZOR_REGISTER_TIE(ZORICutAndPastable, ZORECutAndPastableFunctionalSubResult)
ZOR_REGISTER_TIE(ZORIMechanicalCCP, ZORECutAndPastableFunctionalSubResult)
