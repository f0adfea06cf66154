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

// Numbers of the messages that refuse something.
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

// The message names the feature, if one is to blame.
[[noreturn]] void Refuse(const char* messageId, ZORBaseUnknown* blamed = nullptr) {
  auto* const error = new ZORMbiInputError(messageId, "HostErrors");
  if (blamed) error->SetNLSParameters(1, NameInMessage(blamed));
  ZORError::Throw(error, __FILE__, __LINE__);
}

// Raises the failure of a step that another library does: with the error that it left, if any.
void Demand(HRESULT code) {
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

// A list attribute of features, added to those that don't declare it.
struct FeatureList {
  FeatureList(const ZORISpecObject_var& feature, const char* name, TCKind kind) : access(feature) {
    if (access->GetAttrKey(name, key.Receive()) == S_OK && key) return;
    ZORHandle<ZORISpecAttribute> added;
    feature->AddAttribute(name, tk_list, kind, sp_NEUTRAL, added.Receive());
    access->GetAttrKey(name, key.Receive());
  }
  void Append(const ZORISpecObject_var& feature) const { Demand(access->SetSpecObject(key, feature)); }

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
struct Given {
  ~Given() { delete list; }
  const List& operator*() const {
    static const List none;
    return list ? *list : none;
  }
  List* list = nullptr;
};

// Refuses templates, and sets of them: templates are never built, so nothing made of them would get a shape.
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

// The selection, completed by each of its features in turn, without what they say must stay outside. What the
// designer selected stays: it is copied, or the template is refused.
Features Complete(const Features& selection) {
  Given<Features> whole{new Features(selection)};
  ZORSysSimpleHashTable visited;
  ZORSysSimpleHashTable* met = &visited;
  Features outside;
  for (const ZORBaseUnknown_var& feature : selection) visited.Insert(feature);
  for (int i = 1; i <= whole.list->Size(); ++i) {
    const ZORIUdfExternalView_var view((*whole)[i]);
    Given<SpecObjects> needed, inputsOutputs;
    if (view) view->ComputeNecessaryFeatures(met, needed.list, inputsOutputs.list);
    for (const ZORISpecObject_var& feature : *needed) {
      if (visited.Insert(feature)) whole.list->Append(feature);
    }
    for (const ZORISpecObject_var& feature : *inputsOutputs) outside.Append(feature);
  }
  // Features that add nothing aren't asked: each of thousands would be compared with all others.
  if (whole.list->Size() == selection.Size() && std::ranges::none_of(selection, &MayAddFeatures))
    return selection;
  for (const ZORBaseUnknown_var& feature : Features(*whole)) {
    if (const ZORIUdfExternalView_var view(feature); view) view->AddNecessaryFeatures(whole.list);
  }
  Features complete = selection;
  for (const ZORBaseUnknown_var& feature : *whole) {
    if (!complete.Locate(feature) && !outside.Locate(feature)) complete.Append(feature);
  }
  return complete;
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
    if (target) targets.Append(target);  // none in a list of numbers
  }
  if (!targets.Size()) targets.Append(attribute.GetSpecObject());
  return targets;
}

// What the features refer to outside, as far as their attributes ask for an input.
SpecObjects FindInputs(const Features& features) {
  SpecObjects inputs;
  for (const ZORBaseUnknown_var& feature : features) {
    const ZORIUdfExternalView_var view(feature);
    const Given<Features> attributes{view ? view->GetParentsAttributes(0) : nullptr};
    for (const ZORBaseUnknown_var& attribute : *attributes) {
      for (const ZORISpecObject_var& target : TargetsOf(dynamic_cast<ZORUdfAttributes&>(*attribute))) {
        if (target && !features.Locate(target) && !inputs.Locate(target)) inputs.Append(target);
      }
    }
  }
  return inputs;
}

// The template must not hold on to anything but its inputs, and numbers that its instances follow as well.
void LeaveTheRest(ZORFeature& copy, const ZORFeature& udf, const SpecObjects& inputs) {
  for (ZORFeature::Slot slot = 0; slot < copy.GetSlotCount(); ++slot) {
    if (copy.GetLastingValue(slot).index() != 0) continue;
    std::vector<const ZORReference*> leaving;
    copy.ForEachReference(slot, [&](const ZORReference& reference) {
      ZORFeature& target = reference.Target();
      if (!target.IsInside(udf) && !inputs.Locate(ZORISpecObject_var(&target))) leaving.push_back(&reference);
    });
    for (const ZORReference* reference : leaving) ZORFeature::Drop(*reference);
  }
}

// Whether what the template holds refers to the input, or follows a number of it.
bool IsLinked(const ZORISpecObject_var& input, const ZORISpecObject_var& udf) {
  const ZORFeature& target = FeatureOf(input);
  for (const ZORReference* link : {target.GetFirstPointing(), target.GetFirstAttributeLink()}) {
    while (link && !link->Owner().IsInside(FeatureOf(udf))) link = link->Next();
    if (link) return true;
  }
  return false;
}

// Gives a copy in the template the name that somebody gave its source, without a number: the tree never shows
// both. Instances are named after it.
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

// Has the copies refer to the chosen element, and to its results, which give picked faces their names.
void Replace(const ZORISpecObject_var& input, const ZORISpecObject_var& chosen,
             ZORBaseUnknown_Associations& associations) {
  associations.AddAssociation(input, chosen);
  const std::vector<ZORFeature*> replaced = ResultsOf(input), replacing = ResultsOf(chosen);
  for (std::size_t i = 0; i < std::min(replaced.size(), replacing.size()); ++i)
    associations.AddAssociation(replaced[i], replacing[i]);
}

// Copies the features with all that they hold, into the components of the user-defined feature. It stands for
// their fathers: so they count as copied along with them, and nobody looks for another place.
void CopyInto(const ZORISpecObject_var& udf, const Features& content, CopyRun& run) {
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
  const ZORISpecObject_var made(&container.Make(*ZORFeatureCatalog::FindType("UdfFeatureSet"), "Templates"));
  part->Append(made);
  return made;
}

Features ContentOf(const ZORISpecObject_var& udf) {
  const ZORIUdfFeatureInstancePrivate_var holder(udf);
  Given<Features> components;
  if (!holder || Failed(holder->GetComponents(components.list))) Refuse(NoTemplate);
  Features content;
  for (const ZORBaseUnknown_var& component : *components) {
    AddWithInside(*ZORFeature::Behind(component), content);
  }
  return content;
}

void CheckInput(const ZORISpecObject_var& chosen, const ZORFeatureContainer& target) {
  const ZORFeature* const feature = ZORFeature::Behind(chosen);
  if (!feature) Refuse(DeletedInput, chosen);
  if (feature->GetContainer() != &target) Refuse(InputOfOtherPart, chosen);
}

void EnterInputs(const ZORISpecObject_var& udf, const SpecObjects& chosen, const ZORFeatureContainer& target,
                 CopyRun& run) {
  const SpecObjects inputs = Udfs::GetInputs(udf);
  for (int i = 1; i <= chosen.Size(); ++i) {
    if (!chosen[i]) continue;
    CheckInput(chosen[i], target);
    if (!inputs[i]) Refuse(UnusedInput, chosen[i]);
    Replace(inputs[i], chosen[i], run.GetAssociations());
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

// Where the features refer to the input, or follow a number of it.
template <class List>
Links FindLinks(const List& features, const ZORISpecObject_var& input) {
  const ZORFeature* const wanted = ZORFeature::Behind(input);
  Links links;
  for (const auto& each : features) {
    const ZORFeature& feature = *ZORFeature::Behind(each);
    for (ZORFeature::Slot slot = 0; slot < feature.GetSlotCount(); ++slot) {
      feature.ForEachReference(slot, [&](const ZORReference& link) {
        if (&link.Target() == wanted) links.push_back(&link);
      });
    }
  }
  return links;
}

void AppendTargets(const ZORFeature& feature, const ZORReference& link,
                   std::vector<const ZORFeature*>& targets) {
  const ZORFeature::Slot slot = feature.FindSlot(link.Owner().GetDeclaration(link.OwnerSlot())->name);
  if (slot == ZORFeature::NoSlot) return;
  feature.ForEachReference(slot, [&](const ZORReference& each) {
    if (!std::ranges::count(targets, &each.Target())) targets.push_back(&each.Target());
  });
}

// Whether the copy has the link to the chosen element, or to what stands in its place, as a slot that the
// block has already: that refers to it as the template does to the input.
bool HasLink(const ZORFeature* copy, const ZORReference& link, const Links& links,
             const ZORISpecObject_var& chosen) {
  std::vector<const ZORFeature*> targets;
  if (copy) AppendTargets(*copy, link, targets);
  for (std::size_t i = 0; i < targets.size(); ++i) {
    for (const ZORReference* each : links) AppendTargets(*targets[i], *each, targets);
  }
  return std::ranges::count(targets, ZORFeature::Behind(chosen));
}

// Refuses a chosen element that the copies can't refer to, or lost on their way to another body.
void CheckInputsAreTaken(const ZORISpecObject_var& udf, const SpecObjects& chosen, const Features& content,
                         CopyRun& run) {
  const SpecObjects inputs = Udfs::GetInputs(udf), copies = CopiesOf(content, run);
  for (int i = 1; i <= chosen.Size(); ++i) {
    if (!chosen[i]) continue;
    const Links links = FindLinks(content, inputs[i]);
    if (FindLinks(copies, chosen[i]).size() >= links.size()) continue;
    for (const ZORReference* link : links) {
      const ZORBaseUnknown_var copy(run.GetAssociations().IsAssociatedTo(&link->Owner()));
      if (!HasLink(ZORFeature::Behind(copy), *link, links, chosen[i])) Refuse(UnusedInput, chosen[i]);
    }
  }
}

// Lets each copy complete itself, once all are made.
void Restore(const Features& content, CopyRun& run) {
  const SpecObjects copies = CopiesOf(content, run);
  for (const ZORISpecObject_var& copy : copies) {
    if (const ZORIUdfExternalView_var view(copy); view) Demand(view->RestoreOnInstanciation(&copies, 0));
  }
}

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
  ZORISpecObject_var found;
  feature->GetFather(found.Receive());
  if (!found) Refuse(Refused);
}

}  // namespace

ZORISpecObject_var ZORUdfTemplates::Make(const char* lateType, const char* catalog, const char* name,
                                         const Features& selection) {
  ZORUnicodeString reason;
  ZORFeatureCatalog::Load(catalog, reason);
  const ZORFeatureType* const type = ZORFeatureCatalog::FindType(lateType);
  CheckSelection(selection);
  const Features whole = Complete(selection);
  if (!type || !whole.Size()) Refuse(NoTemplate);
  ZORFeatureContainer& container = *FeatureOf(ZORISpecObject_var(whole[1])).GetContainer();
  Features content;
  for (const ZORBaseUnknown_var& feature : whole) {
    AddWithInside(FeatureOf(ZORISpecObject_var(feature)), content);
  }
  const SpecObjects inputs = FindInputs(content);

  CopyRun run(container, container);
  const ZORISpecObject_var udf(&container.Make(*type, name));
  CopyInto(udf, content, run);
  const ZORIUdfInstantiation_var own(udf);
  for (const ZORBaseUnknown_var& feature : whole) {
    if (own && !own->CanHold(feature)) Refuse(GivesNothing, feature);
  }
  for (const ZORBaseUnknown_var& feature : content) {
    ZORFeature* const copy = ZORFeature::Behind(run.GetAssociations().IsAssociatedTo(feature));
    if (!copy) continue;
    LeaveTheRest(*copy, FeatureOf(udf), inputs);
    TakeName(feature, ZORISpecObject_var(copy));
  }
  FeatureList(SetOfTemplates(container), "Templates", tk_component).Append(udf);
  if (own) Demand(own->CompleteTemplate());
  const FeatureList kept(udf, InputsAttribute, tk_specobject);
  for (const ZORISpecObject_var& input : inputs) {
    if (IsLinked(input, udf)) kept.Append(input);  // others are known by the names of their faces
  }
  run.Keep();
  return udf;
}

SpecObjects ZORUdfTemplates::GetInputs(const ZORISpecObject_var& udf) {
  const ZORISpecAttrAccess_var access(udf);
  ZORISpecAttrKey_var key;
  Given<Features> held;
  if (access) access->GetAttrKey(InputsAttribute, key.Receive());
  if (key) access->GetListSpecObject(key, nullptr, held.list);
  SpecObjects inputs;
  for (const ZORBaseUnknown_var& input : *held) inputs.Append(input);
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
  ZORRestoreActivity(made);
  const ZORIUdfInstantiation_var own(instance);
  if (own) Demand(own->BeginInstance(destination, position));
  const Features content = ContentOf(udf);
  CopyInto(instance, content, run);
  Restore(content, run);
  if (own) {
    Demand(own->CompleteInstance(udf));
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
  // The container's codes: 0 and 1 after the destination, 2 inside.
  const int code = position == ZORMbiPositionForInsertion_Inside ? 2 : 0;
  ContainerCCPState* const state = ContainerCCPState::Of(target);
  state->SetTessaplexDestination(destination, code);
  state->SetPositionForInsertion(destination, code);
  EnterInputs(udf, inputs, target, run);
  // What the features are copied into must be there before they are linked.
  const Features content = ContentOf(udf);
  Features targets;  // what can't stay there looks for a place nearby
  ZORPathElement_var path;
  if (const ZORIPathAccess_var access(destination); access) access->GetPath(path.Receive());
  if (path) targets.Append(path);
  run.Copy(content, &AsSpecification(), &targets, [&] {
    state->SetMadeFeatures(run.GetTopCopies());
    const bool after =
        position == ZORMbiPositionForInsertion_After || position == ZORMbiPositionForInsertion_Default;
    ZORISpecObject_var reference = destination;
    Features tops;
    for (const ZORISpecObject_var& copy : run.GetTopCopies()) tops.Append(copy);
    for (const ZORISpecObject_var copy : InTreeOrder(tops)) {
      PutAt(reference, position, copy);
      if (after) reference = copy;
    }
  });
  Restore(content, run);
  CheckInputsAreTaken(udf, inputs, content, run);
  run.Keep();
  SpecObjects copies;
  for (const ZORISpecObject_var& copy : run.GetTopCopies()) copies.Append(copy);
  return copies;
}
