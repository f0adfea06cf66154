/*
 * Compares BRep names and takes them apart. A name is a tree of labels and leaves, and the kinds
 * of its labels steer the search: from "FSur" or "RSur" through "Face" down to "Brp", whose labels
 * are the nodes. ReadBRepName fetches a name from the host; the node methods search it, the maker
 * methods match its leaves with journaling names, and the access methods compare nodes to find a
 * face on another result. Positions in lists count from 1, and 0 means not found. S_FALSE passes
 * as success, so callers have to look at the output as well.
 */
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

// Null for a leaf, that is, a reference which isn't a label. A null reference gives null too,
// since dynamic_cast lets it through.
const ZORNamingEtiquette* AsLabel(const ZORNamingReference* reference) {
  return dynamic_cast<const ZORNamingEtiquette*>(reference);
}

// Reads the kind of a label. Empty when it has none.
ZORUnicodeString KindOf(const ZORNamingEtiquette& label) {
  ZORNamingReference_var kind;
  label.GetKind(kind.Receive());
  return kind ? kind->GetPrintable().GetPrintable() : ZORUnicodeString();
}

// The unique_ptr deletes the list that GetChildren made, while its elements move into smart
// pointers. A missing list looks like an empty one. Null children are kept as entries, so that
// CheckEachChild can count them as failures.
References ChildrenOf(const ZORNamingEtiquette& label) {
  References children;
  const std::unique_ptr<ZORListPtrZORNamingReference> list(label.GetChildren());
  if (!list) return children;
  for (ZORNamingReference* child : *list) children.push_back(ZORNamingReference_var::Adopt(child));
  return children;
}

// "RSur" and "REdge" name a piece of a face or edge; "FSur" and "FEdge" mean all its pieces.
bool IsSurface(const ZORUnicodeString& kind) { return kind == "FSur" || kind == "RSur"; }
bool IsEdge(const ZORUnicodeString& kind) { return kind == "FEdge" || kind == "REdge"; }

// Calls `counts` for each child of the label. S_OK when there are children, and all answers are yes.
template <class Counts>
HRESULT CheckEachChild(const ZORNamingEtiquette& label, const Counts& counts) {
  const References children = ChildrenOf(label);
  bool all = !children.empty();
  // The &= doesn't stop at the first no, so `counts` can go on collecting from later children.
  // With the answers yes, no, yes the result is E_FAIL, yet whatever the third child appended
  // stays in the caller's list.
  for (const ZORNamingReference_var& child : children) all &= child && counts(*child);
  return all ? S_OK : E_FAIL;
}

// ReadBRepName passes on no error codes: a null name or an empty list of supports is the only sign
// that a read has failed.
struct NameAndSupports {
  ZORNamingReference_var name;
  ZORListValZORBaseUnknown_var supports;
};

// Reads the name of a BRep feature or an access and, if wanted, its supports.
NameAndSupports ReadBRepName(ZORBaseUnknown* brep, bool withSupports) {
  NameAndSupports nameAndSupports;
  // The feature interface takes precedence, and the access is queried only without it. With
  // neither of them, both reads end in E_FAIL and the result stays empty.
  const ZORIMfBRep_var feature(brep);
  const ZORIBRepAccess_var access(feature ? nullptr : brep);
  InHostFrame([&] {
    if (feature) return feature->GetLabel(nameAndSupports.name.Receive());
    return access ? access->GetNamingReference(nameAndSupports.name.Receive()) : E_FAIL;
  });
  if (!withSupports) return nameAndSupports;
  InHostFrame([&] {
    if (feature) return feature->GetSupportFeatures(nameAndSupports.supports);
    return access ? access->GetSupportFeatures(nameAndSupports.supports) : E_FAIL;
  });
  return nameAndSupports;
}

// Whether the feature's result has that dimension, such as 3 for a solid. -1 stands for any.
bool HasDimension(const ZORBaseUnknown_var& feature, short dimension) {
  if (dimension == -1) return true;
  // The range is tested first, so 4 or -2 matches nothing, and GetDimension isn't asked.
  return dimension >= 0 && dimension <= 3 &&
         ZORMfBRepServices::GetDimension(ZORISpecObject_var(feature)) == dimension;
}

}  // namespace

