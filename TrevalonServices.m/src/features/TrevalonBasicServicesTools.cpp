// Tools, which are bodies and sets: their kinds, where they are, and new ones.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "HostFrame.h"
#include "ReturnNewError.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "ZORIBasicTool.h"
#include "ZORIContainer.h"
#include "ZORIMbiInternalMngt.h"
#include "ZORIMechanicalFeature.h"
#include "ZORIMechanicalRootFactory.h"
#include "ZORIMechanicalRootFactoryPriv.h"
#include "ZORIMmiSetServices.h"
#include "ZORIPrtPart.h"
#include "ZORMbiErrorObjServices.h"
#include "ZORMbiErrorServices.h"
#include "ZORMmiImplementServicesAccess.h"

namespace {

ZORIMmiSetServices_var SetServices() {
  ZORIMmiSetServices_var services;
  return Succeeded(ZORMmiImplementServicesAccess::CreateMmiSetServices(services.Receive())) ? services
                                                                                            : nullptr;
}

// The host's test for each kind of tool.
struct KindTest {
  ZORMbiToolType type;
  HRESULT (*ask)(ZORIMmiSetServices& services, const ZORBaseUnknown_var& object);
};
constexpr KindTest KindTests[] = {
    {ZORMbiToolType_GeometricalSet,
     [](auto& services, auto& object) { return services.IsAGeometricalSet(object, FALSE); }},
    {ZORMbiToolType_OrderedGeometricalSet,
     [](auto& services, auto& object) { return services.IsAnOrderedGeometricalSet(object, FALSE); }},
    {ZORMbiToolType_MechanicalTool,
     [](auto& services, auto& object) { return services.IsAMechanicalTool(object); }},
    {ZORMbiToolType_HybridBody, [](auto& services, auto& object) { return services.IsAnHybridBody(object); }},
    {ZORMbiToolType_SolidBody, [](auto& services, auto& object) { return services.IsASolidBody(object); }},
    {ZORMbiToolType_SurfacicSet,
     [](auto& services, auto& object) { return services.IsASurfacicSet(object, FALSE); }},
    {ZORMbiToolType_AnyGeometricalSet,
     [](auto& services, auto& object) {
       return services.IsAGeometricalSetOrAnOrderedGeometricalSet(object, FALSE);
     }},
};

// The kinds as a set of bits, one for each.
constexpr unsigned int Kinds(std::initializer_list<ZORMbiToolType> types) {
  unsigned int kinds = 0;
  for (const ZORMbiToolType type : types) kinds |= 1u << type;
  return kinds;
}
// The kinds of tools that the content of a tool may go to. Those in `hybrid` count only while hybrid bodies
// and ordered sets are switched on.
struct Destinations {
  ZORMbiToolType source;
  unsigned int always;
  unsigned int hybrid;
};
constexpr Destinations DestinationsOf[] = {
    {ZORMbiToolType_GeometricalSet, Kinds({ZORMbiToolType_GeometricalSet, ZORMbiToolType_MechanicalTool}), 0},
    {ZORMbiToolType_OrderedGeometricalSet, 0,
     Kinds({ZORMbiToolType_OrderedGeometricalSet, ZORMbiToolType_HybridBody})},
    {ZORMbiToolType_MechanicalTool, Kinds({ZORMbiToolType_GeometricalSet, ZORMbiToolType_MechanicalTool}), 0},
    {ZORMbiToolType_HybridBody, 0, Kinds({ZORMbiToolType_OrderedGeometricalSet, ZORMbiToolType_HybridBody})},
    {ZORMbiToolType_SolidBody, Kinds({ZORMbiToolType_MechanicalTool}), Kinds({ZORMbiToolType_HybridBody})},
    {ZORMbiToolType_SurfacicSet, Kinds({ZORMbiToolType_GeometricalSet}),
     Kinds({ZORMbiToolType_OrderedGeometricalSet, ZORMbiToolType_HybridBody})},
    {ZORMbiToolType_AnyGeometricalSet, Kinds({ZORMbiToolType_GeometricalSet}),
     Kinds({ZORMbiToolType_OrderedGeometricalSet})},
};

ZORISpecObject_var MechanicalFatherOf(const ZORISpecObject_var& feature) {
  const ZORIMechanicalFeature_var mechanical(feature);
  ZORISpecObject_var father;
  if (mechanical) mechanical->GetMechanicalFather(father.Receive());
  return father ? father : FatherOf(feature);
}

// Makes a tool with the host's factories. E_FAIL when the father refuses it; the host may also raise an
// error.
HRESULT MakeToolOfType(const ZORIContainer_var& container, ZORMbiToolType type, const ZORUnicodeString& name,
                       ZORISpecObject* father, int position, ZORIBasicTool_var& tool) {
  const ZORIMechanicalRootFactory_var sets(container);
  const ZORIMechanicalRootFactoryPriv_var bodies(container);
  switch (type) {
    case ZORMbiToolType_OrderedGeometricalSet:
      return sets->CreateOrderedGeometricalSet(name, father, tool.Receive(), position);
    case ZORMbiToolType_MechanicalTool:
    case ZORMbiToolType_HybridBody: {
      const ZORBoolean hybrid = type == ZORMbiToolType_HybridBody ? TRUE : FALSE;
      return position < 0 ? bodies->CreateBody(name, father, hybrid, tool.Receive())
                          : bodies->CreateBody(name, father, position, hybrid, tool.Receive());
    }
    case ZORMbiToolType_SolidBody:
      tool =
          position < 0 ? sets->CreateSolidBody(name, father) : sets->CreateSolidBody(name, father, position);
      return tool ? S_OK : E_FAIL;
    default:
      return sets->CreateGeometricalSet(name, father, tool.Receive(), position);
  }
}

// Reports that the tool can't be made in the destination. If there is a last error already, that one is kept,
// and no new one is made. For a solid body, a new error is always made.
HRESULT TellInvalidDestination(const ZORISpecObject_var& destination, ZORMbiToolType type, HRESULT failure) {
  if (type != ZORMbiToolType_SolidBody && ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, failure)) {
    return E_FAIL;
  }
  return ReturnNewError(&ZORMbiErrorObjServices::NewError_0101_InvalidDestination, destination, "");
}

