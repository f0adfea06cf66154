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
// The container that was copied from. A handle, as another one could else take its place in memory.
ZORHandle<ZORFeatureContainer>& Source() {
  static auto& source = *new ZORHandle<ZORFeatureContainer>;
  return source;
}

std::vector<ZORISpecObject_var>& Selection() {
  static auto& selection = *new std::vector<ZORISpecObject_var>;
  return selection;
}

// What was copied last.
struct CopiedResults {
  std::unordered_map<unsigned int, modeler::BodyRef> shapes;  // by the numbers of the copies
  std::unordered_map<unsigned int, unsigned int> copies;      // by the numbers of the features copied
};
CopiedResults& Results() {
  static auto& results = *new CopiedResults;
  return results;
}

// Faces know their makers by number: those that were pasted, too, have others now.
modeler::BodyRef NameAnew(const modeler::BodyRef& shape, const ZORFeature& owner,
                          const ZORBaseUnknown_Associations& associations) {
  return modeler::Rename(shape, [&](const modeler::OriginRef& origin) {
    const ZORFeature* const maker = ZORFindPasted(origin->generator, associations);
    const modeler::Origin named =
        maker ? modeler::Origin{origin->key, maker->GetIdentifier()}
              : modeler::Origin{ZORFaceName::KeyOfCopy(*origin), owner.GetIdentifier()};
    return std::make_shared<modeler::Origin>(named);
  });
}

}  // namespace

void ZOROpenClipboard() { s_open = true; }
void ZORCloseClipboard() { s_open = false; }
bool ZORIsClipboardOpen() { return s_open; }

// Never freed: at the end of the process nothing may be left that its features could tell.
ZORFeatureContainer& ZORGetClipboard() {
  static ZORFeatureContainer& clipboard = [&]() -> ZORFeatureContainer& {
    auto& made = *new ZORFeatureContainer(ZORClipboardContainerType);
    made.SetLastIdentifier(1u << 31);
    return made;
  }();
  return clipboard;
}

void ZORSetClipboardSource(ZORFeatureContainer& container) { Source() = &container; }

void ZORKeepSelection(const std::vector<ZORISpecObject_var>& copies) { Selection() = copies; }
const std::vector<ZORISpecObject_var>& ZORGetKeptSelection() { return Selection(); }

bool ZORKnowsUncopied(const ZORFeature& source, const ZORFeature& copy) {
  const ZORFeatureContainer* const from =
      ZORSpecIsClipSource(source.GetContainer()) ? Source().Get() : source.GetContainer();
  return copy.GetContainer() == from || ZORSpecIsClipSource(copy.GetContainer());
}

ZORBaseUnknown* ZORFindInClipboard(const ZORBaseUnknown* original) {
  const ZORFeature* const feature = ZORFeature::Behind(original);
  if (!feature || feature->GetContainer() != Source().Get()) return nullptr;
  const auto found = Results().copies.find(feature->GetIdentifier());
  return found == Results().copies.end() ? nullptr : ZORGetClipboard().Find(found->second);
}

ZORListValZORBaseUnknown_var ZORListReferringInClipboard(const ZORBaseUnknown* feature) {
  ZORListValZORBaseUnknown_var copies;
  const ZORFeature* const itself = ZORFeature::Behind(feature);
  for (const ZORReference* link = itself ? itself->GetFirstRemembered() : nullptr; link; link = link->Next())
    copies.Append(&link->Owner());
  return copies;
}

void ZORKeepResults(const ZORBaseUnknown_Associations& copied) {
  CopiedResults kept;
  for (int pair = 1; pair <= copied.Size(); ++pair) {
    const ZORFeature* const source = ZORFeature::Behind(copied.WasAssociatedTo(pair));
    const ZORFeature* const copy = ZORFeature::Behind(copied.IsAssociatedTo(pair));
    if (!source || !copy) continue;
    kept.copies.emplace(source->GetIdentifier(), copy->GetIdentifier());
    const ZORBrpGraph* const graph = ZORBrpGraph::Of(copied.WasAssociatedTo(pair));
    const ZORBrpScope* const scope = graph ? graph->FindScope(source->GetIdentifier()) : nullptr;
    if (scope) kept.shapes.emplace(copy->GetIdentifier(), scope->GetBody()->GetShape());
  }
  Results() = std::move(kept);
}

const ZORFeature* ZORFindPasted(unsigned int original, const ZORBaseUnknown_Associations& associations) {
  const auto copied = Results().copies.find(original);
  if (copied == Results().copies.end()) return nullptr;
  return ZORFeature::Behind(associations.IsAssociatedTo(ZORGetClipboard().Find(copied->second)));
}

void ZORRestoreResults(ZORBaseUnknown* pasted, const ZORBaseUnknown_Associations& associations) {
  const ZORFeature* const feature = ZORFeature::Behind(pasted);
  ZORBrpGraph* const graph = ZORBrpGraph::Of(pasted);
  if (!feature || !graph) return;
  const ZORFeature* const copied = ZORFeature::Behind(associations.WasAssociatedTo(pasted));
  const auto shape = copied ? Results().shapes.find(copied->GetIdentifier()) : Results().shapes.end();
  if (shape != Results().shapes.end()) {
    graph->SetResult(feature->GetIdentifier(),
                     ZORBody_var::Adopt(
                         new ZORBody(graph->GetFactory(), NameAnew(shape->second, *feature, associations))));
  }
  for (ZORFeature* const component : feature->GetComponents()) ZORRestoreResults(component, associations);
}
