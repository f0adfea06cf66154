// For a functional body with a result, ZORIParmPublisher answers what it answers for the root functional set.
#include "TrevalonFunctionalBodyInternalServices.h"
#include "ZORExtension.h"
#include "ZORIContainer.h"
#include "ZORISpecObject.h"
#include "ZORKeshFeature.h"

// Hands each ZORIParmPublisher call on to the root functional set, which RootSet looks up anew
// every time, so this class keeps no state of its own. Without a root set, changes and visits do
// nothing, and the other answers are 0 or null.
class ZOREParmPublisherMainFuncSetGeom3D
    : public ZORExtension<ZOREParmPublisherMainFuncSetGeom3D, ZORKeshFeature> {
 public:
  static constexpr ZORClassInfo Info{
      3, ZORBaseUnknown::MetaObject, {"MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};

  void Append(const ZORISpecObject_var& child) override {
    if (const auto set = RootSet()) set->Append(child);
  }
  void RemoveChild(const ZORISpecObject_var& child) override {
    if (const auto set = RootSet()) set->RemoveChild(child);
  }
  void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override {
    if (const auto set = RootSet()) set->GetDirectChildren(interfaceName, children);
  }
  void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override {
    // Without a root set, the caller's list stays as it came: it is neither filled nor emptied.
    if (const auto set = RootSet()) set->GetAllChildren(interfaceName, children);
  }
  int AllowUserAppend() const override {
    const auto set = RootSet();
    return set ? set->AllowUserAppend() : 0;
  }
  ZORIContainer_var GetContainer() override {
    const auto set = RootSet();
    return set ? set->GetContainer() : nullptr;
  }
  void VisitChildren(ZORIVisitor* visitor, int allLevels) override {
    if (const auto set = RootSet()) set->VisitChildren(visitor, allLevels);
  }

 private:
  // The HRESULT of the lookup is dropped, so null is the only sign of failure and every caller has
  // to test for it. The return converts to ZORIParmPublisher_var, the interface that the calls
  // above need.
  ZORIParmPublisher_var RootSet() const {
    ZORISpecObject_var rootSet;
    TrevalonFunctionalBodyInternalServices::GetRootFunctionalSet(GetImpl(), &rootSet.Receive());
    return rootSet;
  }
};
ZOR_REGISTER_TIE(ZORIParmPublisher, ZOREParmPublisherMainFuncSetGeom3D)