HRESULT TrevalonNamingReferenceServices::CompareNamingReference(ZORNamingReference* first,
                                                                ZORNamingReference* second,
                                                                ZORBoolean& equal) {
  // Set before the arguments are checked, so that callers who ignore the code, such as
  // CreateBRepAccessOnFRTCIfExist, take a null reference as unequal. S_OK says only that the
  // comparison took place.
  equal = FALSE;
  if (!first || !second) return ArgumentError();
  equal = first == second || first->IsEqual(second);
  if (equal) return S_OK;
  // Names that read alike are equal, too.
  const ZORNamingPrintable text = first->GetPrintable();
  const ZORNamingPrintable other = second->GetPrintable();
  equal = text.Length() == other.Length() && text.GetPrintable() == other.GetPrintable();
  return S_OK;
}

// Stops at the first equal entry. In the list A, null, B, a search for B gives position 3 and
// S_OK, while one for C gives 0 and E_FAIL, because the null entry might have been C. In the list
// A, B, the search for C gives 0 and S_OK, so callers must test the position, not just the code.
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
  // The reference isn't in the list. That is only certain without null entries.
  return all ? S_OK : E_FAIL;
}

// The returned code depends on the name alone. Supports that can't be read leave `supports` as it
// was and don't turn the answer into a failure.
HRESULT TrevalonNamingReferenceServices::GetBRepNamingReference(ZORBaseUnknown* brep,
                                                                ZORNamingReference** reference,
                                                                ZORListValZORBaseUnknown_var* supports,
                                                                short dimension) {
  if (reference) *reference = nullptr;
  if (!brep || !reference) return ArgumentError();
  NameAndSupports nameAndSupports = ReadBRepName(brep, supports != nullptr);
  // Without a list from the caller no supports were read, so the loop has no passes and `supports`
  // isn't dereferenced. Locate keeps out those already listed, also from earlier calls with the
  // same list: two edges of one feature add it once.
  for (const ZORBaseUnknown_var& support : nameAndSupports.supports) {
    if (support && !supports->Locate(support) && HasDimension(support, dimension)) supports->Append(support);
  }
  return nameAndSupports.name ? HandOut(nameAndSupports.name, reference) : E_FAIL;
}

HRESULT TrevalonNamingReferenceServices::GetBRepNamingReference(const ZORListValZORBaseUnknown_var& breps,
                                                                ZORListPtrZORNamingReference& references,
                                                                ZORListValZORBaseUnknown_var* supports,
                                                                short dimension) {
  if (breps.Size() == 0) return E_FAIL;
  return ForEach(breps, [&](ZORBaseUnknown& brep) {
    ZORNamingReference* reference = nullptr;
    const HRESULT code = GetBRepNamingReference(&brep, &reference, supports, dimension);
    // The list takes over the reference that the call above handed out, so it isn't released here.
    // A failed BRep leaves no null entry.
    if (reference) references.Append(reference);
    return code;
  });
}

// ---- Nodes

// Appends the nodes of a face's label: the labels of the kind "Brp" below it, or the label itself if it is
// one. S_FALSE for a label of any other kind, such as that of an edge.
HRESULT TrevalonNamingReferenceServices::GetListOfNodeNamingReference(ZORNamingReference* reference,
                                                                      ZORListPtrZORNamingReference& nodes) {
  if (!reference) return ArgumentError();
  const ZORNamingEtiquette* const label = AsLabel(reference);
  const ZORUnicodeString kind = label ? KindOf(*label) : ZORUnicodeString();
  // A leaf ends here as well, because it was given an empty kind above.
  if (kind.IsEmpty()) return E_FAIL;

  // Children of the given kind are searched for nodes. Leaves, and labels of other kinds, are accepted as
  // they are.
  const auto appendNodesOf = [&](const char* kindWithNodes) {
    // `kindWithNodes` is copied because the returned lambda outlives this call. `nodes` belongs to
    // the caller of the method, so a reference to it stays valid.
    return [&nodes, kindWithNodes](ZORNamingReference& child) {
      const ZORNamingEtiquette* const below = AsLabel(&child);
      if (!below) return true;
      const ZORUnicodeString childKind = KindOf(*below);
      if (childKind == kindWithNodes) return Succeeded(GetListOfNodeNamingReference(&child, nodes));
      return !childKind.IsEmpty();
    };
  };
  // For "RSur" with a "Face" child and a leaf, the leaf is accepted and the "Face" label is
  // searched by a recursive call, which in turn looks for "Brp". If there are only leaves, the
  // answer is S_OK with no node appended.
  if (IsSurface(kind)) return CheckEachChild(*label, appendNodesOf("Face"));
  if (kind == "Face") {
    return CheckEachChild(*label, [&](ZORNamingReference& child) {
      const ZORNamingEtiquette* const group = AsLabel(&child);
      // In a group of this kind, the nodes lie one level deeper.
      if (!group || KindOf(*group) != "AtLeastOneNoSharedIncluded") return appendNodesOf("Brp")(child);
      return Succeeded(CheckEachChild(*group, [&](ZORNamingReference& member) {
        // Members of a group have to be labels. A leaf, which would be accepted directly below
        // "Face", makes the search fail here.
        return AsLabel(&member) && appendNodesOf("Brp")(member);
      }));
    });
  }
  if (kind != "Brp") return S_FALSE;
  // The list holds raw pointers, so the new entry needs a reference of its own, which the owner of
  // the list has to release.
  reference->AddRef();
  nodes.Append(reference);
  return S_OK;
}

