/*
 * Makes a feature that copies a picked face and stays linked to it. Run first checks both paths
 * and only then makes the feature in the target's container. The feature is then linked to its
 * source, given the name of the face, placed under the part and updated, in this order. If one of
 * these steps fails, Run removes the feature again.
 */
#include "ZORMmrInterPartCopy.h"

#include "Attribute.h"
#include "LifeCycleObject.h"
#include "ZORBRepAccess.h"
#include "ZORDocument.h"
#include "ZORError.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORIDescendants.h"
#include "ZORILinkableObject.h"
#include "ZORIPrtContainer.h"
#include "ZORIXDLLinkFactory.h"
#include "ZORMbiErrorServices.h"

namespace {

constexpr int WithLink = 0;
// Compared with the dimension in the name of the picked cell, which is how edges and vertices are
// refused.
constexpr int Face = 2;

ZORIContainer_var ContainerAt(ZORPathElement& path) {
  const ZORISpecObject_var feature(path.SearchObject(ZORISpecObject::ClassName()));
  ZORIContainer_var container;
  if (feature) feature->GetFeatContainer(container.Receive());
  return container;
}

HRESULT HoldFeature(const ZORISpecObject_var& copy, const char* attribute, const ZORISpecObject_var& held) {
  const Attribute holder(copy, attribute);
  return holder.access->SetSpecObject(holder.key, held);
}

// A source in another document is reached through a link input, which the copy holds.
HRESULT LinkToSource(const ZORISpecObject_var& copy, const ZORIContainer_var& container,
                     const ZORISpecObject_var& source) {
  // Within one container a plain attribute is enough. A copy thus gets either "Source" or
  // "FromExternalSpecification", not both.
  if (ZORFeature::Behind(source)->GetContainer() == ZORFeatureContainer::Behind(container)) {
    return HoldFeature(copy, "Source", source);
  }
  const ZORIXDLLinkFactory_var factory(container);
  const ZORILinkableObject_var linkableSource(source);
  if (!factory || !linkableSource || !linkableSource->GetDocument()) return E_FAIL;
  // The order matters: the factory reads the document at position 1 and the source at position 2,
  // and fails if the source doesn't lie in that document.
  ZORListValZORBaseUnknown_var documentAndSource;
  documentAndSource.Append(linkableSource->GetDocument());
  documentAndSource.Append(linkableSource);
  ZORBaseUnknown_var input;
  const HRESULT made = factory->CreateLinkInput(documentAndSource, "RefRef", "Geometry", input.Receive());
  return Failed(made) ? made : HoldFeature(copy, "FromExternalSpecification", ZORISpecObject_var(input));
}

// The link and the name of the face are written before the update, so the copy already knows its
// source when it is computed. Without a part to hold the copy, nothing is linked.
HRESULT LinkAndUpdate(const ZORISpecObject_var& copy, const ZORIContainer_var& container,
                      const CellName& face, const ZORISpecObject_var& source) {
  const ZORIPrtContainer_var partContainer(container);
  ZORISpecObject_var part;
  if (partContainer) partContainer->GetPart(part.Receive());
  const ZORIDescendants_var children(part);
  if (!children || Failed(LinkToSource(copy, container, source))) return E_FAIL;
  face.WriteTo(copy);
  children->Append(copy);
  try {
    return copy->Update(nullptr) == 0 ? S_OK : E_FAIL;
  } catch (ZORError* error) {
    // Errors are thrown as pointers. Turning them into a result code here lets Run reach its
    // removal of the copy.
    return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
  }
}

}  // namespace

HRESULT ZORMmrInterPartCopy::Run() {
  // Cleared first, so that a repeated Run that fails doesn't leave the earlier result behind.
  m_result = nullptr;
  if (!m_source || !m_target || m_linkMode != WithLink) return E_FAIL;
  const ZORHandle<ZORIBRepAccess> selected(m_source->SearchObject(ZORIBRepAccess::ClassName()));
  // Null when nothing was picked or the access is of another class; the check below then refuses
  // it.
  auto* const pickedFace = dynamic_cast<ZORBRepAccess*>(selected.Get());
  const ZORIContainer_var container = ContainerAt(*m_target);
  ZORFeatureContainer* const target = ZORFeatureContainer::Behind(container);
  ZORISpecObject_var source;
  if (pickedFace) pickedFace->GetSelectingFeature(source.Receive());
  // A source is found only through pickedFace, so once `!source` has been ruled out, pickedFace
  // isn't null either.
  if (!source || !target || pickedFace->GetName().dimension != Face) return E_FAIL;

  const ZORISpecObject_var copy(&target->Make(*ZORFeatureCatalog::FindType("InterPartCopy")));
  if (Failed(LinkAndUpdate(copy, container, pickedFace->GetNameToKeep(), source))) {
    LifeCycleObject_var(copy)->remove(0);
    return E_FAIL;
  }
  m_result = copy;
  return S_OK;
}
