#include "ZORUdfTemplates.h"

#include <algorithm>

#include "CopyRun.h"
#include "FeatureNames.h"
#include "InTreeOrder.h"
#include "ZORDocument.h"
#include "ZORFeatureCatalog.h"
#include "ZORFormat.h"
#include "ZORIAlias.h"
#include "ZORIDescendants.h"
#include "ZORIPathAccess.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecAttribute.h"
#include "ZORIUdfExternalView.h"
#include "ZORIUdfFeatureInstancePrivate.h"
#include "ZORIUdfFeatureSet.h"
#include "ZORIUdfInstantiation.h"
#include "ZORLastError.h"
#include "ZORMbiAttribute.h"
#include "ZORMbiInputError.h"
#include "ZORPathElement.h"
#include "ZORRestoreParameters.h"
#include "ZORSysSimpleHashTable.h"
#include "ZORUdfAttributes.h"

namespace {

using Features = ZORListValZORBaseUnknown_var;
using SpecObjects = ZORListValZORISpecObject_var;
using Udfs = ZORUdfTemplates;

constexpr const char* InputsAttribute = "TemplateInputs";

// The messages that tell why a template or an instance can't be made.
constexpr const char* NoTemplate = "ZORMbiERR_0401";
constexpr const char* Refused = "ZORMbiERR_0402";
constexpr const char* DeletedInput = "ZORMbiERR_0403";
constexpr const char* InputOfOtherPart = "ZORMbiERR_0404";
constexpr const char* GivesNothing = "ZORMbiERR_0405";
constexpr const char* IsTemplate = "ZORMbiERR_0406";
constexpr const char* UnusedInput = "ZORMbiERR_0407";

const ZORFormat& AsSpecification() {
  static const auto& format = *new ZORFormat(ZORFormat::AsSpecification);
  return format;
}

// Raises the error with this message, which names the feature that is to blame, if there is one.
[[noreturn]] void Refuse(const char* messageId, ZORBaseUnknown* blamed = nullptr) {
  auto* const error = new ZORMbiInputError(messageId, "HostErrors");
  if (blamed) error->SetNLSParameters(1, NameInMessage(blamed));
  ZORError::Throw(error, __FILE__, __LINE__);
}

// Raises an error when a step has failed: the last error, if there is one.
void RaiseOnFailure(HRESULT code) {
  if (Succeeded(code)) return;
  const auto reason = ZORLastError::Take(code);
  if (!reason) Refuse(Refused);
  ZORError::Throw(reason->CloneSelf(), __FILE__, __LINE__);
}

ZORFeature& FeatureOf(const ZORISpecObject_var& object) {
  ZORFeature* const feature = ZORFeature::Behind(object);
  if (!feature || feature->IsNull()) Refuse(NoTemplate);
  return *feature;
}

ZORFeatureContainer& ContainerAround(const ZORISpecObject_var& destination) {
  const ZORFeature* const feature = ZORFeature::Behind(destination);
  if (!feature) Refuse(Refused);
  return *feature->GetContainer();
}

// An attribute that lists features. It is added to `feature` if that lacks it.
struct FeatureList {
  FeatureList(const ZORISpecObject_var& feature, const char* name, TCKind kind) : access(feature) {
    if (access->GetAttrKey(name, key.Receive()) == S_OK && key) return;
    ZORHandle<ZORISpecAttribute> added;
    feature->AddAttribute(name, tk_list, kind, sp_NEUTRAL, added.Receive());
    access->GetAttrKey(name, key.Receive());
  }
  void Append(const ZORISpecObject_var& feature) const {
    RaiseOnFailure(access->SetSpecObject(key, feature));
  }

