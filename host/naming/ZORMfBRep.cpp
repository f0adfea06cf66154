/*
 * Turns a picked cell into a feature that keeps the cell's name, and finds the cell again from
 * that name. Make stores the name, the mode and the support in attributes of the new feature.
 * Later questions read the name back through GetName, choose a body by context or support, and
 * search it for cells that fit. As found cells aren't stored, the answers follow the current
 * result. After a copy, FollowCopies must adapt the makers in the name, or they would still mean
 * the features of the source.
 */
#include "ZORMfBRep.h"

#include <algorithm>

#include "Attribute.h"
#include "CellLabel.h"
#include "ZORBRepAccess.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORClipboard.h"
#include "ZORGeoFactory.h"
#include "ZORIMfFedge.h"
#include "ZORIMfFsur.h"
#include "ZORIREdge.h"
#include "ZORISpecAttribute.h"
#include "ZORMfBRepServices.h"
#include "ZORMfFeaturization.h"
#include "ZORMfGNServices.h"
#include "ZORMfIntersectionEdge.h"

ZOR_REGISTER_BOA(ZORIMfBRep, ZORMfBRep)

namespace {

constexpr const char* Support = "Support";
constexpr const char* FeaturizationMode = "FeaturizationMode";

// The type settles which interface of ZORMfBRepKinds.cpp the selection answers. Vertices and faces
// are sorted out first, so the rest counts as edges. An edge with one face becomes a
// BRepBorderEdge even if `isFunctional` is set; with two faces, that flag decides between the last
// two types.
const char* TypeFor(const CellName& name, bool isFunctional) {
  if (name.dimension == 0) return "BRepVertex";
  if (name.dimension == 2) return isFunctional ? "BRepFunctionalFace" : "BRepRelimitedFace";
  if (name.faces.size() == 1) return "BRepBorderEdge";
  return isFunctional ? "BRepFunctionalEdge" : "BRepRelimitedEdge";
}

// Whether the options ask for a selection that depends on the makers of its faces, and for no other support.
bool AsksForMakersOfFaces(unsigned long options) {
  constexpr unsigned long onFeature = MfInitialFeatureSupport | MfFunctionalFeaturization |
                                      MfLastFeatureSupport | MfSelectingFeatureSupport |
                                      MfRelimitedFeaturization;
  // One option of `onFeature` is enough to overrule the others: MfFeaturizeInitial alone gives
  // true, but together with MfLastFeatureSupport it gives false.
  return !(options & onFeature) && options & (MfFeaturizeIntersection | MfFeaturizeInitial);
}

// Chooses the feature in whose result the selection is looked up. The first option that is set decides.
ZORISpecObject_var SupportOf(ZORIBRepAccess& access, unsigned long options) {
  ZORISpecObject_var support;
  if (options & (MfInitialFeatureSupport | MfFunctionalFeaturization)) {
    access.GetInitialFeature_New(support.Receive());
  } else if (options & MfLastFeatureSupport) {
    access.GetLastFeature(support.Receive());
  } else if (AsksForMakersOfFaces(options)) {
    // Make gets here only with MfFeaturizeInitial and without MfFeaturizeIntersection, for a cell
    // that isn't an edge between two features.
    access.GetInitialFeature_New(support.Receive());
  } else {
    // Also the choice when no option is set.
    access.GetSelectingFeature(support.Receive());
  }
  return support;
}

// The feature's own body or, without one, the body of the feature that holds its result.
ZORBody_var BodyOf(const ZORISpecObject_var& feature) {
  // A scope of its own settles the matter, even if it yields no body. Only a feature without one
  // is asked for its result; a mechanical tool, for example, leads to the result of its current
  // feature.
  ZORBrpScope* const ownScope = ZORMfGNServices::GetScope(feature, nullptr, 0);
  if (ownScope || !feature) return ZORMfGNServices::GetBody(ownScope);
  const ZORISpecObject_var result = ZORMfBRepServices::GetResultOut(feature);
  return ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(result, nullptr, 0));
}

}  // namespace

