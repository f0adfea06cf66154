#include "ZOREParmPublisherFuncSpecAdpt.h"

#include "Answers.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "Says.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonIHInternalServices.h"
#include "TrevalonParameterBasicServices.h"
#include "TrevalonUDFServices.h"
#include "ZORIDescendants.h"
#include "ZORIDimGraphicalAnnotation.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIInstance.h"
#include "ZORIKeshParm.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecVisible.h"
#include "ZORIVisitor.h"
#include "ZORMbiAttribute.h"
#include "ZORSpec.h"

namespace {

using Children = ZORListValZORISpecObject_var;

bool IsKnowledge(ZORBaseUnknown* object) {
  return object && Says(&TrevalonParameterBasicServices::IsAKeshObject, object);
}

bool IsPublished(ZORBaseUnknown* child) {
  return AnswersAny<ZORIDimGraphicalAnnotation, ZORIKeshParm>(child);
}

Children ChildrenOf(ZORBaseUnknown* feature) {
  Children children;
  if (const ZORIDescendants_var descendants(feature); descendants) {
    descendants->GetDirectChildren(ZORISpecObject::ClassName(), children);
  }
  return children;
}

// Tells which children belong to a specification: those that lie in the same functional body. The template of
// a user-defined specification lies in no functional body. There, all children belong to it, except
// functional bodies.
class Neighbourhood {
 public:
  explicit Neighbourhood(ZORBaseUnknown* specification) : m_body(BodyOf(specification)) {
    if (!m_body) TrevalonUDFServices::GetUdfFuncSpecType(specification, m_role);
  }
  bool Has(ZORBaseUnknown* child) const {
    if (m_body) return BodyOf(child) == m_body;
    return m_role == ZORFmUdfFuncSpecType_InUdfFeatureSet && !ZORIFunctionalBody_var(child);
  }

 private:
  ZORIFunctionalBody_var m_body;
  ZORFmUdfFuncSpecType m_role = ZORFmUdfFuncSpecType_None;
};

// Whether the tree shows the child, or at least its parameters.
bool ShowsParameters(ZORBaseUnknown* child) {
  constexpr int hidden = 1;
  const ZORISpecVisible_var visible(child);
  return visible && visible->GetVisibilityStatus(0) != hidden;
}

// Leads the visitor to the parameters that users have added, and to those that show the feature's attributes.
void VisitParameters(ZORBaseUnknown* feature, ZORIVisitor& visitor) {
  for (const auto& parameters : {ZORSpec::GetListParm(feature), ZORSpecGetNewLitt(feature)}) {
    for (const ZORBaseUnknown_var& parameter : parameters) visitor.Visit(parameter);
  }
}

// Tells the ZORIInstance of the feature which parameter was added or removed.
void AdviseParameterChange(ZORBaseUnknown* feature, const ZORIKeshParm_var& parameter,
                           void (ZORIInstance::*change)(const ZORUnicodeString&, ZORIValue*)) {
  const ZORIInstance_var instance(feature);
  if (parameter && instance) (*instance.*change)(parameter->GetName(), ZORIValue_var(parameter));
}

// Appends the parameters that a derived class keeps in a list of its own, outside the lists of children.
void AppendListedParameters(ZORBaseUnknown* feature, const ZORISpecAttrKey_var& key, const IID& iid,
                            Children& children) {
  const ZORUnicodeString name = key->GetName();
  if (name == ZORMbiAttribute_Components || name == ZORMbiAttribute_FtrList) return;
  OwnedList<ZORListValZORBaseUnknown_var> kept;
  ZORISpecAttrAccess_var(feature)->GetListSpecObject(key, ZORIKeshParm::ClassName(), kept.Receive());
  for (const ZORBaseUnknown_var& parameter : kept) {
    if (Answers(parameter, iid)) children.Append(parameter);
  }
}

}  // namespace

void ZOREParmPublisherFuncSpecAdpt::Append(const ZORISpecObject_var& child) {
  if (IsNull() || !IsKnowledge(child)) return;
  // With TRUE, the feature gets a list for such children if it has none.
  const auto key = ZORISpecAttrKey_var::Adopt(CompAttrKey(TRUE));
  if (!key || Failed(ZORISpecAttrAccess_var(this)->SetSpecObject(key, child))) return;
  AdviseParameterChange(this, child, &ZORIInstance::AdviseDynamicAttributeAdded);
  TrevalonBaseUIServices::ResetUIData(this, TRUE, TRUE);
}

void ZOREParmPublisherFuncSpecAdpt::RemoveChild(const ZORISpecObject_var& child) {
  if (IsNull() || !IsKnowledge(child)) return;
  const ZORISpecAttrKey_var key = CompAttrKey();
  if (!key || ZORISpecAttrAccess_var(this)->RemoveSpecObject(key, child) != S_OK) return;
  AdviseParameterChange(this, child, &ZORIInstance::AdviseDynamicAttributeRemoved);
  TrevalonBaseUIServices::ResetUIData(child, TRUE, TRUE);
}

void ZOREParmPublisherFuncSpecAdpt::GetDirectChildren(const char* interfaceName, Children& children) {
  const IID* const iid = interfaceName ? TrevalonBasicServices::GetIIDFromClassId(interfaceName) : nullptr;
  const ZORISpecAttrKey_var key = CompAttrKey();
  if (!iid || !key) return;
  AppendListedParameters(this, key, *iid, children);
  for (const ZORISpecObject_var& child : ChildrenOf(this)) {
    if (IsPublished(child) && Answers(child, *iid)) children.Append(child);
  }
}

// Lists what GetDirectChildren lists, then what the features inside the specification publish. Features
// outside its functional body are passed over (see Neighbourhood).
void ZOREParmPublisherFuncSpecAdpt::GetAllChildren(const char* interfaceName, Children& children) {
  if (IsNull()) return;
  GetDirectChildren(interfaceName, children);
  const Neighbourhood neighbourhood(this);
  for (const ZORISpecObject_var& child : ChildrenOf(this)) {
    if (IsPublished(child) || !neighbourhood.Has(child)) continue;
    if (const ZORIParmPublisher_var inner(child); inner) inner->GetAllChildren(interfaceName, children);
  }
}

// Leads the visitor first to the specification's own parameters and annotations, then to its other children,
// except those whose parameters the tree hides, and those outside its functional body (see Neighbourhood).
void ZOREParmPublisherFuncSpecAdpt::VisitChildren(ZORIVisitor* visitor, int allLevels) {
  if (!visitor || IsNull()) return;
  ZORParmPublisherAdapter::VisitChildren(visitor, allLevels);
  const Neighbourhood neighbourhood(this);
  for (const ZORISpecObject_var& child : ChildrenOf(this)) {
    if (IsPublished(child) || !ShowsParameters(child) || !neighbourhood.Has(child)) continue;
    visitor->Visit(child);
    if (!allLevels || visitor->VisitPublisherForRecursion(child) != S_OK) continue;
    if (const ZORIParmPublisher_var inner(child); inner) inner->VisitChildren(visitor, allLevels);
  }
  if (!TrevalonDynamicFlagsServices::ParmPublishInputHandleForDebug() ||
      !ZORIFunctionalSpecification_var(this)) {
    return;
  }
  OwnedList<ZORListValZORBaseUnknown_var> handles;
  TrevalonIHInternalServices::GetListOfInputHandles(this, handles.Receive());
  for (const ZORBaseUnknown_var& handle : handles) VisitParameters(handle, *visitor);
}
