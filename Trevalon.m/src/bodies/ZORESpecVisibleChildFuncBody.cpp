// What the tree shows under functional bodies: everything but their combining shapes.
#include "ArgumentError.h"
#include "ZORESpecVisibleChildFMAdpt.h"
#include "ZORExtension.h"
#include "ZORICFS.h"

// Decides for one child at a time, by whether it answers to ZORICFS; the kind of visibility asked
// for makes no difference.
class ZORESpecVisibleChildFuncBody
    : public ZORExtension<ZORESpecVisibleChildFuncBody, ZORESpecVisibleChildFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORISpecVisibleChild::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom", "MainFunctionalSet"}};

  // `status` is written only when both pointers are given. The const_cast is there because the
  // smart pointer takes a non-const object.
  HRESULT VisibilityChildStatus(ZORSpecVisibility, const ZORBaseUnknown* child, int* status) override {
    if (!child || !status) return ArgumentError();
    // 1: hidden; 0: shown.
    *status = ZORICFS_var(const_cast<ZORBaseUnknown*>(child)) ? 1 : 0;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORISpecVisibleChild, ZORESpecVisibleChildFuncBody)