  ZORISpecAttrAccess_var access;
  ZORISpecAttrKey_var key;
};

void AddWithInside(ZORFeature& feature, Features& features) {
  if (features.Locate(&feature)) return;
  features.Append(&feature);
  for (ZORFeature* component : feature.GetComponents()) AddWithInside(*component, features);
}

// A list that is handed out by pointer; empty when there is none.
template <class List>
struct HandedOutList {
  ~HandedOutList() { delete list; }
  const List& operator*() const {
    static const List none;
    return list ? *list : none;
  }
  List* list = nullptr;
};

// Refuses templates, and sets of them. Instances of templates can be selected instead.
void CheckSelection(const Features& selection) {
  for (const ZORBaseUnknown_var& feature : selection) {
    const ZORFeature* const itself = ZORFeature::Behind(feature);
    const ZORBaseUnknown_var father(itself ? itself->GetFather() : nullptr);
    if (ZORIUdfFeatureSet_var(feature) || ZORIUdfFeatureSet_var(father)) Refuse(IsTemplate, feature);
  }
}

bool MayAddFeatures(const ZORBaseUnknown_var& feature) {
  const ZORIUdfExternalView_var view(feature);
  return view && view->MayAddFeatures();
}

// Adds to the list what its features need, and what the added ones need in turn. Returns the features that
// stay outside of the template unless they are selected.
Features AddNeededFeatures(Features& features) {
  ZORSysSimpleHashTable visitedFeatures, *visitedTable = &visitedFeatures;
  Features featuresOutside;
  for (const ZORBaseUnknown_var& feature : features) visitedFeatures.Insert(feature);
  for (int i = 1; i <= features.Size(); ++i) {
    const ZORIUdfExternalView_var view(features[i]);
    HandedOutList<SpecObjects> needed, inputsOutputs;
    if (view) view->ComputeNecessaryFeatures(visitedTable, needed.list, inputsOutputs.list);
    for (const ZORISpecObject_var& feature : *needed)
      if (visitedFeatures.Insert(feature)) features.Append(feature);
    for (const ZORISpecObject_var& feature : *inputsOutputs) featuresOutside.Append(feature);
  }
  return featuresOutside;
}

// Completes the selection by what its features need. What the designer has selected is never left out.
Features CompleteSelection(const Features& selection) {
  HandedOutList<Features> candidates{new Features(selection)};
  const Features featuresOutside = AddNeededFeatures(*candidates.list);
  // When nothing was added so far, and none of the selected features may add any, they needn't be asked. That
  // saves time in large selections, where each feature would be compared with all others.
  if (candidates.list->Size() == selection.Size() && std::ranges::none_of(selection, &MayAddFeatures))
    return selection;
  for (const ZORBaseUnknown_var& feature : Features(*candidates))
    if (const ZORIUdfExternalView_var view(feature); view) view->AddNecessaryFeatures(candidates.list);
  Features completed = selection;
  for (const ZORBaseUnknown_var& feature : *candidates)
    if (!completed.Locate(feature) && !featuresOutside.Locate(feature)) completed.Append(feature);
  return completed;
}

// What the attribute refers to: one feature, or a list.
SpecObjects TargetsOf(ZORUdfAttributes& attribute) {
  ZORISpecAttrAccess_var access;
  ZORISpecAttrKey_var key;
  attribute.GetAttrAccess(access.Receive());
  attribute.GetAttrKey(key.Receive());
  SpecObjects targets;
  for (int position = 1; position <= access->GetListSize(key); ++position) {
    ZORISpecObject_var target;
    access->GetSpecObject(key, position, target.Receive());
    if (target) targets.Append(target);  // a list of numbers has no features
  }
  if (!targets.Size()) targets.Append(attribute.GetSpecObject());
  return targets;
}

// Finds the elements outside to which the features refer, by the attributes that GetParentsAttributes tells.
SpecObjects FindInputs(const Features& features) {
  SpecObjects inputs;
  for (const ZORBaseUnknown_var& feature : features) {
    const ZORIUdfExternalView_var view(feature);
    const HandedOutList<Features> attributes{view ? view->GetParentsAttributes(0) : nullptr};
    for (const ZORBaseUnknown_var& attribute : *attributes) {
      for (const ZORISpecObject_var& target : TargetsOf(dynamic_cast<ZORUdfAttributes&>(*attribute))) {
        if (target && !features.Locate(target) && !inputs.Locate(target)) inputs.Append(target);
      }
    }
  }
  return inputs;
}

// Removes the links by which a copy in the template refers to the rest of the part. Only links to inputs
// stay, and links by which the copy takes a plain value, such as a number, from elsewhere: instances in the
// same part take it from there, too.
void DropOuterLinks(ZORFeature& copy, const ZORFeature& udf, const SpecObjects& inputs) {
  for (ZORFeature::Slot slot = 0; slot < copy.GetSlotCount(); ++slot) {
    if (copy.GetLastingValue(slot).index() != 0) continue;
    std::vector<const ZORReference*> linksToDrop;
    copy.ForEachReference(slot, [&](const ZORReference& reference) {
      ZORFeature& target = reference.Target();
      if (!target.IsInside(udf) && !inputs.Locate(ZORISpecObject_var(&target)))
        linksToDrop.push_back(&reference);
    });
    for (const ZORReference* reference : linksToDrop) ZORFeature::Drop(*reference);
  }
}

// Whether anything in the template refers to the input, or has a link to one of its attributes.
bool IsLinked(const ZORISpecObject_var& input, const ZORISpecObject_var& udf) {
  const ZORFeature& target = FeatureOf(input);
  for (const ZORReference* link : {target.GetFirstPointing(), target.GetFirstAttributeLink()}) {
    while (link && !link->Owner().IsInside(FeatureOf(udf))) link = link->Next();
    if (link) return true;
  }
  return false;
}

// Gives a copy in the template the name that somebody gave its source, without adding a number. The copies in
// instances are named after the copy in the template.
void TakeName(const ZORIAlias_var& source, const ZORIAlias_var& copy) {
  ZORBoolean isGiven = FALSE;
  if (source && copy && Succeeded(source->HasPersistentName(isGiven)) && isGiven)
    copy->SetAlias(source->GetAlias());
}

std::vector<ZORFeature*> ResultsOf(const ZORISpecObject_var& feature) {
  std::vector<ZORFeature*> results;
  FeatureOf(feature).ForEachResult([&](const ZORReference& made) { results.push_back(&made.Target()); });
  return results;
}

// Makes the copies refer to the chosen element in place of the input, and to the results of this element in
// place of the input's results: picked faces are named after the results.
void AssociateWithInput(const ZORISpecObject_var& input, const ZORISpecObject_var& chosenElement,
                        ZORBaseUnknown_Associations& associations) {
  associations.AddAssociation(input, chosenElement);
  const std::vector<ZORFeature*> inputResults = ResultsOf(input), chosenResults = ResultsOf(chosenElement);
  for (std::size_t i = 0; i < std::min(inputResults.size(), chosenResults.size()); ++i)
    associations.AddAssociation(inputResults[i], chosenResults[i]);
}

// Copies the content into the components of the user-defined feature. For each feature whose father isn't
// copied, the user-defined feature is entered as the father's copy, so that no copy looks for another place.
void CopyIntoUdf(const ZORISpecObject_var& udf, const Features& content, CopyRun& run) {
  SpecObjects tops;
  for (const ZORBaseUnknown_var& feature : content) {
    ZORFeature* const father = ZORFeature::Behind(feature)->GetFather();
    if (father && content.Locate(father)) continue;
    tops.Append(feature);
    run.GetAssociations().AddAssociation(father, udf);
  }
  run.Copy(content, &AsSpecification(), nullptr, [&] {
    const FeatureList components(udf, ZORMbiAttribute_Components, tk_component);
    for (const ZORISpecObject_var& top : tops)
      components.Append(ZORISpecObject_var(run.GetAssociations().IsAssociatedTo(top)));
  });
}

// The part's set of templates, which is made for the first of them.
ZORISpecObject_var SetOfTemplates(ZORFeatureContainer& container) {
  if (!container.GetDocument()) Refuse(NoTemplate);
  const ZORIDescendants_var part(container.GetDocument()->GetPart());
  SpecObjects sets;
  part->GetDirectChildren(ZORIUdfFeatureSet::ClassName(), sets);
  if (sets.Size()) return sets[1];
  const ZORISpecObject_var newSet(
      &container.Make(*ZORFeatureCatalog::FindType("UdfFeatureSet"), "Templates"));
  part->Append(newSet);
  return newSet;
}

Features ContentOf(const ZORISpecObject_var& udf) {
  const ZORIUdfFeatureInstancePrivate_var holder(udf);
  HandedOutList<Features> components;
  if (!holder || Failed(holder->GetComponents(components.list))) Refuse(NoTemplate);
  Features content;
  for (const ZORBaseUnknown_var& component : *components) {
    AddWithInside(*ZORFeature::Behind(component), content);
  }
  return content;
}

void CheckInput(const ZORISpecObject_var& chosenElement, const ZORFeatureContainer& target) {
  const ZORFeature* const feature = ZORFeature::Behind(chosenElement);
  if (!feature) Refuse(DeletedInput, chosenElement);
  if (feature->GetContainer() != &target) Refuse(InputOfOtherPart, chosenElement);
}

// Makes the copies refer to the chosen elements in place of the template's inputs.
void EnterInputs(const ZORISpecObject_var& udf, const SpecObjects& chosenElements,
                 const ZORFeatureContainer& target, CopyRun& run) {
  const SpecObjects inputs = Udfs::GetInputs(udf);
  for (int i = 1; i <= chosenElements.Size(); ++i) {
    if (!chosenElements[i]) continue;
    CheckInput(chosenElements[i], target);
    if (!inputs[i]) Refuse(UnusedInput, chosenElements[i]);
    AssociateWithInput(inputs[i], chosenElements[i], run.GetAssociations());
  }
}

SpecObjects CopiesOf(const Features& content, CopyRun& run) {
  SpecObjects copies;
  for (const ZORBaseUnknown_var& feature : InTreeOrder(content)) {
    const ZORISpecObject_var copy(run.GetAssociations().IsAssociatedTo(feature));
    if (copy && !copy->IsNull()) copies.Append(copy);
  }
  return copies;
}

using Links = std::vector<const ZORReference*>;

// Finds the links by which the features refer to the input or to one of its attributes.
template <class List>
Links FindLinks(const List& features, const ZORISpecObject_var& input) {
  const ZORFeature* const inputFeature = ZORFeature::Behind(input);
  Links links;
  for (const auto& each : features) {
    const ZORFeature& feature = *ZORFeature::Behind(each);
    for (ZORFeature::Slot slot = 0; slot < feature.GetSlotCount(); ++slot) {
      feature.ForEachReference(slot, [&](const ZORReference& link) {
        if (&link.Target() == inputFeature) links.push_back(&link);
      });
    }
  }
  return links;
}

// Adds to `targets` what the feature refers to by one of its attributes: the one with the same name as the
// attribute that has `link`.
void AppendTargets(const ZORFeature& feature, const ZORReference& link,
                   std::vector<const ZORFeature*>& targets) {
  const ZORFeature::Slot slot = feature.FindSlot(link.Owner().GetDeclaration(link.OwnerSlot())->name);
  if (slot == ZORFeature::NoSlot) return;
  feature.ForEachReference(slot, [&](const ZORReference& each) {
    if (!std::ranges::count(targets, &each.Target())) targets.push_back(&each.Target());
  });
}

// In the template, the attribute with `link` refers to an input. Tells whether the same attribute of the copy
// leads to the chosen element, directly or by way of other features. For example, when the chosen block has a
// modifier already, the copy may refer to this modifier, and the modifier to the block. From the other
// features, only attributes with the same names as those of `links` are followed.
bool HasLink(const ZORFeature* copy, const ZORReference& link, const Links& links,
             const ZORISpecObject_var& chosenElement) {
  std::vector<const ZORFeature*> targets;
  if (copy) AppendTargets(*copy, link, targets);
  for (std::size_t i = 0; i < targets.size(); ++i) {
    for (const ZORReference* each : links) AppendTargets(*targets[i], *each, targets);
  }
  return std::ranges::count(targets, ZORFeature::Behind(chosenElement));
}

// Refuses a chosen element that the copies can't refer to, or to which they have lost their links on the way
// to another body.
void CheckInputsAreTaken(const ZORISpecObject_var& udf, const SpecObjects& chosenElements,
                         const Features& templateFeatures, CopyRun& run) {
  const SpecObjects templateInputs = Udfs::GetInputs(udf), copies = CopiesOf(templateFeatures, run);
  for (int i = 1; i <= chosenElements.Size(); ++i) {
    if (!chosenElements[i]) continue;
    const Links templateLinks = FindLinks(templateFeatures, templateInputs[i]);
    // Mostly no link is lost, which is seen most quickly by counting. But an element that is chosen for
    // several inputs has the links of all of them: there, each link is looked for.
    if (std::ranges::count(chosenElements, chosenElements[i]) == 1 &&
        FindLinks(copies, chosenElements[i]).size() >= templateLinks.size())
      continue;
    for (const ZORReference* link : templateLinks) {
      const ZORBaseUnknown_var copy(run.GetAssociations().IsAssociatedTo(&link->Owner()));
      if (!HasLink(ZORFeature::Behind(copy), *link, templateLinks, chosenElements[i]))
        Refuse(UnusedInput, chosenElements[i]);
    }
  }
}

// Lets each copy complete itself, once all are made.
void RestoreCopies(const Features& content, CopyRun& run) {
  const SpecObjects copies = CopiesOf(content, run);
  for (const ZORISpecObject_var& copy : copies) {
    if (const ZORIUdfExternalView_var view(copy); view)
      RaiseOnFailure(view->RestoreOnInstanciation(&copies, 0));
  }
}

// Puts the feature before or behind the destination, or into it as the last child. When the destination isn't
// among the ordered children of its father, the feature becomes the last of these. Raises an error when the
// feature has no father afterwards.
void PutAt(const ZORISpecObject_var& destination, ZORMbiPositionForInsertion position,
           const ZORISpecObject_var& feature) {
  ZORISpecObject_var father = destination;
  if (position != ZORMbiPositionForInsertion_Inside) destination->GetFather(father.Receive());
  const ZORIDescendants_var children(father);
  if (!children) Refuse(Refused);
  const int place = children->GetPosition(destination);
  if (position == ZORMbiPositionForInsertion_Inside || !place) {
    children->Append(feature);
  } else {
    children->AddChild(feature, position == ZORMbiPositionForInsertion_Before ? place : place + 1);
  }
  ZORISpecObject_var newFather;
  feature->GetFather(newFather.Receive());
  if (!newFather) Refuse(Refused);
}

}  // namespace

