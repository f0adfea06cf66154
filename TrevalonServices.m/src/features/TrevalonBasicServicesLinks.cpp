// The links between features, seen from the feature that is pointed at.
#include "Answers.h"
#include "ArgumentError.h"
#include "Features.h"
#include "Flags.h"
#include "HostFrame.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "PointingLinks.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonServices.h"
#include "ZORFmSpecLinkAnalyze.h"
#include "ZORI2DConstraint.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIParentChildrenList.h"
#include "ZORIPrtPart.h"
#include "ZORIStructureAnalyse.h"
#include "ZORMbiAttribute.h"
#include "ZOROsmInverseIterator.h"

namespace {

using Keys = ZORListValZORISpecAttrKey_var;

// Whether a search goes on with the links to this attribute. It does for inputs and outputs.
bool CarriesLinks(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key) {
  return TrevalonAttributesServices::GetCorrectedAttributeQuality(access, key) != sp_NEUTRAL;
}

// Calls `handle` for each input and output of the feature.
template <class Handle>
void ForEachCarryingKey(ZORBaseUnknown* feature, Handle&& handle) {
  const ZORISpecAttrAccess_var access(feature);
  Keys keys;
  if (access) access->ListAttrKeys(keys);
  for (const ZORISpecAttrKey_var& key : keys) {
    if (CarriesLinks(access, key)) handle(access, key);
  }
}

PointingLinks LinksTo(ZORISpecAttrAccess* access, ZORISpecAttrKey* key) {
  ZORListPtrZORSpecPointing records;
  TrevalonBasicServices::ListPointing(access, key, records);
  PointingLinks links;
  links.TakeOver(records);
  return links;
}

// Collects pointing features, with the keys of both ends of each link.
struct PointingCollector {
  const IID& iid;
  Features& features;
  Keys* pointingKeys;
  Keys* pointedKeys;

  // Adds the pointing feature, if it has the interface. False when the pointing feature belongs to the
  // clipboard: then the link doesn't count.
  bool Add(const PointingLink& link, ZORISpecAttrKey* pointedKey) {
    ZORBoolean inClipboard = FALSE;
    if (Failed(TrevalonCCPServices::IsClipboardSource(link.access, inClipboard)) || inClipboard) return false;
    if (!Answers(link.access, iid)) return true;
    features.Append(link.access);
    if (pointingKeys) pointingKeys->Append(link.key);
    if (pointedKeys) pointedKeys->Append(pointedKey);
    return true;
  }

  // Adds the features that have an attribute linked to the given attribute. When the linked attribute is an
  // input or output, goes on with those linked to it. This ends, as the host refuses links in a circle.
  void AddAllLinkedTo(const ZORISpecAttrAccess_var& access, const ZORISpecAttrKey_var& key) {
    for (const PointingLink& link : LinksTo(access, key)) {
      if (Add(link, key) && CarriesLinks(link.access, link.key)) AddAllLinkedTo(link.access, link.key);
    }
  }
};

// Decides for each link to a feature whether NotPointedSpec may ignore it.
class LinkJudge {
 public:
  LinkJudge(ZORBaseUnknown* feature, const Features* accepted, ZORFmFuncElemType type, unsigned int mode)
      : m_feature(feature), m_body(BodyOf(feature)), m_type(type), m_mode(mode) {
    if (accepted) m_accepted = *accepted;
  }

  // `key` is null when it isn't known which attribute points. `isAnswered` becomes false when the question
  // can't be answered.
  bool Accepts(ZORBaseUnknown* pointing, ZORISpecAttrKey* key, bool& isAnswered) {
    ZORBoolean accepted = FALSE;
    HRESULT result = AuthorizedLinkIntraOrInterFuncBody(pointing, key, accepted);
    if (Succeeded(result) && accepted) result = AuthorizedPointedSpec(pointing, accepted);
    if (Failed(result)) isAnswered = false;
    return Succeeded(result) && accepted;
  }

