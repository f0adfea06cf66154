// A functional sub result is only copied as specification, and only together with the specification or
// functional body that makes it. A pasted sub result without father is put into a tool.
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

  // Lists what is to be deleted for the sub result. This may include the tool that holds it.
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
  // Whether the format is "as specification". Without a format, the answer is no.
  static bool IsAsSpecification(const ZORFormat* format) { return format && Copies::ValidSpecFormat(format); }
};
ZOR_REGISTER_TIE(ZORICutAndPastable, ZORECutAndPastableFunctionalSubResult)
ZOR_REGISTER_TIE(ZORIMechanicalCCP, ZORECutAndPastableFunctionalSubResult)