ZORISpecObject_var ZORUdfTemplates::Make(const char* lateType, const char* catalog, const char* name,
                                         const Features& selection) {
  ZORUnicodeString reason;
  ZORFeatureCatalog::Load(catalog, reason);
  const ZORFeatureType* const type = ZORFeatureCatalog::FindType(lateType);
  CheckSelection(selection);
  const Features completeSelection = CompleteSelection(selection);
  if (!type || !completeSelection.Size()) Refuse(NoTemplate);
  ZORFeatureContainer& container = *FeatureOf(ZORISpecObject_var(completeSelection[1])).GetContainer();
  Features content;
  for (const ZORBaseUnknown_var& feature : completeSelection) {
    AddWithInside(FeatureOf(ZORISpecObject_var(feature)), content);
  }
  const SpecObjects inputs = FindInputs(content);

  CopyRun run(container, container);  // takes back the new template, unless it is kept
  const ZORISpecObject_var udf(&container.Make(*type, name));
  CopyIntoUdf(udf, content, run);
  const ZORIUdfInstantiation_var instantiation(udf);
  for (const ZORBaseUnknown_var& feature : completeSelection) {
    // Refuses a feature from which instances could take over nothing.
    if (instantiation && !instantiation->CanHold(feature)) Refuse(GivesNothing, feature);
  }
  for (const ZORBaseUnknown_var& feature : content) {
    ZORFeature* const copy = ZORFeature::Behind(run.GetAssociations().IsAssociatedTo(feature));
    if (!copy) continue;
    // Copies still refer to the surroundings of their sources.
    DropOuterLinks(*copy, FeatureOf(udf), inputs);
    TakeName(feature, ZORISpecObject_var(copy));
  }
  FeatureList(SetOfTemplates(container), "Templates", tk_component).Append(udf);
  if (instantiation) RaiseOnFailure(instantiation->CompleteTemplate());
  const FeatureList storedInputs(udf, InputsAttribute, tk_specobject);
  for (const ZORISpecObject_var& input : inputs) {
    // Stores an input only if a link leads to it. Operands, for example, may be known to the copies by name
    // only.
    if (IsLinked(input, udf)) storedInputs.Append(input);
  }
  run.Keep();
  return udf;
}

