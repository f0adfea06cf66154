/*
 * Compares the values that a feature's input attributes hold now with the records of its results,
 * and turns the differences into collector elements. AddChanges goes through the slots and picks
 * those that differ, while AddTheRest adds unchanged inputs and those that a build has reported.
 * Attribute values from both end in AddInput or AddParameter, where the set of places keeps the
 * same attribute and input from being collected twice. An input handle starts a nested collection
 * for the feature behind it, whose elements go into the element of the handle.
 */
#include "UpdateDataCollection.h"

#include <algorithm>

#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORFeature.h"
#include "ZORIKeshParm.h"
#include "ZORIMbiParameterMngt.h"
#include "ZORIMfBRep.h"
#include "ZORIMfScopeAccess.h"
#include "ZORMbiUpdateDataCollector.h"
#include "ZORMbiUpdateDataCollectorElem.h"

namespace {

using Element = ZORMbiUpdateDataCollectorElem;

// With one of these bits, a collector also looks at inputs that haven't changed.
constexpr unsigned int LooksAtAll = ZORMbiUpdateDataCollector_Analyze_UpdatedSpec |
                                    ZORMbiUpdateDataCollector_Analyze_ParamAndRelation |
                                    ZORMbiUpdateDataCollector_Analyze_BREP;
// With one of these bits, a collector looks at least at what has changed.
constexpr unsigned int LooksAtAnything =
    LooksAtAll | ZORMbiUpdateDataCollector_Analyze_Basic | ZORMbiUpdateDataCollector_Analyze_InputHandle;

// What the input is, as kinds of ZORMbiUpdateDataCollector; 0 when it can't have a result.
unsigned int KindOf(const ZORISpecObject_var& input) {
  // The order decides for an input that offers both interfaces: it counts as BREP and not as Geom.
  if (ZORIMfBRep_var(input)) return ZORMbiUpdateDataCollector_HasAScope | ZORMbiUpdateDataCollector_BREP;
  if (ZORIMfScopeAccess_var(input)) {
    return ZORMbiUpdateDataCollector_HasAScope | ZORMbiUpdateDataCollector_Geom;
  }
  return 0;
}

// What the feature uses the attribute for, as a kind of ZORMbiUpdateDataCollector: for its activity, its
// algorithm configuration or an input handle. 0 for any other attribute.
unsigned int RoleOf(ZORFeature& feature, const ZORISpecAttrKey_var& key) {
  const ZORIMbiParameterMngt_var management(&feature);
  ZORMbiSpecificAttributeType type{};
  // A missing key, a feature without parameter management and a failed query all give 0, so
  // callers can combine the result with other bits or replace it by a default.
  if (!management || !key || Failed(management->GetSpecificAttributeType(key->GetName(), type))) return 0;
  switch (type) {
    case ZORMbiSpecificAttributeType_Activity:
      return ZORMbiUpdateDataCollector_Activity;
    case ZORMbiSpecificAttributeType_AlgorithmConfiguration:
      return ZORMbiUpdateDataCollector_AlgoConfig;
    case ZORMbiSpecificAttributeType_ListOfInputHandles:
    case ZORMbiSpecificAttributeType_InputHandle:
      return ZORMbiUpdateDataCollector_InputHandle;
    default:
      return 0;
  }
}

ZORFeature* InputOf(const Element& element) {
  ZORISpecObject_var input;
  element.GetSpecIN(input.Receive());
  return ZORFeature::Behind(input);
}

}  // namespace

UpdateDataCollection::UpdateDataCollection(ZORFeature& feature, unsigned int behavior,
                                           ZORListPtrZORMbiUpdateDataCollectorElem& elements)
    : m_feature(feature),
      m_behavior(behavior),
      m_elements(elements),
      m_access(&feature),
      m_records(ZORBuildRecord::Of(feature)) {
  // The list may already hold elements. Their places are noted first, so that this collection
  // doesn't add them a second time.
  for (const Element* element : elements) {
    m_places.emplace(element->GetAttributeName().GetText(), InputOf(*element));
  }
}