// Deletes a tool that got no father: it would stay in the document where nobody finds it.
HRESULT DeleteNotAggregated(const ZORISpecObject_var& tool) {
  ZORError* const error = ZORMbiErrorObjServices::NewError_0102_NotAggregated(__FILE__, __LINE__, tool, "");
  TrevalonBasicServices::DeleteFeature(tool);
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
}

}  // namespace

HRESULT TrevalonBasicServices::IsATool(ZORBaseUnknown* object, ZORMbiToolType type, ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  if (type == ZORMbiToolType_Any) {
    answer = ZORIBasicTool_var(object) ? TRUE : FALSE;
    return S_OK;
  }
  for (const KindTest& test : KindTests) {
    if (test.type != type) continue;
    const ZORIMmiSetServices_var services = SetServices();
    if (!services) return E_FAIL;
    answer = test.ask(*services, object) == S_OK ? TRUE : FALSE;
    return S_OK;
  }
  return E_FAIL;
}

HRESULT TrevalonBasicServices::IsAGeometricalSet(ZORBaseUnknown* object, ZORBoolean& answer) {
  return IsATool(object, ZORMbiToolType_GeometricalSet, answer);
}
HRESULT TrevalonBasicServices::IsAnOrderedGeometricalSet(ZORBaseUnknown* object, ZORBoolean& answer) {
  return IsATool(object, ZORMbiToolType_OrderedGeometricalSet, answer);
}
HRESULT TrevalonBasicServices::IsAGeometricalSetOrAnOrderedGeometricalSet(ZORBaseUnknown* object,
                                                                          ZORBoolean& answer) {
  return IsATool(object, ZORMbiToolType_AnyGeometricalSet, answer);
}
HRESULT TrevalonBasicServices::IsASurfacicSet(ZORBaseUnknown* object, ZORBoolean& answer) {
  return IsATool(object, ZORMbiToolType_SurfacicSet, answer);
}
HRESULT TrevalonBasicServices::IsASolidBody(ZORBaseUnknown* object, ZORBoolean& answer) {
  return IsATool(object, ZORMbiToolType_SolidBody, answer);
}
HRESULT TrevalonBasicServices::IsAMechanicalTool(ZORBaseUnknown* object, ZORBoolean& answer) {
  return IsATool(object, ZORMbiToolType_MechanicalTool, answer);
}
HRESULT TrevalonBasicServices::IsAnHybridBody(ZORBaseUnknown* object, ZORBoolean& answer) {
  return IsATool(object, ZORMbiToolType_HybridBody, answer);
}