HRESULT TrevalonNamingReferenceServices::GetListOfNodeNamingReference(ZORIMfBRep* brep,
                                                                      ZORListPtrZORNamingReference& nodes) {
  if (!brep) return ArgumentError();
  const ZORNamingReference_var name = ReadBRepName(brep, false).name;
  if (!name) return E_FAIL;
  const ZORNamingEtiquette* const label = AsLabel(name);
  // A name that is a mere leaf gives S_FALSE here, whereas the overload for references answers
  // E_FAIL for it.
  if (!label) return S_FALSE;
  const ZORUnicodeString kind = KindOf(*label);
  if (kind.IsEmpty()) return E_FAIL;
  if (IsSurface(kind)) return GetListOfNodeNamingReference(name.Get(), nodes);
  if (!IsEdge(kind)) return S_FALSE;
  // The label of an edge has a branch for each of its faces.
  return CheckEachChild(*label, [&](ZORNamingReference& child) {
    // Leaves are let pass, and so are branches of a kind without nodes, since their S_FALSE counts
    // as success. Nodes aren't compared with those already in the list, so branches with equal
    // nodes add one entry each.
    return !AsLabel(&child) || Succeeded(GetListOfNodeNamingReference(&child, nodes));
  });
}

HRESULT TrevalonNamingReferenceServices::GetNodeNamingReference(ZORBaseUnknown* access,
                                                                ZORNamingReference** node) {
  if (node) *node = nullptr;
  if (!access || !node) return ArgumentError();
  const ZORIBRepAccess_var selection(access);
  // A BRep feature without the access interface is turned away here, although ReadBRepName could
  // read its name.
  if (!selection || !FromHost([&] { return selection->HasNamingReference(); })) return E_FAIL;
  const ZORNamingReference_var name = ReadBRepName(access, false).name;
  NamingReferences nodes;
  // The size has to be checked besides the code: for the name of an edge, the search answers
  // S_FALSE and appends nothing, and entry 1 wouldn't exist.
  if (!name || Failed(GetListOfNodeNamingReference(name.Get(), nodes.list)) || nodes.list.Size() == 0) {
    return E_FAIL;
  }
  // Of several nodes, the first one is taken.
  ZORNamingReference_var first = nodes.list[1];
  return HandOut(first, node);
}

