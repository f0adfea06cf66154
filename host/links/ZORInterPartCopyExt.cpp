// The feature behind a copied face (ZORMmrInterPartCopy): an update takes over what has become of the source.
// The copy stays as it is while the document of the source isn't open. It also stays when the feature on
// whose result the face was picked is gone.
#include "Attribute.h"
#include "CopiedFaceNames.h"
#include "FeatureNames.h"
#include "LifeCycleObject.h"
#include "ZORAllShown.h"
#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORFace.h"
#include "ZORFeature.h"
#include "ZORGeoFactory.h"
#include "ZORIExternalLink.h"
#include "ZORIIsolate.h"
#include "ZORMbiErrUpdate.h"
#include "ZORMfGNServices.h"
#include "ZORMfMechanicalFeature.h"

namespace {

ZORISpecObject_var HeldIn(ZORBaseUnknown* copy, const char* attribute) {
  const Attribute holder(copy, attribute);
  ZORISpecObject_var held;
  holder.access->GetSpecObject(holder.key, 0, held.Receive());
  return held;
}

ZORISpecObject_var LinkInputOf(ZORBaseUnknown* copy) { return HeldIn(copy, "FromExternalSpecification"); }

ZORISpecObject_var SourceOf(ZORBaseUnknown* copy) {
  const ZORIExternalLink_var link(LinkInputOf(copy));
  if (!link) return HeldIn(copy, "Source");
  ZORBaseUnknown_var source;
  link->GetPointedElement(source.Receive(), FALSE);
  return source;
}

std::vector<modeler::FaceRef> FindFaces(const CellName& name, const ZORISpecObject_var& source) {
  const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(source, nullptr, 0));
  std::vector<modeler::FaceRef> faces;
  if (!body) return faces;
  for (const ZORCell_var& cell : name.FindIn(*body)) {
    faces.push_back(static_cast<ZORFace*>(cell.Get())->GetShape());
  }
  return faces;
}

[[noreturn]] void RaiseLost(const ZORISpecObject_var& copy, const ZORISpecObject_var& source) {
  auto* const error = new ZORMbiErrUpdate("ZORMbiERR_0302", "HostErrors");
  error->SetAssociatedFeature(copy);
  error->SetNLSParameters(2, copy->GetDisplayName(), NameInMessage(source));
  ZORError::Throw(error, __FILE__, __LINE__);
}

}  // namespace

class ZORInterPartCopyExt : public ZORExtension<ZORInterPartCopyExt, ZORMfMechanicalFeature, ZORIIsolate> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfMechanicalFeature::MetaObject, {"InterPartCopy"}};

  // Asks the link input first: when its source has changed, it marks this feature as out of date.
  ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) override {
    const ZORISpecUpdate_var input(Feature() ? LinkInputOf(Feature()) : nullptr);
    if (input) input->IsUpToDate(context);
    return ZORMfMechanicalFeature::IsUpToDate(context);
  }

  HRESULT Isolate(int) override {
    const ZORISpecObject_var input = LinkInputOf(Feature());
    const Attribute source(Feature(), "Source");
    if (input) LifeCycleObject_var(input)->remove(0);
    return source.access->UnsetValue(source.key);
  }

  void Build() override {
    const ZORISpecObject_var source = SourceOf(Feature());
    if (!source) return;
    const ZORAllShown shown(source);  // from here on, local work hides nothing in the source
    std::vector<modeler::FaceRef> faces;
    // The face may have several names. The first one that is found counts.
    for (const CellName& name : ReadCopiedFaceNames(Feature())) {
      if (faces.empty()) faces = FindFaces(name, source);
    }
    if (faces.empty()) RaiseLost(ZORISpecObject_var(Feature()), source);

    // The face gets a name of its own in this part, whatever it is called in its source.
    const auto own = std::make_shared<modeler::Origin>(modeler::Origin{.key = "face"});
    const modeler::BodyRef shape =
        modeler::Rename(modeler::MakeSheet(faces), [&](const modeler::OriginRef&) { return own; });
    ZORBrpGraph* const graph = ZORBrpGraph::Of(Feature());
    const auto body = ZORBody_var::Adopt(new ZORBody(graph->GetFactory(), shape));
    body->SetHasNewFaces(true);
    ZORBrpGraph::NameNewFaces(Feature()->GetIdentifier(), *body, nullptr);
    graph->SetResult(Feature()->GetIdentifier(), body);
  }
};

ZOR_REGISTER_BOA(ZORISpecObject, ZORInterPartCopyExt)
ZOR_REGISTER_BOA(ZORISpecUpdate, ZORInterPartCopyExt)
ZOR_REGISTER_BOA(ZORIIsolate, ZORInterPartCopyExt)