void UpdateDataCollection::AddChanges() {
  if (!(m_behavior & LooksAtAnything)) return;
  for (Slot slot = 0; slot < m_feature.GetSlotCount(); ++slot) {
    // A slot of another quality has no value here. If a record still holds one for it, the two
    // differ, and the slot counts as changed.
    const bool isInput = m_feature.GetQuality(slot) == sp_IN;
    const auto value = isInput ? ZORValueRecord::Of(m_feature, slot) : std::nullopt;
    // All records must agree with the present value. With two results, of which one was made with
    // the present value and the other with a different one, the slot is collected. For an empty
    // list of records this test is true, which is why that case is decided separately below.
    const bool isAsItWas = std::ranges::all_of(m_records, [&](const ZORBuildRecord* record) {
      return ZORBuildRecord::ValueIn(*record->values, slot) == value;
    });
    // Without a record, all values count as changed.
    if (m_records.empty() ? value.has_value() : !isAsItWas) AddChange(slot, value);
  }
}

void UpdateDataCollection::AddChange(Slot slot, const std::optional<ZORValueRecord>& value) {
  const ZORISpecAttrKey_var key = KeyOf(slot);
  // A plain value is collected as a parameter. So is an attribute whose inputs haven't changed themselves:
  // one of them was removed, or their order has changed.
  if (value && !value->inputs.empty() && AddInputs(key, slot, true)) return;
  AddParameter(key);
}

void UpdateDataCollection::AddTheRest(const ZORListValZORBaseUnknown_var& reported) {
  if (m_behavior & LooksAtAll) {
    for (Slot slot = 0; slot < m_feature.GetSlotCount(); ++slot) {
      if (m_feature.GetQuality(slot) != sp_IN) continue;
      const ZORISpecAttrKey_var key = KeyOf(slot);
      // A slot without a declaration gives no key, so this test must come before the declaration
      // is used below.
      if (!key || !m_access->IsValued(key)) continue;
      // An attribute that takes features but holds none adds nothing here. Only attributes for
      // plain values become parameters.
      if (!AddInputs(key, slot, false) && !m_feature.GetDeclaration(slot)->TakesFeatures()) AddParameter(key);
    }
    // Comes after the loop, as it marks only parameters that are in the list by then.
    MarkExposed();
  }
  for (const ZORISpecObject_var input : reported) {
    if (!input) continue;
    // An input that is already collected gets only the additional mark. If it stands in several
    // attributes, the first of its elements is marked. Otherwise it gets an element without access
    // and key, as no attribute is known for it.
    const auto knownElement = std::ranges::find_if(
        m_elements, [&](const Element* element) { return InputOf(*element) == ZORFeature::Behind(input); });
    Element* const element = knownElement == m_elements.end()
                                 ? new Element(nullptr, nullptr, input, KindOf(input))
                                 : *knownElement;
    if (knownElement == m_elements.end()) m_elements.Append(element);
    element->ForceInfo(ZORMbiUpdateDataCollector_ProcReportInput);
  }
}

bool UpdateDataCollection::AddInputs(const ZORISpecAttrKey_var& key, Slot slot, bool onlyChanged) {
  if (!key || !m_feature.GetDeclaration(slot)->TakesFeatures()) return false;
  const bool isList = key->GetType() == tk_list;
  const int size = isList ? m_access->GetListSize(key) : 1;
  bool hasAdded = false;
  // List positions count from 1, and 0 stands for a single value. A list of three is asked for 1,
  // 2 and 3, a single value once for 0.
  for (int position = 1; position <= size; ++position) {
    ZORISpecObject_var input;
    m_access->GetSpecObject(key, isList ? position : 0, input.Receive());
    ZORFeature* const feature = ZORFeature::Behind(input);
    if (!feature || (onlyChanged && IsAsItWas(*feature, slot))) continue;
    AddInput(key, input, slot);
    // Also set when AddInput finds the place taken and adds nothing. So AddChange doesn't add the
    // attribute as a parameter on top of an input that was collected earlier.
    hasAdded = true;
  }
  return hasAdded;
}