HRESULT ZORMfBRep::Make(ZORIContainer& container, ZORIBRepAccess& access, int mode, ZORBaseUnknown* support,
                        unsigned long options, ZORIMfBRep*& brep) {
  brep = nullptr;
  ZORFeatureContainer* const target = ZORFeatureContainer::Behind(&container);
  auto* const pickedAccess = dynamic_cast<ZORBRepAccess*>(&access);
  if (!target || !pickedAccess || (mode && !support)) return E_FAIL;

  if (!mode && AsksForMakersOfFaces(options)) {
    // An edge between the faces of two features is found again by these features, and needs no support.
    const ZORIREdge_var edge(&access);
    if (edge && edge->IsAnIntersection(0)) return ZORMfIntersectionEdge::Make(*target, pickedAccess, brep);
    // Only such an edge was asked for, but this cell is none.
    if (options & MfFeaturizeIntersection) return E_FAIL;
  }
  const bool isFunctional = options & MfFunctionalFeaturization;
  // A name to keep may hold neighbours, which tell the cell from others between the same faces.
  // The type is derived from this same name, so both must be settled before the feature is made.
  const CellName name =
      isFunctional ? pickedAccess->GetName().WithAllPieces() : pickedAccess->GetNameToKeep();
  const ZORBaseUnknown_var chosenSupport =
      mode ? ZORBaseUnknown_var(support) : ZORBaseUnknown_var(SupportOf(access, options));
  return Make(
      *target, TypeFor(name, isFunctional),
      [&](ZORMfBRep& selection) {
        selection.SetName(name);
        const Attribute modeAttribute(selection.Feature(), FeaturizationMode);
        modeAttribute.access->SetInteger(modeAttribute.key, mode);
        // This outcome decides whether the new feature stays: on failure, the calling template
        // deletes it.
        return selection.SetSupport(chosenSupport);
      },
      brep);
}

void ZORMfBRep::FollowCopies(ZORFeature& copy, const ZORFeature& source,
                             const ZORBaseUnknown_Associations& associations) {
  CellName name = CellName::ReadFrom(&copy);
  // Whether the copy may refer to features that weren't copied along.
  const bool knowsUncopied = ZORKnowsUncopied(source, copy);
  name.ForEachFace([&](ZORFaceName& face) {
    // The copy still holds the numbers of the source, so they must be looked up in the container
    // of the source. If maker 12 was copied along as feature 57, the face gets generator 57.
    const ZORFeature* const maker = source.GetContainer()->Find(static_cast<unsigned int>(face.generator));
    const ZORFeature* const copiedMaker = ZORFeature::Behind(associations.IsAssociatedTo(maker));
    if (copiedMaker) {
      face.generator = copiedMaker->GetIdentifier();
    } else if (!knowsUncopied) {
      face.generator = 0;  // in the copy's document, the number may belong to another feature
    }
  });
  // The faces are written in their old order, which may no longer be sorted by the new numbers.
  // GetName sorts them when it reads.
  name.WriteTo(&copy);
}

const ZORBrpGraph* ZORMfBRep::GetGraph() const { return ZORBrpGraph::Of(Feature()); }

std::vector<ZORCell_var> ZORMfBRep::FindIn(ZORBody& body) const { return GetName().FindIn(body); }

// The context goes before the support, and GetOwnBody is asked only when both are missing. Finding
// no body is no error: the list just stays as it was, which IsSolved takes as unsolved if it is
// empty.
HRESULT ZORMfBRep::GetBRepAccesses(const ZORISpecObject_var& context,
                                   ZORListValZORBaseUnknown_var& accesses) {
  ZORISpecObject_var searchedFeature = context;
  if (!searchedFeature) GetSupport(searchedFeature.Receive());
  const ZORBody_var body = searchedFeature ? BodyOf(searchedFeature) : GetOwnBody();
  if (!body || !body->GetShape()) return S_OK;
  for (const ZORCell_var& cell : FindIn(*body)) {
    // The access gets the name of the cell found, not the kept name, because one kept name can fit
    // several cells.
    const CellName name = CellName::Of(*cell, *body);
    accesses.Append(searchedFeature ? ZORBRepAccess::Make(name, searchedFeature)
                                    : ZORBRepAccess::MakeInBody(name, body));
  }
  return S_OK;
}

