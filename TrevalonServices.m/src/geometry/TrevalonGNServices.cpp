/*
 * Finds the scope, graph and body that belong to an element, compares elements by them, and
 * creates, deletes or replaces the scope of a feature from another feature's geometry. Many
 * methods first reduce their argument to a scope with GetScope and then ask that scope or the host
 * for the rest. The creating overload that hands out a scope leaves the host frame around the
 * creation to its caller, and the other overloads and the update supply it. An update deletes the
 * old scope before it creates the new one. Several methods answer a missing scope with S_FALSE,
 * which is no failure, so callers must test the output as well as the code.
 */
#include "TrevalonGNServices.h"

#include "ArgumentError.h"
#include "HostFrame.h"
#include "NumberAsText.h"
#include "TrevalonBasicServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORBrpObject.h"
#include "ZORBrpScope.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORIBRepAccess.h"
#include "ZORIMfScopeAccess.h"
#include "ZORIMmiMechanicalFeature.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiUpdateScopeAndNode.h"
#include "ZORMfBRepServices.h"
#include "ZORMfErrUpdate.h"
#include "ZORMfGNServices.h"
#include "ZORMmrColorOnNodeServices.h"
#include "ZOROmxAny.h"
#include "ZORTrace.h"

namespace {

// Writes the result even when nothing was found, so the caller's pointer ends up null together
// with E_FAIL.
template <class T>
HRESULT GiveFound(T* found, T** result) {
  *result = found;
  return found ? S_OK : E_FAIL;
}

// Asks the feature's own scope interface, unlike GetScope, which goes through the naming services.
// Null when the feature lacks this interface or has no scope.
ZORBrpScope* PresentScope(ZORBaseUnknown* feature) {
  const ZORIMfScopeAccess_var access(feature);
  return access ? FromHost([&] { return access->GetScope(); }) : nullptr;
}

}  // namespace

// ---- Scope, graph and body

HRESULT TrevalonGNServices::GetScope(ZORBaseUnknown* element, ZORBrpScope** scope) {
  if (scope) *scope = nullptr;
  if (!element || !scope) return ArgumentError();
  return InHostFrame([&] {
    *scope = ZORMfGNServices::GetScope(element, nullptr, 0);
    // Having no scope is a normal answer here and gives S_FALSE, whereas FindScope, which searches
    // in a given graph, gives E_FAIL.
    return *scope ? S_OK : S_FALSE;
  });
}

HRESULT TrevalonGNServices::FindScope(ZORBaseUnknown* element, ZORBrpGraph* graph, ZORBrpScope** scope) {
  if (scope) *scope = nullptr;
  if (!element || !graph || !scope) return E_FAIL;
  return GiveFound(FromHost([&] { return ZORMfGNServices::GetScope(element, graph, 0); }), scope);
}

HRESULT TrevalonGNServices::HasAScope(ZORBaseUnknown* element, ZORBoolean& has) {
  has = FALSE;
  if (!element) return ArgumentError();
  ZORBrpScope* scope = nullptr;
  GetScope(element, &scope);
  has = scope != nullptr;
  return has ? S_OK : S_FALSE;
}

HRESULT TrevalonGNServices::GetGraph(ZORBaseUnknown* element, ZORBrpGraph** graph) {
  if (graph) *graph = nullptr;
  if (!element || !graph) return ArgumentError();
  // Graphs, scopes and nodes lead to their graph directly, so they are tried before any search for
  // a scope.
  if (ZORBrpGraph* own = CastToGraph(element)) return GiveFound(own, graph);
  if (const ZORBrpScope* scope = CastToScope(element)) return GiveFound(scope->GetGraph(), graph);
  if (const ZORBrpObject* node = CastToNode(element)) return GiveFound(node->GetGraph(), graph);

  ZORBrpScope* scope = nullptr;
  // An access is taken to the graph of the scope it was selected on. Only other features go
  // through GetScope, and anything else ends with a null scope and E_FAIL.
  if (const ZORIBRepAccess_var access{element}) {
    scope = FromHost([&] { return access->GetSelectingScope(); });
  } else if (ZORISpecObject_var(element)) {
    GetScope(element, &scope);
  }
  return GiveFound(scope ? scope->GetGraph() : nullptr, graph);
}

