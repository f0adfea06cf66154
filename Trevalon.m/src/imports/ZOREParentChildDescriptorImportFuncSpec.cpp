// The source of an import is no parent when it lies outside the part.
#include "TrevalonMMLServices.h"
#include "ZOREParentChildDescriptorFuncSpecAdpt.h"
#include "ZORExtension.h"

// Decides which attributes of an import are passed over as parents. The adapter is asked first,
// and its nonzero answer stands; after that, an attribute is ignored if it is an input link in one
// of three modes.
class ZOREParentChildDescriptorImportFuncSpec
    : public ZORExtension<ZOREParentChildDescriptorImportFuncSpec, ZOREParentChildDescriptorFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORIMmrParentChildDescriptor::MetaObject, {"ImportFunctionalSpecification"}};

  int IsAnIgnoredAttribute(const ZORISpecAttrKey_var& key) override {
    if (!key) return 0;
    if (const int ignored = ZOREParentChildDescriptorFuncSpecAdpt::IsAnIgnoredAttribute(key); ignored)
      return ignored;
    for (const ZORFmInputLinkMode outside : {ZORFmInputLinkMode_RefRefInput, ZORFmInputLinkMode_RefInstInput,
                                             ZORFmInputLinkMode_PositionedRepRep}) {
      ZORBoolean isLink = FALSE;
      // A failed call ends the search at once with 0: the attribute isn't ignored, and the
      // remaining modes aren't tried.
      if (Failed(TrevalonMMLServices::IsMMLInputLinkAttribute(GetImpl(), key, isLink, outside))) return 0;
      if (isLink) return 1;
    }
    return 0;
  }
};
ZOR_REGISTER_BOA(ZORIMmrParentChildDescriptor, ZOREParentChildDescriptorImportFuncSpec)