SpecObjects ZORUdfTemplates::GetInputs(const ZORISpecObject_var& udf) {
  const ZORISpecAttrAccess_var access(udf);
  ZORISpecAttrKey_var key;
  HandedOutList<Features> heldInputs;
  if (access) access->GetAttrKey(InputsAttribute, key.Receive());
  if (key) access->GetListSpecObject(key, nullptr, heldInputs.list);
  SpecObjects inputs;
  for (const ZORBaseUnknown_var& input : *heldInputs) inputs.Append(input);
  return inputs;
}

ZORISpecObject_var ZORUdfTemplates::Instantiate(const ZORISpecObject_var& udf, const Inputs& inputs,
                                                const ZORISpecObject_var& destination,
                                                ZORMbiPositionForInsertion position) {
  const ZORFeature& source = FeatureOf(udf);
  ZORFeatureContainer& target = ContainerAround(destination);
  CopyRun run(*source.GetContainer(), target);
  EnterInputs(udf, inputs, target, run);
  ZORFeature& made = target.Make(source.GetType());
  const ZORISpecObject_var instance(&made);
  ZORRestoreActivity(made);  // lets it follow its activity parameter
  const ZORIUdfInstantiation_var instantiation(instance);
  if (instantiation) RaiseOnFailure(instantiation->BeginInstance(destination, position));
  const Features content = ContentOf(udf);
  CopyIntoUdf(instance, content, run);
  RestoreCopies(content, run);
  if (instantiation) {
    RaiseOnFailure(instantiation->CompleteInstance(udf));
  } else {
    PutAt(destination, position, instance);
  }
  CheckInputsAreTaken(udf, inputs, content, run);
  run.Keep();
  return instance;
}