 private:
  // A specification of another functional body may only point through an attribute that it declares for that.
  HRESULT AuthorizedLinkIntraOrInterFuncBody(ZORBaseUnknown* pointing, ZORISpecAttrKey* key,
                                             ZORBoolean& authorized) {
    authorized = TRUE;
    if (!HasFlags(m_mode, ZORFmSpecLinkAnalyze_CheckAuthorizedInterFuncBodyLink) || !key || !m_body ||
        !ZORIFunctionalSpecification_var(pointing)) {
      return S_FALSE;
    }
    authorized = FALSE;
    const ZORISpecAttrAccess_var access(pointing);
    if (!access || Failed(TrevalonFunctionalBodyServices::IsSameFunctionalBody(m_body, pointing, authorized)))
      return E_FAIL;
    const ZORIFunctionalSpecificationDescription_var description(pointing);
    if (authorized || !description) return S_OK;

    Keys external;
    if (Failed(description->GetExternalFuncBodyAttrKeys(external))) return E_FAIL;
    if (!external.Locate(key)) return S_OK;
    authorized = TRUE;
    ZORISpecObject_var held;
    access->GetSpecObject(key, 0, held.Receive());
    // AuthorizedPointedSpec comes next, and mustn't refuse this link.
    if (held == m_feature) m_accepted.Append(pointing);
    return S_OK;
  }

  // Lets links pass that come from the clipboard, from a template, from an accepted feature, or from one that
  // isn't of the type asked for.
  HRESULT AuthorizedPointedSpec(ZORBaseUnknown* pointing, ZORBoolean& authorized) const {
    authorized = FALSE;
    if (Failed(TrevalonCCPServices::IsClipboardSourceOrUDFTemplateSource(pointing, authorized)))
      return E_FAIL;
    if (authorized) return S_OK;
    if (m_accepted.Locate(pointing)) {
      authorized = TRUE;
      return S_OK;
    }
    ZORBoolean counts = FALSE;
    const HRESULT tested =
        TrevalonServices::IsAValidFuncElem(pointing, m_type, counts, nullptr, ZORBaseUnknown::ClassName());
    if (Failed(tested)) return E_FAIL;
    authorized = counts ? FALSE : TRUE;
    return S_OK;
  }

  ZORBaseUnknown* m_feature;
  ZORIFunctionalBody_var m_body;
  Features m_accepted;
  ZORFmFuncElemType m_type;
  unsigned int m_mode;
};

// Whether all features that depend on the analysed one are accepted. With `anyCounts`, no dependent is
// accepted.
HRESULT JudgeDependents(ZORIStructureAnalyse& analysis, LinkJudge& judge, bool anyCounts,
                        ZORBoolean& notPointed) {
  OwnedList<Features> dependents;
  analysis.ListDependents(ZORISpecObject::ClassName(), dependents.Receive());
  notPointed = dependents.Size() ? FALSE : TRUE;
  if (notPointed || anyCounts) return S_OK;
  for (const ZORBaseUnknown_var& dependent : dependents) {
    bool isAnswered = true;
    if (!judge.Accepts(dependent, nullptr, isAnswered)) return isAnswered ? S_OK : E_FAIL;
  }
  notPointed = TRUE;
  return S_OK;
}

// Whether all links to the feature as a whole, and to its inputs and outputs, are accepted. Of the links to
// the whole feature, some that the host keeps for its own structure don't count.
HRESULT JudgeLinks(ZORISpecObject& feature, LinkJudge& judge, ZORBoolean& notPointed) {
  bool isAnswered = true;
  bool allAccepted = true;
  PointingLinks links;
  if (Failed(links.Read(feature))) isAnswered = allAccepted = false;
  for (const PointingLink& link : links) {
    if (TrevalonBasicServices::InternalModelLink(link.access, link.key)) continue;
    allAccepted &= judge.Accepts(link.access, link.key, isAnswered);
  }
  ForEachCarryingKey(&feature, [&](const ZORISpecAttrAccess_var& access, const ZORISpecAttrKey_var& key) {
    for (const PointingLink& link : LinksTo(access, key))
      allAccepted &= judge.Accepts(link.access, link.key, isAnswered);
  });
  notPointed = allAccepted ? TRUE : FALSE;
  return isAnswered ? S_OK : S_FALSE;
}

// Lets the attribute point at the new feature as it did at the old one. S_FALSE for a list, which stays as it
// is. E_FAIL when the host refuses the new link, or when the old link leads to an attribute that the new
// feature lacks.
HRESULT RerouteAttribute(const ZORISpecAttrAccess_var& pointing, const ZORISpecAttrKey_var& key,
                         ZORBaseUnknown* oldFeature, const ZORISpecAttrKey_var& oldKey,
                         const ZORISpecObject_var& newFeature) {
  if (key->GetType() == tk_list) return S_FALSE;
  if (!oldKey) return pointing->SetSpecObject(key, newFeature);
  ZORISpecAttrKey_var newKey;
  const HRESULT found = TrevalonAttributesServices::RetrieveEquivalentAttrKey(oldFeature, oldKey, newFeature,
                                                                              &newKey.Receive());
  if (Failed(found)) return S_FALSE;
  return newKey ? pointing->SetValuatingAttribute(key, newFeature, newKey) : E_FAIL;
}

}  // namespace