HRESULT TrevalonGNServices::GetBody(ZORBaseUnknown* element, ZORBody_var& body) {
  const ZORBaseUnknown_var kept = element;  // `body` may hold the only reference to `element`
  body = nullptr;
  if (!element) return ArgumentError();
  ZORBrpScope* scope = CastToScope(element);
  if (!scope) {
    const HRESULT code = GetScope(element, &scope);
    // Without a scope this may be the S_FALSE of GetScope, so a code that isn't a failure doesn't
    // promise a body.
    if (!scope) return code;
  }
  body = FromHost([&] { return ZORMfGNServices::GetBody(scope); });
  return body ? S_OK : E_FAIL;
}

HRESULT TrevalonGNServices::GetScopeID(ZORBaseUnknown* element, unsigned int& number) {
  number = 0;
  if (!element) return ArgumentError();
  // A scope or node carries its number itself. For other elements the scope is looked up first,
  // and if there is none, `number` stays 0 and the code of GetScope is returned.
  if (IsAScopeOrNode(element)) return GetBrpEle(element, number);
  ZORBrpScope* scope = nullptr;
  const HRESULT code = GetScope(element, &scope);
  return scope ? GetBrpEle(scope, number) : code;
}

// Reads the number of a scope, or of a feature's result. It changes with the result.
HRESULT TrevalonGNServices::GetBrpEle(ZORBaseUnknown* element, unsigned int& number) {
  number = 0;
  if (!element) return S_FALSE;
  if (const auto* root = dynamic_cast<ZORBrpRoot*>(element)) {
    number = root->GetElementNumber();
    // Zero counts as no number, so it is a failure even though the object was of the right kind.
    return number ? S_OK : E_FAIL;
  }
  if (!ZORIMfScopeAccess_var(element)) return E_FAIL;
  // Calls itself once more with the scope, which then takes the branch above. A feature without a
  // scope passes null and so gets S_FALSE and 0.
  return GetBrpEle(PresentScope(element), number);
}

HRESULT TrevalonGNServices::GetBrpEleStr(ZORBaseUnknown* element, ZORUnicodeString& text) {
  return NumberAsText(&GetBrpEle, element, "*** Not a GenericNaming Object ***", text);
}

HRESULT TrevalonGNServices::CreateOrModifyScopeInfo(ZORBaseUnknown* element, const ZORUnicodeString& name,
                                                    ZOROmxAny& list) {
  ZOROmxAny value;
  // "E" means that there is no scope.
  value.SetString("E");
  // A null element is accepted and stored as "E", just like an element without a scope. If the
  // scope or its number can't be read, the method leaves before `list` is touched.
  if (element) {
    ZORBrpScope* scope = nullptr;
    if (Failed(GetScope(element, &scope))) return E_FAIL;
    unsigned int number = 0;
    if (scope && (Failed(GetScopeID(scope, number)) ||
                  Failed(TrevalonOmxAnyBasicServices::ConvertScopeIdToOmxAny(number, value)))) {
      return E_FAIL;
    }
  }
  return TrevalonOmxAnyBasicServices::SetOmxAny(name, value, list);
}

// ---- Comparison

HRESULT TrevalonGNServices::HasSameScope(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same) {
  same = FALSE;
  if (!first || !second) return ArgumentError();
  ZORBrpScope* firstScope = nullptr;
  ZORBrpScope* secondScope = nullptr;
  if (Failed(GetScope(first, &firstScope)) || Failed(GetScope(second, &secondScope))) return E_FAIL;
  // Two missing scopes would compare as equal pointers, so they are answered with S_FALSE and
  // `same` FALSE. If only one is missing, the comparison below gives FALSE with S_OK.
  if (!firstScope && !secondScope) return S_FALSE;
  same = firstScope == secondScope;
  return S_OK;
}

HRESULT TrevalonGNServices::SameGraph(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same) {
  same = FALSE;
  if (!first || !second) return ArgumentError();
  // An element always shares the graph with itself, even if no graph can be found for it, so this
  // comes before the lookups that would fail.
  same = first->IsEqual(second);
  if (same) return S_OK;
  ZORBrpGraph* firstGraph = nullptr;
  ZORBrpGraph* secondGraph = nullptr;
  if (Failed(GetGraph(first, &firstGraph)) || Failed(GetGraph(second, &secondGraph))) return E_FAIL;
  same = firstGraph == secondGraph;
  return S_OK;
}

HRESULT TrevalonGNServices::SelectingScopeIsScopeOf(ZORBaseUnknown* access, ZORBaseUnknown* feature,
                                                    ZORBoolean& is) {
  is = FALSE;
  if (!access || !feature) return ArgumentError();
  const ZORIBRepAccess_var selection(access);
  ZORBrpScope* const selecting =
      selection ? FromHost([&] { return selection->GetSelectingScope(); }) : nullptr;
  ZORBrpScope* scope = nullptr;
  if (Failed(GetScope(feature, &scope))) return E_FAIL;
  // S_FALSE means that there was nothing to compare, either because `access` is no access or has
  // no selecting scope, or because the feature has no scope.
  if (!selecting || !scope) return S_FALSE;
  is = selecting->IsEqual(scope);
  return S_OK;
}

