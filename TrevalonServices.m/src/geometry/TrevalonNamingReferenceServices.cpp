#include "TrevalonNamingReferenceServices.h"

#include "ArgumentError.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "NamingReferences.h"
#include "TrevalonGNServices.h"
#include "ZORIBRepAccess.h"
#include "ZORIJournalingSpec.h"
#include "ZORIMfBRep.h"
#include "ZORISpecObject.h"
#include "ZORMfBRepServices.h"
#include "ZORNamingEtiquette.h"

namespace {

using References = std::vector<ZORNamingReference_var>;

const ZORNamingEtiquette* AsLabel(const ZORNamingReference* reference) {
  return dynamic_cast<const ZORNamingEtiquette*>(reference);
}

// Empty for a label without kind.
ZORUnicodeString KindOf(const ZORNamingEtiquette& label) {
  ZORNamingReference_var kind;
  label.GetKind(kind.Receive());
  return kind ? kind->GetPrintable().GetPrintable() : ZORUnicodeString();
}

References ChildrenOf(const ZORNamingEtiquette& label) {
  References children;
  const std::unique_ptr<ZORListPtrZORNamingReference> list(label.GetChildren());
  if (!list) return children;
  for (ZORNamingReference* child : *list) children.push_back(ZORNamingReference_var::Adopt(child));
  return children;
}

bool IsSurface(const ZORUnicodeString& kind) { return kind == "FSur" || kind == "RSur"; }
bool IsEdge(const ZORUnicodeString& kind) { return kind == "FEdge" || kind == "REdge"; }

// S_OK when there are children and each one counts; all are looked at.
template <class Counts>
HRESULT EachChild(const ZORNamingEtiquette& label, const Counts& counts) {
  const References children = ChildrenOf(label);
  bool all = !children.empty();
  for (const ZORNamingReference_var& child : children) all &= child && counts(*child);
  return all ? S_OK : E_FAIL;
}

struct NameAndSupports {
  ZORNamingReference_var name;
  ZORListValZORBaseUnknown_var supports;
};

// Reads the name of a BRep feature or an access and, if wanted, its supports.
NameAndSupports Read(ZORBaseUnknown* brep, bool withSupports) {
  NameAndSupports read;
  const ZORIMfBRep_var feature(brep);
  const ZORIBRepAccess_var access(feature ? nullptr : brep);
  InHostFrame([&] {
    if (feature) return feature->GetLabel(read.name.Receive());
    return access ? access->GetNamingReference(read.name.Receive()) : E_FAIL;
  });
  if (!withSupports) return read;
  InHostFrame([&] {
    if (feature) return feature->GetSupportFeatures(read.supports);
    return access ? access->GetSupportFeatures(read.supports) : E_FAIL;
  });
  return read;
}

bool HasDimension(const ZORBaseUnknown_var& feature, short dimension) {
  if (dimension == -1) return true;
  return dimension >= 0 && dimension <= 3 &&
         ZORMfBRepServices::GetDimension(ZORISpecObject_var(feature)) == dimension;
}

}  // namespace

HRESULT TrevalonNamingReferenceServices::CompareNamingReference(ZORNamingReference* first,
                                                                ZORNamingReference* second,
                                                                ZORBoolean& equal) {
  equal = FALSE;
  if (!first || !second) return ArgumentError();
  equal = first == second || first->IsEqual(second);
  if (equal) return S_OK;
  const ZORNamingPrintable text = first->GetPrintable();
  const ZORNamingPrintable other = second->GetPrintable();
  equal = text.Length() == other.Length() && text.GetPrintable() == other.GetPrintable();
  return S_OK;
}

