#include "ZORClipboard.h"

#include <memory>
#include <unordered_map>

#include "ZORBaseUnknown_Associations.h"
#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORFeatureContainer.h"
#include "ZORSpecIsClipSource.h"

namespace {

bool s_open = false;
// The container from which the clipboard was filled. The handle keeps it alive, as another container could
// else take its place in memory.
ZORHandle<ZORFeatureContainer>& ClipboardSource() {
  static auto& source = *new ZORHandle<ZORFeatureContainer>;
  return source;
}

std::vector<ZORISpecObject_var>& KeptSelection() {
  static auto& selection = *new std::vector<ZORISpecObject_var>;
  return selection;
}

// What the clipboard knows of the features that were copied last.
struct CopiedResults {
  std::unordered_map<unsigned int, modeler::BodyRef> shapes;  // by the numbers of the copies
  std::unordered_map<unsigned int, unsigned int> copies;      // the number of each source's copy
};
CopiedResults& KeptResults() {
  static auto& results = *new CopiedResults;
  return results;
}

// Names the faces of a pasted shape anew. Faces know their makers by number, and makers that were pasted
// along have other numbers than their sources. Where the maker wasn't pasted along, the owner of the shape
// counts as maker.
modeler::BodyRef RenameFaces(const modeler::BodyRef& shape, const ZORFeature& owner,
                             const ZORBaseUnknown_Associations& associations) {
  return modeler::Rename(shape, [&](const modeler::OriginRef& origin) {
    const ZORFeature* const maker = ZORFindPasted(origin->generator, associations);
    const modeler::Origin newOrigin =
        maker ? modeler::Origin{origin->key, maker->GetIdentifier()}
              : modeler::Origin{ZORFaceName::KeyOfCopy(*origin), owner.GetIdentifier()};
    return std::make_shared<modeler::Origin>(newOrigin);
  });
}

}  // namespace

void ZOROpenClipboard() { s_open = true; }
void ZORCloseClipboard() { s_open = false; }
bool ZORIsClipboardOpen() { return s_open; }

// The clipboard is never freed: at the end of the process, its features would report their own deletion to
// objects that may be gone already.
ZORFeatureContainer& ZORGetClipboard() {
  static ZORFeatureContainer& clipboard = [&]() -> ZORFeatureContainer& {
    auto& made = *new ZORFeatureContainer(ZORClipboardContainerType);
    made.SetLastIdentifier(1u << 31);  // above the numbers of all documents
    return made;
  }();
  return clipboard;
}

void ZORSetClipboardSource(ZORFeatureContainer& container) { ClipboardSource() = &container; }

void ZORKeepSelection(const std::vector<ZORISpecObject_var>& copies) { KeptSelection() = copies; }
const std::vector<ZORISpecObject_var>& ZORGetKeptSelection() { return KeptSelection(); }

bool ZORKnowsUncopied(const ZORFeature& source, const ZORFeature& copy) {
  const ZORFeatureContainer* const from =
      ZORSpecIsClipSource(source.GetContainer()) ? ClipboardSource().Get() : source.GetContainer();
  return copy.GetContainer() == from || ZORSpecIsClipSource(copy.GetContainer());
}

ZORBaseUnknown* ZORFindInClipboard(const ZORBaseUnknown* original) {
  const ZORFeature* const feature = ZORFeature::Behind(original);
  if (!feature || feature->GetContainer() != ClipboardSource().Get()) return nullptr;
  const auto found = KeptResults().copies.find(feature->GetIdentifier());
  return found == KeptResults().copies.end() ? nullptr : ZORGetClipboard().Find(found->second);
}

ZORListValZORBaseUnknown_var ZORListReferringInClipboard(const ZORBaseUnknown* feature) {
  ZORListValZORBaseUnknown_var copies;
  const ZORFeature* const itself = ZORFeature::Behind(feature);
  for (const ZORReference* link = itself ? itself->GetFirstRemembered() : nullptr; link; link = link->Next())
    copies.Append(&link->Owner());
  return copies;
}

void ZORKeepResults(const ZORBaseUnknown_Associations& copied) {
  CopiedResults keptResults;
  for (int pair = 1; pair <= copied.Size(); ++pair) {
    const ZORFeature* const source = ZORFeature::Behind(copied.WasAssociatedTo(pair));
    const ZORFeature* const copy = ZORFeature::Behind(copied.IsAssociatedTo(pair));
    if (!source || !copy) continue;
    keptResults.copies.emplace(source->GetIdentifier(), copy->GetIdentifier());
    const ZORBrpGraph* const graph = ZORBrpGraph::Of(copied.WasAssociatedTo(pair));
    const ZORBrpScope* const scope = graph ? graph->FindScope(source->GetIdentifier()) : nullptr;
    if (scope) keptResults.shapes.emplace(copy->GetIdentifier(), scope->GetBody()->GetShape());
  }
  KeptResults() = std::move(keptResults);
}

const ZORFeature* ZORFindPasted(unsigned int original, const ZORBaseUnknown_Associations& associations) {
  const auto copied = KeptResults().copies.find(original);
  if (copied == KeptResults().copies.end()) return nullptr;
  return ZORFeature::Behind(associations.IsAssociatedTo(ZORGetClipboard().Find(copied->second)));
}

void ZORRestoreResults(ZORBaseUnknown* pasted, const ZORBaseUnknown_Associations& associations) {
  const ZORFeature* const feature = ZORFeature::Behind(pasted);
  ZORBrpGraph* const graph = ZORBrpGraph::Of(pasted);
  if (!feature || !graph) return;
  const ZORFeature* const clipboardCopy = ZORFeature::Behind(associations.WasAssociatedTo(pasted));
  const auto shape =
      clipboardCopy ? KeptResults().shapes.find(clipboardCopy->GetIdentifier()) : KeptResults().shapes.end();
  if (shape != KeptResults().shapes.end()) {
    graph->SetResult(feature->GetIdentifier(),
                     ZORBody_var::Adopt(new ZORBody(graph->GetFactory(),
                                                    RenameFaces(shape->second, *feature, associations))));
  }
  for (ZORFeature* const component : feature->GetComponents()) ZORRestoreResults(component, associations);
}
