// A new feature of a startup, which is a prototype in a catalog. The feature lies in the document of
// `neighbour`, and has no father yet. Null when it can't be made: mostly, the last error then tells why.
//
//   MadeFeature made(NewFeature(specification, catalog, startup, clientId));
#pragma once

#include "TrevalonBasicServices.h"
#include "TrevalonCatalogBasicServices.h"
#include "ZORIContainer.h"
#include "ZORISpecObject.h"

inline ZORISpecObject_var NewFeature(ZORBaseUnknown* neighbour, const ZORUnicodeString& catalog,
                                     const ZORUnicodeString& startup, const ZORUnicodeString& clientId) {
  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(neighbour);
  ZORISpecObject_var found;
  if (!container || Failed(TrevalonCatalogBasicServices::FindStartup(container, catalog, startup, clientId,
                                                                     &found.Receive(), TRUE))) {
    return nullptr;
  }
  return found ? ZORISpecObject_var::Adopt(found->Instanciate("", container)) : nullptr;
}
