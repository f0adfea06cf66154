#include "FunctionalResultCCP.h"

#include "Ancestors.h"
#include "RegisterCopy.h"
#include "Says.h"
#include "TrevalonCCPServices.h"
#include "TrevalonErrorObjServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORIContainer.h"
#include "ZORIUdfFeature.h"
#include "ZORMfErrInvalidDestination.h"

int FunctionalResultCCP::Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                                ZORListValZORBaseUnknown_var* targets) {
  const ZORISpecObject_var copy(this);
  ZORIContainer_var container;
  if (copy) copy->GetFeatContainer(container.Receive());
  if (!container) {
    ZORError::Throw(new ZORMfErrInvalidDestination("No suitable destination was found for the feature"),
                    __FILE__, __LINE__);
  }
  // Functional results and sub results can't be pasted into a user-defined feature.
  if (const auto outer = AncestorOf<ZORIUdfFeature>(copy); outer) {
    ZORError::Throw(TrevalonErrorObjServices::NewError_0033_ImpossibleInsertion(
                        __FILE__, __LINE__, outer, associations.WasAssociatedTo(copy.Get()), ""),
                    __FILE__, __LINE__);
  }
  const bool isInClipboard = Says(&TrevalonCCPServices::IsClipboardSource, container);
  if (!isInClipboard) RegisterCopy(this);
  if (TrevalonCCPServices::ValidSpecFormat(format) && !FatherOf(copy)) {
    isInClipboard ? PlaceInClipboard(associations) : PlaceInPart(associations);
  }
  const int updated = ObjectCCP_SPEC::Update(associations, format, targets);
  if (!isInClipboard) TrevalonCCPServices::UpdateAlias(this, associations, format);
  return updated;
}
