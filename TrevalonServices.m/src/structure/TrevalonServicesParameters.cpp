// Hides the parameters that features publish.
#include "ArgumentError.h"
#include "TrevalonServices.h"
#include "ZORHideVisitor.h"
#include "ZORIParmPublisher.h"

HRESULT TrevalonServices::HideParms(ZORBaseUnknown* feature, ZORIVisitor* visitor) {
  if (!feature) return ArgumentError();
  const ZORIParmPublisher_var publisher(feature);
  if (!publisher) return S_OK;
  const auto hiding = visitor ? ZORIVisitor_var(visitor) : ZORIVisitor_var::Adopt(new ZORHideVisitor);
  publisher->VisitChildren(hiding, 1);  // 1: at all levels
  return S_OK;
}