HRESULT TrevalonGNServices::HasAncestorsOrIsInScope(ZORBaseUnknown* access, ZORBaseUnknown* feature,
                                                    ZORBoolean& is) {
  is = FALSE;
  if (!access || !feature) return ArgumentError();
  const ZORIBRepAccess_var selection(access);
  // Something that isn't an access can't lie in the scope, so this is a plain no and not an error.
  if (!selection) return S_OK;
  const ZORISpecObject_var target(feature);
  is = FromHost([&] { return selection->IsInScopeOf(target); });
  if (is) return S_OK;

  // Otherwise, a cell that the selected one became or came from counts, too.
  ZORListPtrZORIBRepAccess followedAccesses;
  // The host fills the list with raw pointers whose references now belong to this method. They
  // have to be given back on the way out.
  InHostFrame([&] { return selection->GetFollowedBRepAccesses(target, followedAccesses, 0); });
  if (followedAccesses.Size() == 0) return S_OK;
  is = TRUE;
  InHostFrame([&] {
    // These accesses were only made to ask, so the host needn't remember them.
    ZORMfBRepServices::RazAllImpactedSelObjects(target, followedAccesses);
    return S_OK;
  });
  // This must come after the call above, which still uses the pointers in the list.
  for (ZORIBRepAccess* each : followedAccesses) ZORIBRepAccess_var::Adopt(each);  // gives the reference back
  return S_OK;
}

HRESULT TrevalonGNServices::IsABodyLockedByGN(ZORBaseUnknown* feature, ZORBody* body, ZORBoolean& locked) {
  if (!feature || !body) return ArgumentError();
  ZORBrpGraph* const graph = FromHost([&] { return ZORMfGNServices::GetGraph(feature); });
  // Without a graph the question can't be answered. `locked` then keeps the caller's value.
  if (!graph) return E_FAIL;
  // The answer is only ever set to TRUE: callers preset it.
  if (FromHost([&] { return graph->FindScopeAssociatedTo(body); })) locked = TRUE;
  return S_OK;
}

// ---- Bridges

// Returns the answer as 1 or 0, not a result code.
HRESULT TrevalonGNServices::HasBridge(ZORBaseUnknown* element, ZORBoolean& has) {
  // A null element gives FALSE without a call to the host. Both 1 and 0 pass a Succeeded test, so
  // callers should read `has`.
  has = element && FromHost([&] { return ZORMfGNServices::GetBridge(element); });
  return has ? 1 : 0;
}

// Looks for a bridge under the number by which the document knows the feature.
ZORBoolean TrevalonGNServices::OldBridgeAlreadyExistInGraph(ZORBaseUnknown* element) {
  unsigned int number = 0;
  // A number of 0 means that the document doesn't know the feature, so there is nothing to look up
  // in the graph.
  if (!element || Failed(TrevalonBasicServices::GetDiezele(element, number)) || !number) return FALSE;
  ZORBrpGraph* const graph = FromHost([&] { return ZORMfGNServices::GetGraph(element); });
  return graph && FromHost([&] { return graph->GetBridge(number, 0); });
}

// ---- Results taken from another feature

// S_OK and a null scope when the geometry has no result.
HRESULT TrevalonGNServices::CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                                        ZORSoftwareConfiguration*, ZORBrpScope** scope,
                                                        unsigned int mode) {
  *scope = nullptr;
  if (!feature || !geometry) return E_INVALIDARG;
  const ZORIMfScopeAccess_var target(feature);
  if (!target || !ZORIMfScopeAccess_var(geometry)) return E_FAIL;
  const ZORBrpScope* const source = PresentScope(geometry);
  if (!source) return S_OK;
  constexpr unsigned char noCopies = 4;
  // A source scope with this status bit set is refused before anything is created on the feature.
  if (source->GetStatus() & noCopies) return E_FAIL;

  *scope = target->CreateScopeAndNodes(ZORISpecObject_var(geometry));
  if (!*scope) return E_FAIL;
  constexpr unsigned int delegated = ZORMbiUpdateScopeAndNode_ManageDelegatedBRepFeatureAtUpdate;
  // All bits of the flag must be set in `mode`, not just some of them. Without it the work ends
  // with the new scope.
  if ((mode & delegated) != delegated) return S_OK;
  const ZORIMmiMechanicalFeature_var coloured(feature);
  // If this step fails, the scope has already been created and `*scope` still points to it.
  return coloured ? ZORMmrColorOnNodeServices::ManageDelegatedBRepFeatureAtUpdate(coloured) : E_FAIL;
}