void UpdateDataCollection::AddInput(const ZORISpecAttrKey_var& key, const ZORISpecObject_var& input,
                                    Slot slot) {
  // Such an input is collected by its attribute alone. Several of them in one list therefore share
  // one element.
  if (ZORIKeshParm_var(input)) return AddParameter(key);
  ZORFeature& feature = *ZORFeature::Behind(input);
  // The place is the pair of attribute and input: a feature that stands twice in one list gets one
  // element, but one that stands in two attributes gets two.
  if (!m_places.emplace(key->GetName().GetText(), &feature).second) return;
  auto element = std::make_unique<Element>(m_access, key, input, KindOf(input) | RoleOf(m_feature, key));

  const ZORInputRecord* const formerRecord = FindFormer(feature, slot);
  if (formerRecord && formerRecord->body && (m_behavior & ZORMbiUpdateDataCollector_KeepOldBody)) {
    // If the record names scope 12, the old body is kept while the present scope is number 12, or
    // is one that replaced number 12. A scope that replaced number 15 is too far on, and the
    // element gets no old body.
    const ZORBrpScope* const scope = ZORBrpGraph::Of(&feature)->FindScope(feature.GetIdentifier());
    // Keeps the old body only if the input has got at most one new result since that body was recorded.
    const bool isLatest = scope && (scope->GetElementNumber() == formerRecord->scope ||
                                    scope->GetReplacedNumber() == formerRecord->scope);
    if (isLatest) element->SetOldBody(formerRecord->body);
  }
  if (element->GetInfos() & ZORMbiUpdateDataCollector_InputHandle) {
    ZORListPtrZORMbiUpdateDataCollectorElem innerElements;
    // The nested collection has its own places and no reported inputs. It uses AddTheRest and not
    // AddChanges, so it finds something only if the behaviour asks for unchanged inputs. Handles
    // among the inner inputs are followed in the same way.
    UpdateDataCollection(feature, m_behavior, innerElements).AddTheRest(ZORListValZORBaseUnknown_var());
    // The inner list holds plain pointers. Each element passes here to the element of the handle,
    // which owns it from then on.
    for (Element* inner : innerElements) element->AddOfInputHandle(std::unique_ptr<Element>(inner));
  }
  m_elements.Append(element.release());
}

void UpdateDataCollection::AddParameter(const ZORISpecAttrKey_var& key) {
  // Attributes without a key share the empty name, so at most one element stands for them all.
  const std::string name = key ? key->GetName().GetText() : std::string();
  if (!m_places.emplace(name, nullptr).second) return;
  const unsigned int role = RoleOf(m_feature, key);
  // The role replaces the kind Param and isn't added to it. An attribute for the activity, for
  // instance, is collected as Activity only, and MarkExposed passes over it.
  m_elements.Append(new Element(m_access, key, nullptr, role ? role : ZORMbiUpdateDataCollector_Param));
}

void UpdateDataCollection::MarkExposed() {
  const ZORIMbiParameterMngt_var management(&m_feature);
  ZORListValZORISpecAttrKey_var exposedKeys;
  if (!management || Failed(management->GetExposedAttrKeys(exposedKeys, FALSE, nullptr, nullptr))) return;
  for (Element* element : m_elements) {
    const bool isExposed = std::ranges::any_of(exposedKeys, [&](const ZORISpecAttrKey_var& key) {
      return key && key->GetName() == element->GetAttributeName();
    });
    if (isExposed && (element->GetInfos() & ZORMbiUpdateDataCollector_Param)) {
      element->ForceInfo(ZORMbiUpdateDataCollector_Exposed);
    }
  }
}

// Every record must hold the input in this slot, and in the same state. One record without it, or
// two that differ, give null, and so does an empty list of records. IsAsItWas then answers false,
// and the input counts as changed.
const ZORInputRecord* UpdateDataCollection::FindFormer(ZORFeature& input, Slot slot) const {
  const ZORInputRecord* formerRecord = nullptr;
  for (const ZORBuildRecord* record : m_records) {
    const std::optional<ZORValueRecord>& value = ZORBuildRecord::ValueIn(*record->values, slot);
    if (!value) return nullptr;
    const auto inputRecord =
        std::ranges::find(value->inputs, ZORBaseUnknown_WR(&input), &ZORInputRecord::feature);
    if (inputRecord == value->inputs.end() || (formerRecord && *formerRecord != *inputRecord)) return nullptr;
    formerRecord = &*inputRecord;
  }
  return formerRecord;
}

bool UpdateDataCollection::IsAsItWas(ZORFeature& input, Slot slot) const {
  const ZORInputRecord* const formerRecord = FindFormer(input, slot);
  return formerRecord && *formerRecord == ZORInputRecord::Of(input);
}

ZORISpecAttrKey_var UpdateDataCollection::KeyOf(Slot slot) const {
  ZORISpecAttrKey_var key;
  const ZORAttributeDeclaration* const declaration = m_feature.GetDeclaration(slot);
  if (declaration) m_access->GetAttrKey(*declaration->name, key.Receive());
  return key;
}