HRESULT TrevalonBasicServices::ListPointing(ZORBaseUnknown* feature, ZORISpecAttrKey* key,
                                            ZORListPtrZORSpecPointing& records) {
  if (!feature || !key) return ArgumentError();
  for (ZOROsmInverseIterator links(ZORISpecObject_var(feature), key); !links.IsAtEnd(); links.Next()) {
    ZORBaseUnknown_var pointing;
    ZORISpecAttrKey_var pointingKey;
    links.GetPointing(pointing.Receive(), pointingKey.Receive());
    const ZORISpecAttrAccess_var access(pointing);
    if (access && pointingKey) records.Append(new ZORSpecPointing(access, pointingKey));
  }
  return S_OK;
}

HRESULT TrevalonBasicServices::GetPointingSpec(ZORBaseUnknown* feature, const IID& iid,
                                               ZORBoolean followAttributes, Features& pointing,
                                               Keys* pointingKeys, Keys* pointedKeys) {
  if (!feature) return ArgumentError();
  const ZORISpecObject_var pointed(feature);
  if (!pointed) return E_FAIL;
  PointingCollector collector{iid, pointing, pointingKeys, pointedKeys};
  PointingLinks links;
  const HRESULT listed = links.Read(*pointed);
  for (const PointingLink& link : links) collector.Add(link, nullptr);
  if (Failed(listed)) return E_FAIL;

  if (!followAttributes) return S_OK;
  ForEachCarryingKey(feature, [&](const ZORISpecAttrAccess_var& access, const ZORISpecAttrKey_var& key) {
    collector.AddAllLinkedTo(access, key);
  });
  return S_OK;
}

HRESULT TrevalonBasicServices::RetrievePointingAttributesBetweenFeature(ZORBaseUnknown* pointing,
                                                                        ZORBaseUnknown* pointed,
                                                                        const ZORMbiPointedSpecType& type,
                                                                        Keys& keys, const char* interfaceName,
                                                                        const unsigned int& status) {
  if (!pointing || !pointed) return ArgumentError();
  OwnedList<Features> features;
  ZORListValZORUnicodeString names;
  ZORRawCollint indexes;
  Keys allKeys;
  if (Failed(GetAllPointedSpecs(pointing, type, features.Receive(), interfaceName, status, &names, &indexes,
                                &allKeys))) {
    return E_FAIL;
  }
  if (!features.Size()) return S_FALSE;
  for (int position = 1; position <= features.Size(); ++position) {
    ZORBoolean isOrLiesUnder = features[position] == pointed ? TRUE : FALSE;
    if (!isOrLiesUnder) IsAggregatedBy(features[position], pointed, isOrLiesUnder);
    if (isOrLiesUnder) keys.Append(allKeys[indexes[position]]);
  }
  return S_OK;
}

