// Lets the application initialise a new feature, as the last step of making it. When `initialise` fails, the
// feature is removed from the document, the answer is null, and the last error names the feature:
//
//   return InitialisedFeature(made, [&] { return init->InitAfterInstanciate(); });
#pragma once

#include "MadeFeature.h"
#include "ReturnNewError.h"

template <class Initialise>
ZORISpecObject* InitialisedFeature(ZORISpecObject* feature, const Initialise& initialise) {
  if (!feature) return nullptr;
  MadeFeature made(ZORISpecObject_var::Adopt(feature));
  if (Failed(initialise())) {
    ReturnNewError(&TrevalonErrorObjServices::NewError_0042_ImpossibleInitialisation, made.Get(),
                   "<ZORIFmInit::InitAfterInstanciate Implementation return E_FAIL for this feature> ");
    return nullptr;
  }
  ZORISpecObject_var answer = made.Get();
  made.Keep();
  return answer.Detach();
}
