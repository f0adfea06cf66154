// For navigation in the tree, a main functional set with a result counts as its own last child.
#include "ZORESpecNavigatorFMAdpt.h"
#include "ZORExtension.h"

class ZORESpecNavigatorMainFuncSetSolid
    : public ZORExtension<ZORESpecNavigatorMainFuncSetSolid, ZORESpecNavigatorFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORISpecNavigator::MetaObject, {"MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};

  HRESULT GetLastSingleChildren(const ZORUnicodeString&, ZORBaseUnknown_var& first,
                                ZORBaseUnknown_var& second, void*) override {
    first = second = GetImpl();
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORISpecNavigator, ZORESpecNavigatorMainFuncSetSolid)