ZORBoolean TrevalonBasicServices::IsPrivateTool(ZORBaseUnknown* object) {
  const ZORIMmiSetServices_var services = SetServices();
  return services && services->IsPrivateTool(object) == S_OK ? TRUE : FALSE;
}

HRESULT TrevalonBasicServices::GetToolType(ZORBaseUnknown* tool, ZORMbiToolType& type) {
  type = ZORMbiToolType_None;
  if (!tool) return ArgumentError();
  if (const ZORIMbiInternalMngt_var management(tool); management) {
    const HRESULT told = management->GetToolType(type);
    if (told == S_OK) return S_OK;
    type = ZORMbiToolType_None;
    // By S_FALSE, E_NOTIMPL or E_NOINTERFACE the tool leaves the question to the tests below.
    if (told != S_FALSE && told != E_NOTIMPL && told != E_NOINTERFACE) return E_FAIL;
  }
  for (const ZORMbiToolType candidate : {ZORMbiToolType_GeometricalSet, ZORMbiToolType_OrderedGeometricalSet,
                                         ZORMbiToolType_MechanicalTool, ZORMbiToolType_HybridBody}) {
    ZORBoolean is = FALSE;
    if (Failed(IsATool(tool, candidate, is))) return S_FALSE;
    if (!is) continue;
    type = candidate;
    return S_OK;
  }
  return S_FALSE;
}

HRESULT TrevalonBasicServices::IsACompatibleToolType(ZORMbiToolType source, ZORMbiToolType destination,
                                                     ZORBoolean& compatible) {
  compatible = FALSE;
  for (const Destinations& row : DestinationsOf) {
    if (row.source != source) continue;
    const auto isAmong = [&](unsigned int kinds) {
      return destination > ZORMbiToolType_None && destination <= ZORMbiToolType_AnyGeometricalSet &&
             (kinds & Kinds({destination}));
    };
    compatible = isAmong(row.always) ||
                 (isAmong(row.hybrid) && TrevalonDynamicFlagsServices::HybridBodyAndOGSForDebug());
    return S_OK;
  }
  return E_FAIL;
}

HRESULT TrevalonBasicServices::IsAnApplicativePrivateTool(ZORBaseUnknown* tool, ZORBaseUnknown* application,
                                                          ZORBoolean& answer) {
  answer = FALSE;
  if (!tool || !application) return ArgumentError();
  const ZORIMbiInternalMngt_var management(tool);
  const HRESULT told =
      management ? management->IsAnApplicativePrivateTool(application, answer) : E_NOINTERFACE;
  if (Succeeded(told)) return told;
  answer = FALSE;
  return told == E_NOTIMPL || told == E_NOINTERFACE ? S_OK : E_FAIL;
}