HRESULT TrevalonNamingReferenceServices::LocateNamingReferenceInList(
    ZORNamingReference* reference, const ZORListPtrZORNamingReference& references, int& position) {
  position = 0;
  if (!reference) return ArgumentError();
  if (references.Size() == 0) return E_FAIL;
  bool all = true;
  for (int i = 1; i <= references.Size(); ++i) {
    ZORBoolean equal = FALSE;
    if (!references[i]) {
      all = false;
    } else if (CompareNamingReference(references[i], reference, equal); equal) {
      position = i;
      return S_OK;
    }
  }
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonNamingReferenceServices::GetBRepNamingReference(ZORBaseUnknown* brep,
                                                                ZORNamingReference** reference,
                                                                ZORListValZORBaseUnknown_var* supports,
                                                                short dimension) {
  if (reference) *reference = nullptr;
  if (!brep || !reference) return ArgumentError();
  NameAndSupports read = Read(brep, supports != nullptr);
  for (const ZORBaseUnknown_var& support : read.supports) {
    if (support && !supports->Locate(support) && HasDimension(support, dimension)) supports->Append(support);
  }
  return read.name ? HandOut(read.name, reference) : E_FAIL;
}

HRESULT TrevalonNamingReferenceServices::GetBRepNamingReference(const ZORListValZORBaseUnknown_var& breps,
                                                                ZORListPtrZORNamingReference& references,
                                                                ZORListValZORBaseUnknown_var* supports,
                                                                short dimension) {
  if (breps.Size() == 0) return E_FAIL;
  return ForEach(breps, [&](ZORBaseUnknown& brep) {
    ZORNamingReference* reference = nullptr;
    const HRESULT code = GetBRepNamingReference(&brep, &reference, supports, dimension);
    if (reference) references.Append(reference);
    return code;
  });
}

// ---- Nodes

HRESULT TrevalonNamingReferenceServices::GetListOfNodeNamingReference(ZORNamingReference* reference,
                                                                      ZORListPtrZORNamingReference& nodes) {
  if (!reference) return ArgumentError();
  const ZORNamingEtiquette* const label = AsLabel(reference);
  const ZORUnicodeString kind = label ? KindOf(*label) : ZORUnicodeString();
  if (kind.IsEmpty()) return E_FAIL;

  // Children of the followed kind must lead to nodes. Leaves, and labels of other kinds, are accepted as they
  // are.
  const auto follow = [&](const char* followed) {
    return [&nodes, followed](ZORNamingReference& child) {
      const ZORNamingEtiquette* const below = AsLabel(&child);
      if (!below) return true;
      const ZORUnicodeString childKind = KindOf(*below);
      if (childKind == followed) return Succeeded(GetListOfNodeNamingReference(&child, nodes));
      return !childKind.IsEmpty();
    };
  };
  if (IsSurface(kind)) return EachChild(*label, follow("Face"));
  if (kind == "Face") {
    return EachChild(*label, [&](ZORNamingReference& child) {
      const ZORNamingEtiquette* const group = AsLabel(&child);
      if (!group || KindOf(*group) != "AtLeastOneNoSharedIncluded") return follow("Brp")(child);
      return Succeeded(EachChild(
          *group, [&](ZORNamingReference& member) { return AsLabel(&member) && follow("Brp")(member); }));
    });
  }
  if (kind != "Brp") return S_FALSE;
  reference->AddRef();
  nodes.Append(reference);
  return S_OK;
}

HRESULT TrevalonNamingReferenceServices::GetListOfNodeNamingReference(ZORIMfBRep* brep,
                                                                      ZORListPtrZORNamingReference& nodes) {
  if (!brep) return ArgumentError();
  const ZORNamingReference_var name = Read(brep, false).name;
  if (!name) return E_FAIL;
  const ZORNamingEtiquette* const label = AsLabel(name);
  if (!label) return S_FALSE;
  const ZORUnicodeString kind = KindOf(*label);
  if (kind.IsEmpty()) return E_FAIL;
  if (IsSurface(kind)) return GetListOfNodeNamingReference(name.Get(), nodes);
  if (!IsEdge(kind)) return S_FALSE;
  return EachChild(*label, [&](ZORNamingReference& child) {
    return !AsLabel(&child) || Succeeded(GetListOfNodeNamingReference(&child, nodes));
  });
}

HRESULT TrevalonNamingReferenceServices::GetNodeNamingReference(ZORBaseUnknown* access,
                                                                ZORNamingReference** node) {
  if (node) *node = nullptr;
  if (!access || !node) return ArgumentError();
  const ZORIBRepAccess_var selection(access);
  if (!selection || !FromHost([&] { return selection->HasNamingReference(); })) return E_FAIL;
  const ZORNamingReference_var name = Read(access, false).name;
  NamingReferences nodes;
  if (!name || Failed(GetListOfNodeNamingReference(name.Get(), nodes.list)) || nodes.list.Size() == 0) {
    return E_FAIL;
  }
  ZORNamingReference_var first = nodes.list[1];
  return HandOut(first, node);
}

HRESULT TrevalonNamingReferenceServices::GetListOfNodeNamingReference(
    const ZORListValZORBaseUnknown_var& accesses, ZORListPtrZORNamingReference& nodes) {
  if (accesses.Size() == 0) return ArgumentError();
  return ForEach(accesses, [&](ZORBaseUnknown& access) {
    ZORNamingReference* node = nullptr;
    const HRESULT code = GetNodeNamingReference(&access, &node);
    if (node) nodes.Append(node);
    return code;
  });
}

// ---- Makers

HRESULT TrevalonNamingReferenceServices::RetrieveAllInitialFeatureSupportInNamingReference(
    ZORNamingReference* reference, const ZORListValZORUnicodeString& names, ZORUnicodeString& kind,
    ZORRawCollint& positions) {
  if (!reference) return ArgumentError();
  const ZORNamingEtiquette* const label = AsLabel(reference);
  if (!label) {
    if (kind != "Face") return S_FALSE;
    kind = "";  // the other leaves of the label don't count
    const int position = names.Locate(reference->GetPrintable().GetPrintable());
    if (!position) return E_FAIL;
    positions.Append(position);
    return S_OK;
  }
  const ZORUnicodeString own = KindOf(*label);
  if (own.IsEmpty()) return E_FAIL;
  ZORUnicodeString kindBelow = own == "Face" ? own : kind;
  if (ChildrenOf(*label).empty()) return S_FALSE;
  return EachChild(*label, [&](ZORNamingReference& child) {
    return Succeeded(RetrieveAllInitialFeatureSupportInNamingReference(&child, names, kindBelow, positions));
  });
}

HRESULT TrevalonNamingReferenceServices::RetrieveListOfGeneratorSupportInNamingReference(
    const ZORListPtrZORNamingReference& references, const ZORListValZORBaseUnknown_var& supports,
    ZORRawCollint& referencePositions, ZORRawCollint& supportPositions) {
  if (supports.Size() == 0 || references.Size() == 0) return E_FAIL;
  ZORListValZORUnicodeString names;
  for (const ZORBaseUnknown_var& support : supports) {
    const ZORIJournalingSpec_var named(support);
    names.Append(named ? named->GetJournalingName() : ZORUnicodeString());
    if (names[names.Size()].IsEmpty()) return E_FAIL;
  }
  bool all = true;
  for (int i = 1; i <= references.Size(); ++i) {
    ZORUnicodeString kind = "Root";
    ZORRawCollint found;
    if (!references[i] ||
        Failed(RetrieveAllInitialFeatureSupportInNamingReference(references[i], names, kind, found))) {
      all = false;
      continue;
    }
    for (const int position : found) {
      referencePositions.Append(i);
      supportPositions.Append(position);
    }
  }
  return all ? S_OK : E_FAIL;
}

// ---- Accesses on results to connect

HRESULT TrevalonNamingReferenceServices::CreateBRepAccessOnFRTCIfExist(ZORNamingReference* node,
                                                                       ZORBaseUnknown* frtc,
                                                                       ZORIBRepAccess** access) {
  if (access) *access = nullptr;
  if (!node || !frtc || !access) return ArgumentError();
  ZORListValZORBaseUnknown_var faces;
  if (Failed(TrevalonGNServices::CreateAllFollowedBRepAccess(frtc, faces, nullptr, ZORIBRepAccess::ClassId(),
                                                             ZORMbiSelectObject_DropEqualLabels))) {
    return E_FAIL;
  }
  bool all = true;
  for (const ZORBaseUnknown_var& face : faces) {
    ZORNamingReference_var own;
    if (!face || Failed(GetNodeNamingReference(face, &own.Receive()))) {
      all = false;
      continue;
    }
    ZORBoolean equal = FALSE;
    CompareNamingReference(own, node, equal);
    ZORIBRepAccess_var found(equal ? face : nullptr);
    if (found) return HandOut(found, access);
  }
  return all ? S_FALSE : E_FAIL;
}

HRESULT TrevalonNamingReferenceServices::CreateOrRetrieveBRepAccessOnFRTC(
    ZORNamingReference* node, const ZORListValZORBaseUnknown_var& accesses,
    const ZORListPtrZORNamingReference& nodes, const ZORListValZORBaseUnknown_var& frtcs,
    const ZORListValZORBaseUnknown_var& candidates, ZORBaseUnknown** frtc, ZORIBRepAccess** access) {
  if (frtc) *frtc = nullptr;
  if (access) *access = nullptr;
  if (!node || !frtc || !access) return ArgumentError();
  const int known = accesses.Size();
  if (known == 0 || nodes.Size() != known || frtcs.Size() != known) return E_FAIL;
  int position = 0;
  if (Failed(LocateNamingReferenceInList(node, nodes, position))) return E_FAIL;

  ZORIBRepAccess_var found(position ? accesses[position] : nullptr);
  ZORBaseUnknown_var place = position ? frtcs[position] : nullptr;
  for (int i = 1; !position && !found && i <= candidates.Size(); ++i) {
    if (!candidates[i]) continue;
    CreateBRepAccessOnFRTCIfExist(node, candidates[i], &found.Receive());
    if (found) place = candidates[i];
  }
  if (!found || !place) return E_FAIL;
  HandOut(found, access);
  return HandOut(place, frtc);
}