HRESULT TrevalonNamingReferenceServices::GetListOfNodeNamingReference(
    const ZORListValZORBaseUnknown_var& accesses, ZORListPtrZORNamingReference& nodes) {
  if (accesses.Size() == 0) return ArgumentError();
  return ForEach(accesses, [&](ZORBaseUnknown& access) {
    ZORNamingReference* node = nullptr;
    const HRESULT code = GetNodeNamingReference(&access, &node);
    // Accesses without a node leave no gap, so after a failure the positions in `nodes` need not
    // match those in `accesses`.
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
    // A leaf outside a face names no maker. S_FALSE lets the search go on with its siblings.
    if (kind != "Face") return S_FALSE;
    kind = "";  // of the leaves of one label, only the first names the maker
    // `kind` is already cleared at this point, so when the name isn't found, the next leaf of the
    // label isn't tried in its place.
    const int position = names.Locate(reference->GetPrintable().GetPrintable());
    if (!position) return E_FAIL;
    positions.Append(position);
    return S_OK;
  }
  const ZORUnicodeString ownKind = KindOf(*label);
  if (ownKind.IsEmpty()) return E_FAIL;
  // The kind "Face" is passed down to the leaves, also through other labels.
  ZORUnicodeString kindBelow = ownKind == "Face" ? ownKind : kind;
  // Passed over as harmless to the search, whereas CheckEachChild would answer E_FAIL for a label
  // without children.
  if (ChildrenOf(*label).empty()) return S_FALSE;
  // The children share `kindBelow`, but a label among them works on its own copy. Take the names
  // A, B and a "Face" label over a "Brp" label with the leaves B and 7: B appends position 2 and
  // clears the copy of "Brp", so 7 is skipped. A leaf next to "Brp" would still see "Face".
  return CheckEachChild(*label, [&](ZORNamingReference& child) {
    return Succeeded(RetrieveAllInitialFeatureSupportInNamingReference(&child, names, kindBelow, positions));
  });
}

// Fills two parallel lists of pairs. If reference 2 was made by supports 1 and 3,
// `referencePositions` gets 2, 2 and `supportPositions` gets 1, 3.
HRESULT TrevalonNamingReferenceServices::RetrieveListOfGeneratorSupportInNamingReference(
    const ZORListPtrZORNamingReference& references, const ZORListValZORBaseUnknown_var& supports,
    ZORRawCollint& referencePositions, ZORRawCollint& supportPositions) {
  if (supports.Size() == 0 || references.Size() == 0) return E_FAIL;
  ZORListValZORUnicodeString names;
  for (const ZORBaseUnknown_var& support : supports) {
    const ZORIJournalingSpec_var named(support);
    names.Append(named ? named->GetJournalingName() : ZORUnicodeString());
    // Names and supports must keep the same positions, so a support without a name can't be left
    // out. It ends the operation before any pair is appended.
    if (names[names.Size()].IsEmpty()) return E_FAIL;
  }
  bool all = true;
  for (int i = 1; i <= references.Size(); ++i) {
    // "Root": the reference is a whole name, not a part of one below the label of a face.
    ZORUnicodeString kind = "Root";
    // Collected apart for each reference, so that one which fails halfway adds no pairs.
    ZORRawCollint foundPositions;
    if (!references[i] || Failed(RetrieveAllInitialFeatureSupportInNamingReference(references[i], names, kind,
                                                                                   foundPositions))) {
      all = false;
      continue;
    }
    for (const int position : foundPositions) {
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
  // The faces of the result are listed afresh in each call, and their nodes are then compared with
  // the wanted one.
  if (Failed(TrevalonGNServices::CreateAllFollowedBRepAccess(frtc, faces, nullptr, ZORIBRepAccess::ClassId(),
                                                             ZORMbiSelectObject_DropEqualLabels))) {
    return E_FAIL;
  }
  bool all = true;
  for (const ZORBaseUnknown_var& face : faces) {
    ZORNamingReference_var faceNode;
    if (!face || Failed(GetNodeNamingReference(face, &faceNode.Receive()))) {
      // The face that can't be read might be the wanted one. The search goes on, but if nothing is
      // found, the answer is E_FAIL rather than S_FALSE.
      all = false;
      continue;
    }
    ZORBoolean equal = FALSE;
    CompareNamingReference(faceNode, node, equal);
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
  const int knownCount = accesses.Size();
  // The three lists describe the same known faces position by position, so their sizes have to
  // agree before one position may index them all.
  if (knownCount == 0 || nodes.Size() != knownCount || frtcs.Size() != knownCount) return E_FAIL;
  int position = 0;
  // This also fails when the node isn't found and `nodes` has a null entry. The candidates aren't
  // searched then, as the face might be a known one.
  if (Failed(LocateNamingReferenceInList(node, nodes, position))) return E_FAIL;

  // The known accesses come first, then the faces of the candidates.
  ZORIBRepAccess_var foundAccess(position ? accesses[position] : nullptr);
  ZORBaseUnknown_var foundFrtc = position ? frtcs[position] : nullptr;
  // Once the node is known, the candidates are out of the question, even if its access is null;
  // the check below then answers E_FAIL. Otherwise the first candidate with a matching face wins.
  for (int i = 1; !position && !foundAccess && i <= candidates.Size(); ++i) {
    if (!candidates[i]) continue;
    // The code is ignored on purpose of the loop: a candidate that fails or lacks the face leaves
    // the access null, and the next one gets its turn.
    CreateBRepAccessOnFRTCIfExist(node, candidates[i], &foundAccess.Receive());
    if (foundAccess) foundFrtc = candidates[i];
  }
  if (!foundAccess || !foundFrtc) return E_FAIL;
  // Both outputs are handed out only after both were found, so a failure leaves the two of them
  // null.
  HandOut(foundAccess, access);
  return HandOut(foundFrtc, frtc);
}
