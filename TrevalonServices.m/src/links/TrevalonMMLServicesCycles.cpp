// Finds circles of links. Elements that import each other would grow with each update, and never be finished.
#include <algorithm>
#include <filesystem>
#include <vector>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "Features.h"
#include "IsUnder.h"
#include "LateTypes.h"
#include "LinkInput.h"
#include "ModifierChains.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "SourceState.h"
#include "SpecificationsIn.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFeatureLink.h"
#include "ZORGetInfoOnLink.h"
#include "ZORIDescendants.h"
#include "ZORIExternalLink.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalDressupSpecification.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"

namespace {

using Errors = TrevalonErrorObjServices;

// Whether the element, or a specification in it, is made with the feature: directly, or through features that
// belong to no specification.
bool IsNeededIn(const ZORBaseUnknown_var& element, const ZORBaseUnknown_var& feature) {
  FeatureSet met;
  std::vector<ZORBaseUnknown_var> pending{feature};
  while (!pending.empty()) {
    const ZORBaseUnknown_var next = pending.back();
    pending.pop_back();
    Features users;
    TrevalonBasicServices::GetPointingSpec(next, ZORISpecObject::ClassId(), FALSE, users);
    for (const ZORBaseUnknown_var& user : users) {
      if (FatherOf(next) == user || !met.Add(user)) continue;
      const ZORIFunctionalSpecification_var specification = SpecificationOf(user);
      if (!specification) {
        pending.push_back(user);
      } else if (IsOrLiesIn(specification, element)) {
        return true;
      }
    }
  }
  return false;
}

// Returns the functional element that the object is or belongs to.
ZORBaseUnknown_var ElementBehind(ZORBaseUnknown* object) {
  if (!object || ZORIFunctionalSet_var(object) || ZORIFunctionalBody_var(object)) return object;
  const ZORIFunctionalSpecification_var specification = SpecificationOf(object);
  return specification ? ZORBaseUnknown_var(specification) : ZORBaseUnknown_var(BodyOf(object));
}

bool DressesItsBody(const ZORBaseUnknown_var& specification) {
  return static_cast<bool>(ZORIFunctionalDressupSpecification_var(specification));
}

bool HoldsDressup(ZORBaseUnknown* element) {
  OwnedList<Features> inside;
  if (ZORIFunctionalSet_var(element)) ListSpecificationsIn(element, inside);
  return DressesItsBody(element) || std::ranges::any_of(*inside, &DressesItsBody);
}

// What an import of the source needs. A dress-up is made on all that stands in its body, so the whole body is
// needed, unless the dress-up lies in no body, as in a template.
ZORBaseUnknown_var NeededFor(ZORBaseUnknown* source) {
  const ZORIFunctionalBody_var body = HoldsDressup(source) ? BodyOf(source) : nullptr;
  return body ? ZORBaseUnknown_var(body) : ZORBaseUnknown_var(source);
}

// Whether the element would bring a dress-up into a set inside a body. Whoever imports this set then needs
// the whole body.
bool BringsDressupIntoSet(ZORBaseUnknown* element, ZORBaseUnknown* target) {
  return !ZORIFunctionalBody_var(element) && HoldsDressup(element) && ZORIFunctionalSet_var(target) &&
         !ZORIFunctionalBody_var(target) && !IsARootSet(target) && BodyOf(target);
}

// Whether something may import the set or a set around it: a link leads to one of these sets, or one of them
// is pointed at by a feature that doesn't hold the set.
bool MayBeFollowed(ZORBaseUnknown* set) {
  for (ZORISpecObject_var current(set); current && !ZORIFunctionalBody_var(current) && !IsARootSet(current);
       current = FatherOf(current)) {
    Features users;
    TrevalonBasicServices::GetPointingSpec(current, ZORISpecObject::ClassId(), FALSE, users);
    const auto holdsIt = [&](ZORBaseUnknown* user) { return IsUnder(set, user); };
    if (ZORFeatureLink::AnyLeadsTo(current) || !std::ranges::all_of(users, holdsIt)) return true;
  }
  return false;
}

// Whether the object is a single face that was imported. An import puts it into the part, beside the bodies.
bool IsFaceOfOtherPart(ZORBaseUnknown* object) { return IsAKindOf(object, "InterPartCopy"); }

// Returns what the imported face was taken from; null for a face of the same part.
ZORBaseUnknown_var SourceOfFace(ZORBaseUnknown* face) {
  const ZORIExternalLink_var link(ExternalPartInput(face));
  ZORBaseUnknown_var source;
  if (link) link->GetPointedElement(source.Receive(), FALSE);
  return source;
}

// Looks for a circle: goes from an element to all that it imports, and on from there. Each element is visited
// once, however many import it.
class CycleSearch {
 public:
  explicit CycleSearch(ZORBaseUnknown* place) {
    for (ZORISpecObject_var holder(place); holder; holder = FatherOf(holder)) m_around.Add(holder);
  }

