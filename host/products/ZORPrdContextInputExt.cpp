// Link inputs to a source in another instance of an assembly. Besides what all link inputs do, they follow
// the place of that instance, as seen from the instance of the importing part for which the link was made.
#include "KeptPosition.h"
#include "ZORFeature.h"
#include "ZORIActivateInternal.h"
#include "ZORIMechanicalProperties.h"
#include "ZORIMovable.h"
#include "ZORIPrdContextInput.h"
#include "ZORLinkInputExt.h"
#include "ZORMbiErrorServices.h"
#include "ZORProductConnector.h"

class ZORPrdContextInputExt
    : public ZORExtension<ZORPrdContextInputExt, ZORLinkInputExt, ZORIPrdContextInput, ZORIConnector> {
 public:
  static constexpr ZORClassInfo Info{2, ZORLinkInputExt::MetaObject, {"PrdContextInput"}};

  HRESULT SetConnector(const ZORIConnector_var& connector) override {
    ZORBaseUnknown_var element;
    ZORIProduct_var instance;
    const Attribute source(Feature(), "Source"), holder(Feature(), "Instance");
    if (!connector || !source.key) return E_FAIL;
    connector->GetPointedElement(element.Receive());
    connector->GetProduct(instance.Receive());
    if (!element || !instance || Failed(source.access->SetExternalObject(source.key, element))) return E_FAIL;
    return holder.access->SetExternalObject(holder.key, instance);
  }

  // Doesn't keep the position of the instance yet, as a pasted import may still stand where the instance was
  // before. An update keeps the position once the import can follow the instance.
  void Finalize(const ZORBaseUnknown_var&) override {
    ZORLinkInputExt::Build();
    SetUpToDate(TRUE);
  }

  HRESULT GetRelayFeature(ZORBaseUnknown*& relay) override {
    const ZORBaseUnknown_var source = SourceOf(Feature(), false);  // doesn't open its document
    const ZORIProduct_var instance = Instance();
    ZORBaseUnknown_var connector;
    if (source && instance) connector = ZORBaseUnknown_var::Adopt(new ZORProductConnector(instance, source));
    return HandOut(connector, relay);
  }

  HRESULT GetContextProduct(ZORIProduct*& product) override {
    const Attribute contexts(Feature(), "Contexts");
    ZORISpecObject_var context;
    if (contexts.key) contexts.access->GetSpecObject(contexts.key, 1, context.Receive());
    ZORIProduct_var found = InstanceOf(context);
    return HandOut(found, product);
  }

  HRESULT GetPointedElement(ZORBaseUnknown*& element) override {
    return ZORLinkInputExt::GetPointedElement(element, FALSE);
  }
  using ZORLinkInputExt::GetPointedElement;
  HRESULT GetProduct(ZORIProduct*& product) override {
    ZORIProduct_var instance = Instance();
    return HandOut(instance, product) == S_OK ? S_OK : E_FAIL;
  }

  // An assembly that isn't open counts as unchanged. A move of the instance counts as soon as the import can
  // follow it.
  ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) override {
    ZORMathTransformation position;
    if (Feature() && Feature()->IsMarkedUpToDate() && IsFollowed() && FindPosition(position) &&
        !HasTaken(position))
      Feature()->MarkNotUpToDate();
    return ZORLinkInputExt::IsUpToDate(context);
  }
  void Build() override {
    ZORLinkInputExt::Build();
    if (ZORMathTransformation position; IsFollowed() && FindPosition(position))
      WritePosition(Feature(), Position, position);
  }

 private:
  static constexpr const char* Position = "RelativePosition";

  // Whether this is the position that a build has kept last.
  bool HasTaken(const ZORMathTransformation& position) {
    const Attribute takenPosition(Feature(), Position);
    ZORMathTransformation takenInverse;
    return takenPosition.key && takenPosition.access->IsValued(takenPosition.key) &&
           Succeeded(ReadPosition(Feature(), Position).ComputeInverse(takenInverse)) &&
           (takenInverse * position).IsIdentity();
  }

  static ZORIProduct_var InstanceOf(ZORBaseUnknown* feature) {
    return Attribute(feature, "Instance").GetExternal();
  }
  ZORIProduct_var Instance() const { return InstanceOf(Feature()); }

  // Whether the import follows the place of the instance. It doesn't while its source isn't open or has
  // failed, nor while the import or its link is off.
  bool IsFollowed() {
    ZORBaseUnknown_var import;
    GetPointingElement(import.Receive());
    const ZORIActivateInternal_var link(import);
    const ZORIMechanicalProperties_var properties(import);
    int isOff = 0;
    if (link) link->ActivateStatus(isOff);
    return !isOff && !(properties && properties->IsInactive()) && SourceOf(Feature(), false) &&
           !HasSourceFailed();
  }

  // A source that is up to date hasn't failed, though it may carry the error of something switched off.
  bool HasSourceFailed() {
    ZORBaseUnknown_var element;
    GetPointedElement(element.Receive());
    const ZORFeature* const source = ZORFeature::Behind(element);
    return source && !source->IsMarkedUpToDate() && ZORMbiErrorServices::HasUpdateError(element);
  }

  bool FindPosition(ZORMathTransformation& position) {
    ZORIProduct_var context;
    GetContextProduct(context.Receive());
    const ZORIMovable_var from(context), instance(Instance());
    int status = 0;
    return from && instance && Succeeded(instance->GetPosition(position, from, &status, 1));
  }
};
ZOR_REGISTER_BOA(ZORISpecObject, ZORPrdContextInputExt)
ZOR_REGISTER_BOA(ZORISpecUpdate, ZORPrdContextInputExt)
ZOR_REGISTER_BOA(ZORIExternalLink, ZORPrdContextInputExt)
ZOR_REGISTER_BOA(ZORIPrdContextInput, ZORPrdContextInputExt)
ZOR_REGISTER_BOA(ZORIConnector, ZORPrdContextInputExt)
