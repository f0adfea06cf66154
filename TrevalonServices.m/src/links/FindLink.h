// Finds out which link is needed between the selected source and the selected place of an import. When there
// can't be one, the reason becomes the host's last error, if it is known.
#pragma once

#include "TrevalonMMLServices.h"
#include "ZORError.h"
#include "ZORFmIsMMLContext.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORMbiErrorServices.h"

inline HRESULT FindLink(ZORFmIsSelectionImportContext& selection, ZORFmIsMMLContext& context) {
  context.importBehavior = selection.importBehavior;
  context.keepLink = selection.keepLink;
  ZORError* error = nullptr;
  const HRESULT found = TrevalonMMLServices::GetMMLInfosFromPath(selection, context, &error);
  if (Succeeded(found)) {
    if (error) error->Flush();
    return found;
  }
  return error ? ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error) : E_FAIL;
}