int ZORMfBRep::GetFeaturizationMode() const {
  const Attribute mode(Feature(), FeaturizationMode);
  return mode.access->GetInteger(mode.key);
}

HRESULT ZORMfBRep::GetLabel(ZORNamingReference*& label) {
  const CellName name = GetName();
  label = nullptr;
  // Without faces there is nothing to label: the caller gets S_FALSE and a null label.
  if (name.faces.empty()) return S_FALSE;
  const bool isFunctional = ZORIMfFsur_var(Feature()) || ZORIMfFedge_var(Feature());
  label = LabelOf(name, GetGraph(), isFunctional).Detach();
  return S_OK;
}

// Index 1 is the only one, in keeping with GetNumberOfSupports. The cells are looked up in the
// support.
HRESULT ZORMfBRep::GetSupportReferences(int index, ZORListValZORBaseUnknown_var& references) {
  return index == 1 ? GetBRepAccesses({}, references) : E_INVALIDARG;
}

// The first feature found that refers to this selection and is an
// ElementaryFunctionalSpecification counts as the user. Without one, the father is given.
HRESULT ZORMfBRep::GetSelectingElement(ZORBaseUnknown*& element) {
  ZORBaseUnknown_var user;
  for (const ZORReference* pointing = Feature()->GetFirstPointing(); pointing && !user;
       pointing = pointing->Next()) {
    if (pointing->Owner().IsAKindOf("ElementaryFunctionalSpecification")) user = &pointing->Owner();
  }
  if (!user) user = Feature()->GetFather();
  return HandOut(user, element);
}

HRESULT ZORMfBRep::GetSupport(ZORISpecObject*& feature) {
  const Attribute support(Feature(), Support);
  return support.access->GetSpecObject(support.key, 0, feature);
}

HRESULT ZORMfBRep::GetSupportFeatures(ZORListValZORBaseUnknown_var& features) {
  ZORISpecObject_var support;
  GetSupport(support.Receive());
  if (support) features.Append(support);
  for (const ZORISpecObject_var& maker : MakersOf(GetName(), GetGraph())) {
    // The support already stands first in the list, so it is left out here. With support 12 and
    // makers 12 and 15, the list gets 12, then 15.
    if (!(maker == support)) features.Append(maker);
  }
  return S_OK;
}

// Compares names, not cells or supports: two selections of the same name are equal here even if
// they have different supports. `other` may be a kept selection or one for the moment.
ZORBoolean ZORMfBRep::HasSameLabel(ZORBaseUnknown* other) {
  const CellName name = GetName();
  if (name.faces.empty()) return IsEqual(other);  // without name, it equals only itself
  const ZORIMfBRep_var kept(other);
  if (const auto* selection = dynamic_cast<ZORMfBRep*>(kept.Get())) return selection->GetName() == name;
  const ZORIBRepAccess_var picked(other);
  const auto* const access = dynamic_cast<ZORBRepAccess*>(picked.Get());
  return access && access->GetName() == name;
}

// One cell is enough, and several count as solved too.
ZORBoolean ZORMfBRep::IsSolved(const ZORISpecObject_var& context) {
  ZORListValZORBaseUnknown_var accesses;
  GetBRepAccesses(context, accesses);
  return accesses.Size() > 0;
}

// `support` may be a feature or an attribute. A feature is stored directly. For an attribute, the
// own one is tied to the attribute of that name on its owner, and so takes its value from there.
HRESULT ZORMfBRep::SetSupport(ZORBaseUnknown* support) {
  const Attribute ownAttribute(Feature(), Support);
  const ZORISpecAttribute_var attribute(support);
  if (!attribute) return ownAttribute.access->SetSpecObject(ownAttribute.key, ZORISpecObject_var(support));
  ZORISpecObject_var owner;
  attribute->GetOwner(owner.Receive());
  const Attribute followedAttribute(owner, attribute->GetName());
  return ownAttribute.access->SetValuatingAttribute(ownAttribute.key, owner, followedAttribute.key);
}

// Afterwards, GetBRepAccesses without context depends on GetOwnBody, which gives no body unless a
// derived class overrides it.
HRESULT ZORMfBRep::UnsetSupport() {
  const Attribute support(Feature(), Support);
  return support.access->UnsetValue(support.key);
}
