// By ZORIContribution, the library knows the contributions of combining shapes. Their startups also make new
// contributions with it.
#include "ArgumentError.h"
#include "MadeFeature.h"
#include "TrevalonBasicServices.h"
#include "ZORExtension.h"
#include "ZORIContainer.h"
#include "ZORIContribution.h"
#include "ZORIPrtContainer.h"
#include "ZORISpecObject.h"

class ZOREContributionShapeContribution
    : public ZORExtension<ZOREContributionShapeContribution, ZORIContribution> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIContribution::MetaObject, {"ShapeContribution", "QORGeomContribution", "DressupContribution"}};

  HRESULT InstanciateContribution(ZORIContribution** contribution, const ZORIContainer_var& container,
                                  ZORUnicodeString, ZORBaseUnknown* cfe) override {
    if (!contribution || !container) return ArgumentError();
    *contribution = nullptr;
    const ZORIPrtContainer_var partContainer(container);
    ZORISpecObject_var part;
    if (partContainer) partContainer->GetPart(part.Receive());
    const ZORISpecObject_var startup(this);
    if (!part || !startup) return E_FAIL;

    MadeFeature made(ZORISpecObject_var::Adopt(startup->Instanciate("", container)));
    // The second FALSE leaves the current feature as it is. TRUE tells that the contribution goes into a
    // combining shape.
    ZORIContribution_var asContribution(made.Get());
    if (!asContribution || Failed(TrevalonBasicServices::InsertInProceduralView(
                               made.Get(), cfe, FALSE, FALSE, TRUE, ZORMbiPositionForInsertion_IntoTool))) {
      return E_FAIL;
    }
    made.Keep();
    return HandOut(asContribution, contribution);
  }
};
ZOR_REGISTER_BOA(ZORIContribution, ZOREContributionShapeContribution)
