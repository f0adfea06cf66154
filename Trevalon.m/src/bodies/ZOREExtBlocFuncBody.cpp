// What the constraint solver looks at in a functional body: its specifications.
#include "OwnedList.h"
#include "ZOREExtBlocMfAdpt.h"
#include "ZORExtension.h"
#include "ZORIFunctionalBody.h"
#include "ZORISpecObject.h"

class ZOREExtBlocFuncBody : public ZORExtension<ZOREExtBlocFuncBody, ZOREExtBlocMfAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2,
      ZORBaseUnknown::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom", "MainFunctionalSet"}};

  HRESULT GetAllChildrensToAnalyse(ZORListValZORISpecObject_var& children) override {
    const ZORIFunctionalBody_var body(this);
    OwnedList<ZORListValZORBaseUnknown_var> specifications;
    if (!body || Failed(body->ListAllFunctionalSpecifications(specifications.Receive())) ||
        !specifications.Get()) {
      return E_FAIL;
    }
    for (const ZORBaseUnknown_var& specification : specifications) children.Append(specification);
    return S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIExtBloc, ZOREExtBlocFuncBody)