HRESULT TrevalonBasicServices::IsAPartBody(ZORBaseUnknown* tool, ZORBoolean& answer) {
  answer = FALSE;
  if (!tool) return ArgumentError();
  if (!ZORIBasicTool_var(tool)) return S_FALSE;
  ZORIPrtPart_var part;
  ZORISpecObject_var body;
  if (Succeeded(GetPart(tool, &part.Receive())) && part) part->GetPartBody(body.Receive());
  if (!body) return E_FAIL;
  answer = body == tool ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonBasicServices::IsAExternalReferencesTool(ZORBaseUnknown* tool, ZORBoolean& answer) {
  answer = FALSE;
  if (!tool) return ArgumentError();
  const ZORIPrtPart_var part(TrevalonDocumentServices::GetPart(tool));
  if (!part) return E_FAIL;
  // The host's interface knows a first and a second set of external references.
  for (const int rank : {1, 2}) {
    ZORISpecObject_var references;
    part->GetExternalReferencesTool(rank, references.Receive());
    if (references == tool) answer = TRUE;
  }
  return S_OK;
}

HRESULT TrevalonBasicServices::GetMasterFatherTool(ZORBaseUnknown* feature, ZORISpecObject** tool,
                                                   ZORMbiToolType type) {
  if (!feature || !tool) return ArgumentError();
  *tool = nullptr;
  ZORISpecObject_var candidate(feature);
  ZORBoolean found = FALSE;
  if (Failed(IsATool(candidate, type, found))) return E_FAIL;
  if (!found) {
    // For a result, the search starts from the feature that makes it.
    const ZORISpecObject_var master = GetMasterFeature(feature, ZORMfMasterType_Owner);
    if (master) candidate = master;
  }
  while (!found) {
    candidate = MechanicalFatherOf(candidate);
    if (!candidate || Failed(IsATool(candidate, type, found))) return E_FAIL;
  }
  return HandOut(candidate, tool);
}

HRESULT TrevalonBasicServices::CreateTool(ZORBaseUnknown* container, ZORBaseUnknown* object,
                                          ZORMbiToolType type, const ZORUnicodeString& name,
                                          ZORBaseUnknown* father, ZORIBasicTool** tool, int position) {
  if (!object || !tool) return ArgumentError();
  *tool = nullptr;
  const ZORISpecObject_var part = TrevalonDocumentServices::GetPart(object);
  if (!ZORIPrtPart_var(part)) return E_FAIL;
  const ZORIContainer_var home = container ? ZORIContainer_var(container) : GetSpecContainer(part);
  ZORISpecObject_var destination(father);
  if (!destination) destination = part;
  if (!(TrevalonDocumentServices::GetPart(destination) == part)) return E_FAIL;
  if (type < ZORMbiToolType_GeometricalSet || type > ZORMbiToolType_AnyGeometricalSet) return E_FAIL;
  if (!ZORIMechanicalRootFactory_var(home) || !ZORIMechanicalRootFactoryPriv_var(home)) return E_FAIL;

  ZORIBasicTool_var made;
  ZORError* raised = nullptr;
  const HRESULT result =
      InHostFrame(raised, [&] { return MakeToolOfType(home, type, name, destination, position, made); });
  if (raised) return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, raised);
  if (Failed(result)) return TellInvalidDestination(destination, type, result);
  if (!made) return E_FAIL;
  if (!FatherOf(made)) return DeleteNotAggregated(made);
  return HandOut(made, tool);
}

HRESULT TrevalonBasicServices::CreateTool(ZORBaseUnknown* object, ZORMbiToolType type,
                                          const ZORUnicodeString& name, ZORBaseUnknown* father,
                                          ZORIBasicTool** tool, int position) {
  return CreateTool(nullptr, object, type, name, father, tool, position);
}

HRESULT TrevalonBasicServices::CreateTool(ZORBaseUnknown* container, ZORBaseUnknown* object,
                                          ZORBaseUnknown* father, int position, ZORMbiToolType type,
                                          ZORBoolean makeCurrent, ZORISpecObject** tool) {
  if (!object || !tool) return ArgumentError();
  *tool = nullptr;
  const ZORISpecObject_var part = TrevalonDocumentServices::GetPart(object);
  ZORISpecObject_var current;
  if (part && !makeCurrent) GetCurrentFeature(part, &current.Receive());

  ZORIBasicTool_var made;
  if (Failed(CreateTool(container, object, type, "", father, &made.Receive(), position)) || !made) {
    return E_FAIL;
  }
  // The host may have made the new tool current. Unless the caller wants that, the former feature becomes
  // current again.
  if (makeCurrent) current = made;
  if (current) SetCurrentFeature(current, part);
  ZORISpecObject_var feature(made);
  return HandOut(feature, tool);
}
