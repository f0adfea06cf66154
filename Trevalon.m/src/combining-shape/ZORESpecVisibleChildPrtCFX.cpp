// Under combining shapes and their elements, the tree hides elements and contributions.
#include "Answers.h"
#include "ZORESpecVisibleChildFMAdpt.h"
#include "ZORExtension.h"
#include "ZORIBasicTool.h"
#include "ZORICFE.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"

class ZORESpecVisibleChildPrtCFX
    : public ZORExtension<ZORESpecVisibleChildPrtCFX, ZORESpecVisibleChildFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORISpecVisibleChild::MetaObject, {"PrtCFS", "PrtCFE", "QORGeomCFE", "QORToolCFE"}};

  HRESULT VisibilityChildStatus(ZORSpecVisibility, const ZORBaseUnknown* child, int* status) override {
    // 1: hidden; 0: shown.
    *status =
        AnswersAny<ZORICFS, ZORICFE, ZORIBasicTool, ZORIContribution>(const_cast<ZORBaseUnknown*>(child)) ? 1
                                                                                                          : 0;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORISpecVisibleChild, ZORESpecVisibleChildPrtCFX)