  // Whether the search from the element reaches the place, or something that holds the place. The search goes
  // on to the sources of imports and of faces, and to what modifiers modify.
  bool LeadsToPlace(ZORBaseUnknown* element) {
    Enter(element);
    while (!m_pending.empty()) {
      const ZORBaseUnknown_var next = m_pending.back();
      m_pending.pop_back();
      if (m_around.Has(next)) return true;
      for (const ZORBaseUnknown_var& import : ImportsIn(next)) EnterSourceOf(import);
      if (!ZORIFunctionalBody_var(next)) {  // modifiers work only within their own body
        for (const ZORBaseUnknown_var& modified : ListAllModified(next)) Enter(modified);
      }
      EnterSourcesOfFaces(next);
    }
    return false;
  }

  // Whether something in the body imports the place or what holds it, directly or through others. The place
  // may lie in the same body.
  bool FollowsPlace(const ZORBaseUnknown_var& body) {
    for (const ZORBaseUnknown_var& import : ImportsIn(body)) EnterSourceOf(import);
    return LeadsToPlace(nullptr);  // goes on from these sources
  }

  // The first import whose source isn't loaded, so that nobody knows what the source imports. Null when there
  // is none.
  const ZORBaseUnknown_var& GetNotLoaded() const { return m_notLoaded; }

 private:
  // Lists the imports in a body or set. A specification is listed itself, even if it is no import:
  // EnterSourceOf then does nothing.
  static Features ImportsIn(const ZORBaseUnknown_var& element) {
    Features imports;
    if (ZORIFunctionalSpecification_var(element)) {
      imports.Append(element);
      return imports;
    }
    OwnedList<Features> inside;
    ListSpecificationsIn(element, inside, ZORFmFuncElemType_Import);
    imports.Append(*inside);
    return imports;
  }

  // Notes the element behind the object for a visit, unless it was met before.
  void Enter(ZORBaseUnknown* object) {
    const ZORBaseUnknown_var element =
        ElementBehind(IsFaceOfOtherPart(object) ? SourceOfFace(object).Get() : object);
    if (element && m_met.Add(element)) m_pending.push_back(element);
  }

  void EnterSourceOf(const ZORBaseUnknown_var& import) {
    ZORBaseUnknown_var source;
    ZORFmImportType type = ZORFmImportType_Unknown;
    ZORBoolean isMissing = FALSE;
    if (Failed(TrevalonImportServices::GetLinkedFuncElem(import, &source.Receive(), type, isMissing))) return;
    Enter(NeededFor(source));
    if (!source && !m_notLoaded && IsSourceClosed(import)) m_notLoaded = import;
  }

  void EnterSourcesOfFaces(const ZORBaseUnknown_var& element) {
    const ZORIDescendants_var part(PartOf(element));
    ZORListValZORISpecObject_var children;
    if (part) part->GetDirectChildren(ZORISpecObject::ClassName(), children);
    for (const ZORISpecObject_var& child : children) {
      if (IsFaceOfOtherPart(child) && IsNeededIn(element, child)) Enter(child);
    }
  }

  FeatureSet m_around, m_met;  // the place with all that holds it; the elements met so far
  std::vector<ZORBaseUnknown_var> m_pending;
  ZORBaseUnknown_var m_notLoaded;
};

ZORUnicodeString FileOfSource(ZORBaseUnknown* import) {
  _SEQUENCE_octet link;
  ZORUnicodeString path;
  ZORIDocument* document = nullptr;
  int element = 0;
  TrevalonMMLServices::GetSourceModelLinkMML(import, link);
  ZORGetInfoOnLink(link, path, document, element);
  return std::filesystem::path(path.GetText()).filename().string();
}

}  // namespace

HRESULT TrevalonMMLServices::HasNoMMLCycle(ZORBaseUnknown* target, ZORBaseUnknown* candidate, unsigned int,
                                           ZORBoolean& noCycle, ZORBaseUnknown** notLoaded) {
  noCycle = FALSE;
  if (notLoaded) *notLoaded = nullptr;
  if (!target || !candidate) return ArgumentError();
  CycleSearch search(target);
  if (search.LeadsToPlace(candidate)) return S_OK;
  if (BringsDressupIntoSet(candidate, target) && (notLoaded || MayBeFollowed(target)) &&
      search.FollowsPlace(BodyOf(target))) {
    return S_OK;
  }
  if (ZORBaseUnknown_var unloaded = search.GetNotLoaded(); unloaded) {
    if (notLoaded) *notLoaded = unloaded.Detach();
    return S_FALSE;
  }
  noCycle = TRUE;
  return S_OK;
}

HRESULT TrevalonMMLServices::CheckNoMMLCycle(ZORBaseUnknown* place, ZORBaseUnknown* source, bool wasLinked) {
  ZORBoolean noCycle = FALSE;
  ZORBaseUnknown_var notLoaded;
  const HRESULT searched = HasNoMMLCycle(place, NeededFor(source), 0, noCycle, &notLoaded.Receive());
  if (Failed(searched) || noCycle) return searched;
  if (!notLoaded) return ReturnNewError(&Errors::NewError_0015_DetectMMCycleLink, source, place, "");
  if (wasLinked) return S_FALSE;  // nobody can tell, but the import had this link before
  return ReturnNewError(&Errors::NewError_0015_SourceNotLoaded, notLoaded, place, FileOfSource(notLoaded),
                        "");
}