SpecObjects ZORUdfTemplates::InstantiateFree(const ZORISpecObject_var& udf, const Inputs& inputs,
                                             const ZORISpecObject_var& destination,
                                             ZORMbiPositionForInsertion position) {
  ZORFeatureContainer& target = ContainerAround(destination);
  CopyRun run(*FeatureOf(udf).GetContainer(), target, ZORIIdentifyContext::MMCCPContext_Tessaplex);
  // While the copies are made, the library asks the container for their destination, and for a position code:
  // 2 means inside the destination, 0 the usual place.
  const int code = position == ZORMbiPositionForInsertion_Inside ? 2 : 0;
  ContainerCCPState* const state = ContainerCCPState::Of(target);
  state->SetTessaplexDestination(destination, code);
  state->SetPositionForInsertion(destination, code);
  EnterInputs(udf, inputs, target, run);
  // The copies are put into their places before their Update, which looks for the body around them.
  const Features content = ContentOf(udf);
  Features targets;  // a copy that can't stay where it was put looks for a place near these
  ZORPathElement_var path;
  if (const ZORIPathAccess_var access(destination); access) access->GetPath(path.Receive());
  if (path) targets.Append(path);
  run.Copy(content, &AsSpecification(), &targets, [&] {
    state->SetMadeFeatures(run.GetTopCopies());
    const bool isAfter =
        position == ZORMbiPositionForInsertion_After || position == ZORMbiPositionForInsertion_Default;
    ZORISpecObject_var reference = destination;
    Features tops;
    for (const ZORISpecObject_var& copy : run.GetTopCopies()) tops.Append(copy);
    for (const ZORISpecObject_var copy : InTreeOrder(tops)) {
      PutAt(reference, position, copy);
      if (isAfter) reference = copy;
    }
  });
  RestoreCopies(content, run);
  CheckInputsAreTaken(udf, inputs, content, run);
  run.Keep();
  SpecObjects copies;
  for (const ZORISpecObject_var& copy : run.GetTopCopies()) copies.Append(copy);
  return copies;
}
