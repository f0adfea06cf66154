// Copies of results: empty in the clipboard, imports where they are pasted.
#include "ArgumentError.h"
#include "TrevalonCCPServices.h"
#include "TrevalonImportServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZOREnvironment.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORIContainer.h"
#include "ZORISpecObject.h"
#include "ZORMmrVisPropServices.h"
#include "ZORPathElement.h"
#include "ZORTrace.h"

namespace {

bool ForcePositionedRepresentation() {
  static const bool forced = ZORGetEnvValue("FM_FORCE_POS_REP_REP") == 0;
  return forced;
}

}  // namespace

HRESULT TrevalonCCPServices::CreateFunctionalImport(ZORBaseUnknown* copied, ZORPathElement* source,
                                                    ZORPathElement* target, ZORIContainer* container,
                                                    ZORBoolean withLink, ZORISpecObject** import,
                                                    ZORISpecObject** result) {
  if (!copied || !source || !target || !container || !import || !result) return ArgumentError();
  ZORFmIsSelectionImportContext selection;
  selection.source = source;
  selection.target = target;
  selection.container = container;
  selection.requester = copied;
  selection.keepLink = withLink;
  selection.importBehavior |= ZORFmImportBehavior_AuthorizeUnpublishedElementsBySetting;
  selection.importBehavior2 |= ZORFmImportBehavior2_AuthorizedImportColorsBySetting;
  if (ForcePositionedRepresentation()) {
    selection.importBehavior |= ZORFmImportBehavior_PositionedRepresentationToRepresentation;
    ZORTrace(ZORTraceKind::Information, "*** FORCE FM_FORCE_POS_REP_REP  link type *** on " +
                                            ZOREFunctionalDebugServicesAdpt::DumpOBJ(copied, 0));
  }
  return TrevalonImportServices::CreateFunctionalImport(selection, import, result);
}

HRESULT TrevalonCCPServices::InstanciateFuncElem(ZORBaseUnknown* source, ZORIContainer* container,
                                                 ZORISpecObject** element) {
  const ZORISpecObject_var feature(source);
  if (!feature || !container || !element) return E_FAIL;
  *element = feature->Instanciate("", ZORIContainer_var(container));
  if (*element) ZORMmrVisPropServices::ReportGraphicProperties(source, *element, TRUE);
  return S_OK;
}