HRESULT TrevalonGNServices::CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                                        ZORSoftwareConfiguration* configuration,
                                                        ZORBody_var& body, unsigned int mode) {
  body = nullptr;
  ZORBrpScope* scope = nullptr;
  const HRESULT code = InHostFrame(
      [&] { return CreateScopeAndNodesFromGeom(feature, geometry, configuration, &scope, mode); });
  // Whatever has failed so far is answered like a wrong argument.
  if (Failed(code)) return ArgumentError();
  // The code of GetBody isn't needed, because the test of `body` below covers it. Geometry without
  // a result leaves `scope` null, so this overload ends with E_FAIL where the others give S_OK.
  if (scope) GetBody(scope, body);
  return body && TrevalonGeometryServices::CheckValidBody(body, feature, -1) ? S_OK : E_FAIL;
}

HRESULT TrevalonGNServices::CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                                        ZORSoftwareConfiguration* configuration,
                                                        unsigned int mode) {
  // The caller doesn't want the scope, but the overload that does the work writes to this pointer
  // without a null test.
  ZORBrpScope* dropped = nullptr;
  return InHostFrame(
      [&] { return CreateScopeAndNodesFromGeom(feature, geometry, configuration, &dropped, mode); });
}

HRESULT TrevalonGNServices::DeleteScope(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  const ZORIMfScopeAccess_var access(feature);
  if (!access) return E_FAIL;
  const ZORBrpScope* const scope = PresentScope(feature);
  ZORUnicodeString number;
  // The number is read now, while the scope exists, and only if tracing is on. Afterwards the
  // feature has no scope to read it from.
  const bool traces =
      scope && ZOREFunctionalDebugServicesAdpt::Debug("Scope") && Succeeded(GetBrpEleStr(feature, number));
  const bool existed = scope != nullptr;  // the scope is gone afterwards
  const HRESULT code = InHostFrame([&] {
    access->DeleteScope();
    // The host is asked to delete even when no scope was found, and S_FALSE then tells that there
    // was none.
    return existed ? S_OK : S_FALSE;
  });
  if (traces) {
    ZORTrace(ZORTraceKind::Information,
             (Failed(code) ? "***Error*** in Delete Scope *" : "*XUM* Delete Scope *") + number + " of " +
                 ZOREFunctionalDebugServicesAdpt::DumpOBJ(feature, 0));
  }
  return code;
}

HRESULT TrevalonGNServices::UpdateScopeAndNodes(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                                ZORSoftwareConfiguration* configuration,
                                                ZORMfErrUpdate*& error, unsigned int mode) {
  error = nullptr;
  if (!geometry) return ArgumentError();
  ZORError* raised = nullptr;
  const HRESULT code = InHostFrame(raised, [&] {
    // The old scope goes first and isn't restored if the creation fails. When `geometry` has no
    // result, the feature ends up without a scope and the answer is still S_OK.
    if (Failed(DeleteScope(feature))) return E_FAIL;
    ZORBrpScope* dropped = nullptr;
    return CreateScopeAndNodesFromGeom(feature, geometry, configuration, &dropped, mode);
  });
  // `error` is filled only when the host has raised an error. Other failures return their code
  // with `error` null.
  if (!raised) return code;
  // The update error is made from `raised`, so this has to happen before `raised` is flushed.
  error = ZORMbiErrorServices::CreateUpdateError(feature, raised, ZORMbiErrorMngtType_New);
  raised->Flush();
  return E_FAIL;
}

// ---- Kinds

ZORBoolean TrevalonGNServices::IsAScopeOrNode(ZORBaseUnknown* element) {
  // Null gives FALSE, since a dynamic_cast of a null pointer is null. The casts below pass null
  // through in the same way, which lets callers chain them without a test.
  return dynamic_cast<ZORBrpRoot*>(element) != nullptr;
}

ZORBrpObject* TrevalonGNServices::CastToNode(ZORBaseUnknown* element) {
  return dynamic_cast<ZORBrpObject*>(element);
}
ZORBrpScope* TrevalonGNServices::CastToScope(ZORBaseUnknown* element) {
  return dynamic_cast<ZORBrpScope*>(element);
}
ZORBrpGraph* TrevalonGNServices::CastToGraph(ZORBaseUnknown* element) {
  return dynamic_cast<ZORBrpGraph*>(element);
}
