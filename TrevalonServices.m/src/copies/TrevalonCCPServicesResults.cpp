// Copies elements as results. Such a copy is empty in the clipboard, and becomes an import when it is pasted.
#include "ArgumentError.h"
#include "ForEach.h"
#include "TrevalonCCPServices.h"
#include "TrevalonImportServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZOREnvironment.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORIContainer.h"
#include "ZORIPrtContCCPManagement.h"
#include "ZORISpecObject.h"
#include "ZORKeySetMechMod.h"
#include "ZORMmrVisPropServices.h"
#include "ZORPathElement.h"
#include "ZORTrace.h"

namespace {

// Prepares the import that stands for an element copied as result, makes new instances of elements
// in a container, and registers children of a feature for cleaning. The cleaning works through a
// state kept on each child: one pass sets it to MMCCPContext_Suppress, and another finds the
// children that carry it. Both passes share one walk over the feature's list of children.
bool ForcePositionedRepresentation() {
  // Read once, at the first call; a later change of the environment variable has no effect in the
  // running process.
  static const bool forced = ZORGetEnvValue("FM_FORCE_POS_REP_REP") == 0;  // 0: it is defined
  return forced;
}

// Handles the children of the feature. E_FAIL when its container can't tidy up after a paste.
template <class Handle>
HRESULT ForEachChildToClean(const ZORISpecObject_var& feature, Handle&& handle) {
  const ZORISpecAttrAccess_var access(feature);
  ZORIContainer_var container;
  if (feature) feature->GetFeatContainer(container.Receive());
  if (!access || !ZORIPrtContCCPManagement_var(container)) return E_FAIL;
  const ZORISpecAttrKey* const children = ZORKeySetMechMod::GetKeyMechanicalFeature_FtrList(access);
  // A feature without a list of children has nothing to clean, which is a success and not an
  // error.
  if (!children) return S_OK;
  ForEachFeature(access, children, [&](ZORISpecObject& child) {
    // Children that have no such state are passed over. What the handler does with a child doesn't
    // affect the result.
    if (const ZORIIdentifyContext_var context(&child); context) handle(child, *context);
    return S_OK;
  });
  return S_OK;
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
  // The flags are added with |= so that those which the context already has are kept.
  selection.importBehavior |= ZORFmImportBehavior_AuthorizeUnpublishedElementsBySetting;
  selection.importBehavior2 |= ZORFmImportBehavior2_AuthorizedImportColorsBySetting;
  if (ForcePositionedRepresentation()) {
    selection.importBehavior |= ZORFmImportBehavior_PositionedRepresentationToRepresentation;
    ZORTrace(ZORTraceKind::Information, "*** FORCE FM_FORCE_POS_REP_REP  link type *** on " +
                                            ZOREFunctionalDebugServicesAdpt::DumpOBJ(copied, 0));
  }
  return TrevalonImportServices::CreateFunctionalImport(selection, import, result);
}

// S_OK is also returned when no instance could be made; `element` is then null, so callers must
// check it. The graphic properties are carried over from the source only when there is an
// instance.
HRESULT TrevalonCCPServices::InstanciateFuncElem(ZORBaseUnknown* source, ZORIContainer* container,
                                                 ZORISpecObject** element) {
  const ZORISpecObject_var feature(source);
  if (!feature || !container || !element) return E_FAIL;
  *element = feature->Instanciate("", ZORIContainer_var(container));
  if (*element) ZORMmrVisPropServices::ReportGraphicProperties(source, *element, TRUE);
  return S_OK;
}

// The state is set before the child is registered, and a child that refuses it isn't registered.
// SuppressChilds relies on this state to recognise the children again.
HRESULT TrevalonCCPServices::MarkForSuppressChilds(ZORBaseUnknown* feature) {
  return ForEachChildToClean(feature, [](ZORISpecObject& child, ZORIIdentifyContext& context) {
    if (Succeeded(context.SetCCPContext(ZORIIdentifyContext::MMCCPContext_Suppress))) AddThisForClean(&child);
  });
}

// Registers only children whose state is already MMCCPContext_Suppress and changes no state
// itself. The variable starts as MMCCPContext_None, so a child whose state isn't delivered is left
// alone.
HRESULT TrevalonCCPServices::SuppressChilds(ZORBaseUnknown* feature) {
  return ForEachChildToClean(feature, [](ZORISpecObject& child, ZORIIdentifyContext& context) {
    auto current = ZORIIdentifyContext::MMCCPContext_None;
    context.GetCCPContext(current);
    if (current == ZORIIdentifyContext::MMCCPContext_Suppress) AddThisForClean(&child);
  });
}
