// An elementary specification that gives its input context back, and a constraint.

#include "KeyNamed.h"
#include "ZORBody.h"
#include "ZOREBuildElementaryFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORICst.h"
#include "ZORISpecObject.h"

namespace {}  // namespace

class ZOREBuildTestElementary
    : public ZORExtension<ZOREBuildTestElementary, ZOREBuildElementaryFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"TestElementary"}};

  HRESULT CreateFRTCBody(ZORBaseUnknown*, const ZORMbiBuildType&, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override {
    ZORBody_var context;
    if (Failed(GetInputContextBody(inputs, bodies, context))) return E_FAIL;
    return CopyBody(context, data, store, body);
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildTestElementary)

class ZORECstTestConstraint : public ZORExtension<ZORECstTestConstraint, ZORICst> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICst::MetaObject, {"TestConstraint"}};

  HRESULT GetElement(int rank, ZORBaseUnknown*& element) override {
    const ZORISpecAttrAccess_var access(this);
    ZORISpecObject_var constrained;
    if (rank == 1) access->GetSpecObject(KeyNamed(access, "Element"), 0, constrained.Receive());
    ZORBaseUnknown_var answer(constrained);
    return HandOut(answer, element);
  }
};
ZOR_REGISTER_BOA(ZORICst, ZORECstTestConstraint)
