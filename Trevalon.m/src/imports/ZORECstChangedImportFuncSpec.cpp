// Marks imports as users of their link inputs: the library looks for users that answer this interface. The
// operation is never called.
#include "TrevalonBaseUIServices.h"
#include "ZORExtension.h"
#include "ZORICstChanged.h"

class ZORECstChangedImportFuncSpec : public ZORExtension<ZORECstChangedImportFuncSpec, ZORICstChanged> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICstChanged::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT OnConstraintChanged() override { return TrevalonBaseUIServices::SendModifyLinkNotification(this); }
};
ZOR_REGISTER_BOA(ZORICstChanged, ZORECstChangedImportFuncSpec)