ZORBoolean TrevalonBasicServices::InternalModelLink(ZORISpecAttrAccess* access, ZORISpecAttrKey* key) {
  if (!access || !key) return FALSE;
  const ZORUnicodeString name = key->GetName();
  if (name == ZORMbiAttribute_ResultOUT || name == ZORMbiAttribute_FtrList) {
    return ZORIBasicTool_var(access) ? TRUE : FALSE;
  }
  if (name == ZORMbiAttribute_CurrentFeature) return ZORIPrtPart_var(access) ? TRUE : FALSE;
  return name == ZORMbiAttribute_Father && ZORI2DConstraint_var(access) ? TRUE : FALSE;
}

HRESULT TrevalonBasicServices::IsReferencedBy(ZORBaseUnknown* feature, ZORBaseUnknown* referencing,
                                              ZORBoolean& referenced) {
  referenced = FALSE;
  if (!feature || !referencing) return ArgumentError();
  const ZORIParentChildrenList_var links(referencing);
  ZORListValZORISpecObject_var parents;
  if (!links || Failed(links->ListParents(parents))) return E_FAIL;
  referenced = parents.Locate(ZORISpecObject_var(feature)) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonBasicServices::NotPointedSpec(ZORBaseUnknown* feature, ZORBoolean& notPointed,
                                              const Features* accepted, const ZORFmFuncElemType& type,
                                              unsigned int mode) {
  notPointed = FALSE;
  if (!feature) return ArgumentError();
  const bool byStructure = HasFlags(mode, ZORFmSpecLinkAnalyze_ByStructureAnalyse);
  const bool byLinks = HasFlags(mode, ZORFmSpecLinkAnalyze_BySpecAnalyse);
  LinkJudge judge(feature, accepted, type, mode);
  if (const ZORIStructureAnalyse_var analysis(byStructure ? feature : nullptr); analysis) {
    const bool anyCounts = !accepted && type == ZORFmFuncElemType_All;
    return InHostFrame([&] { return JudgeDependents(*analysis, judge, anyCounts, notPointed); });
  }
  // S_FALSE: the feature can't be analysed in the way that was asked for.
  if (!byLinks) return byStructure ? S_FALSE : E_FAIL;
  const ZORISpecObject_var spec(feature);
  return spec ? JudgeLinks(*spec, judge, notPointed) : S_FALSE;
}

HRESULT TrevalonBasicServices::ReroutePointingFeature(ZORBaseUnknown* oldFeature,
                                                      ZORBaseUnknown* newFeature) {
  if (!oldFeature || !newFeature) return ArgumentError();
  const ZORISpecObject_var target(newFeature);
  if (!target) return E_FAIL;
  // Only links that lead straight to the old feature are changed: attributes linked to the rerouted ones
  // follow them.
  Features pointing;
  Keys keys;
  Keys oldKeys;
  if (Failed(GetPointingSpec(oldFeature, ZORISpecObject::ClassId(), FALSE, pointing, &keys, &oldKeys))) {
    return E_FAIL;
  }
  // Adds to these lists what takes its value from an input or output of the old feature.
  PointingCollector collector{ZORISpecObject::ClassId(), pointing, &keys, &oldKeys};
  ForEachCarryingKey(oldFeature, [&](const ZORISpecAttrAccess_var& access, const ZORISpecAttrKey_var& key) {
    for (const PointingLink& link : LinksTo(access, key)) collector.Add(link, key);
  });

  bool noneFailed = true;
  bool allRerouted = pointing.Size() > 0;
  for (int position = 1; position <= pointing.Size(); ++position) {
    const HRESULT result =
        RerouteAttribute(pointing[position], keys[position], oldFeature, oldKeys[position], target);
    noneFailed &= Succeeded(result);
    allRerouted &= result == S_OK;
  }
  if (!noneFailed) return E_FAIL;
  return allRerouted ? S_OK : S_FALSE;
}
