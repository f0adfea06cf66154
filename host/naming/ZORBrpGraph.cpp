#include "ZORBrpGraph.h"

#include "ZORAllShown.h"
#include "ZORBody.h"
#include "ZORBrpBridge.h"
#include "ZORBrpObject.h"
#include "ZORBrpScope.h"
#include "ZORDocument.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureLink.h"
#include "ZORGeoFactory.h"
#include "ZORIExternalLink.h"
#include "ZORVGXJournalList.h"

namespace {

constexpr unsigned int NoMoreCopies = 0;  // the source's tag in the bridge of a copy that is never made again

// Ties the graph to the life of its document.
class GraphOfDocument : public ZORBaseUnknown {
 public:
  static ZORBaseUnknown* CreateItself() { return new GraphOfDocument; }
  static ZORMetaClass* MetaObject() {
    static ZORMetaClass* const metaObject = fct_RetrieveMetaObject(
        "ZORBrpGraphOfDocument", 2, ZORBaseUnknown::MetaObject(), nullptr, "host", sizeof(GraphOfDocument));
    return metaObject;
  }

  ZORHandle<ZORBrpGraph> graph;
};

// The link of the import that a feature belongs to, or null.
ZORFeatureLink::Handle LinkAbove(ZORFeature* feature) {
  for (; feature; feature = feature->GetFather()) {
    const ZORIExternalLink_var import(feature);
    _SEQUENCE_octet link;
    if (import && Succeeded(import->GetLink(link))) return ZORFeatureLink::Read(link);
  }
  return nullptr;
}

}  // namespace

ZORBrpGraph* ZORBrpGraph::Of(ZORBaseUnknown* object) {
  if (!object) return nullptr;
  if (ZORDocument* document = ZORSpecGetObjectDocument(object)) return &Of(*document);
  if (auto* root = dynamic_cast<ZORBrpRoot*>(object)) return root->GetGraph();
  if (auto* node = dynamic_cast<ZORBrpObject*>(object)) return node->GetGraph();
  if (auto* factory = dynamic_cast<ZORGeoFactory*>(object)) return factory->GetGraph();
  if (auto* body = dynamic_cast<ZORBody*>(object)) return body->GetFactory()->GetGraph();
  return nullptr;
}

ZORBrpGraph& ZORBrpGraph::Of(ZORDocument& document) {
  auto* const holder = static_cast<GraphOfDocument*>(
      document.Extend(GraphOfDocument::MetaObject(), &GraphOfDocument::CreateItself));
  holder->Release();  // the document keeps it
  if (!holder->graph) holder->graph = ZORHandle<ZORBrpGraph>::Adopt(new ZORBrpGraph(document));
  return *holder->graph;
}

ZORBrpGraph::ZORBrpGraph(ZORDocument& document)
    : m_document(document), m_factory(ZORGeoFactory_var::Adopt(new ZORGeoFactory)) {
  m_factory->SetGraph(this);
}

ZORBrpGraph::~ZORBrpGraph() { m_factory->SetGraph(nullptr); }

// Lists where to look for results. While a ZORAllShown looks at a body with nothing hidden, the results that
// were built for it come first, and the designer's own last. If the feature with this tag lies in that body,
// it is built with nothing hidden now, unless this was done before.
std::array<const ZORAllShown::Results*, 2> ZORBrpGraph::GetResults(unsigned int tag) const {
  static const ZORAllShown::Results none;
  const ZORAllShown::Results* const shownResults = ZORAllShown::Find(*this, tag);
  return {shownResults ? shownResults : &none, &m_scopes};
}

ZORBrpScope* ZORBrpGraph::FindScopeAssociatedTo(ZORBody* body) {
  for (const auto* results : GetResults()) {
    for (const auto& [tag, scope] : *results) {
      if (scope && scope->GetBody().Get() == body) return scope;
    }
  }
  return nullptr;
}

ZORBrpScope* ZORBrpGraph::FindOldestScopeWith(const modeler::Face& face) const {
  ZORBrpScope* oldestScope = nullptr;
  for (const auto* results : GetResults()) {
    for (const auto& [tag, scope] : *results) {
      if (!scope || (oldestScope && oldestScope->GetElementNumber() < scope->GetElementNumber())) continue;
      if (modeler::Has(*scope->GetBody()->GetShape(), face)) oldestScope = scope;
    }
  }
  return oldestScope;
}

ZORBrpBridge* ZORBrpGraph::GetBridge(unsigned int tag, int) {
  const auto found = m_bridges.find(tag);
  return found == m_bridges.end() ? nullptr : found->second.Get();
}

ZORBrpScope* ZORBrpGraph::FindScope(unsigned int tag) const {
  for (const auto* results : GetResults(tag)) {
    if (const auto found = results->find(tag); found != results->end()) return found->second;
  }
  return nullptr;
}

// The feature's result, to be changed: the designer's own or, during a build with nothing hidden, a copy of
// it that is kept apart. Null when there is none yet.
ZORHandle<ZORBrpScope>& ZORBrpGraph::EditScope(unsigned int tag) {
  auto* const shownResults = ZORAllShown::IsBuilding() ? ZORAllShown::Find(*this, 0) : nullptr;
  if (!shownResults) return m_scopes[tag];
  const auto [entry, isNew] = shownResults->try_emplace(tag);
  const auto ownResult = m_scopes.find(tag);
  if (isNew && ownResult != m_scopes.end()) {
    entry->second = ZORHandle<ZORBrpScope>::Adopt(
        new ZORBrpScope(this, tag, ownResult->second->GetBody(), ownResult->second->GetElementNumber()));
  }
  return entry->second;
}

ZORBrpScope* ZORBrpGraph::SetResult(unsigned int tag, const ZORBody_var& body) {
  if (!tag || !body || !body->GetShape()) return nullptr;
  auto& scope = EditScope(tag);
  if (scope && modeler::SameFaces(*scope->GetBody()->GetShape(), *body->GetShape())) {
    // Equal numbers tell that nothing has changed.
    scope->SetReplacedNumber(scope->GetElementNumber());
    return scope;
  }
  const unsigned int replacedNumber = scope ? scope->GetElementNumber() : 0;
  scope =
      ZORHandle<ZORBrpScope>::Adopt(new ZORBrpScope(this, tag, body, ++m_lastElementNumber, replacedNumber));
  return scope;
}

void ZORBrpGraph::DeleteScope(unsigned int tag) {
  if (ZORAllShown::IsBuilding()) {
    EditScope(tag) = nullptr;  // deletes only the result with nothing hidden; the designer's own stays
  } else {
    m_scopes.erase(tag);
  }
}

void ZORBrpGraph::SetBridge(unsigned int source, const ZORUuid& document, unsigned int target) {
  m_bridges[target] = ZORHandle<ZORBrpBridge>::Adopt(new ZORBrpBridge(source, document, target));
}

void ZORBrpGraph::EndCopiesIn(const ZORFeature& feature) {
  for (const ZORFeature* component : feature.GetComponents()) {
    const unsigned int tag = component->GetIdentifier();
    if (const ZORBrpBridge* bridge = GetBridge(tag, 0))
      SetBridge(NoMoreCopies, bridge->GetSourceDocument(), tag);
    EndCopiesIn(*component);
  }
}

bool ZORBrpGraph::MayBeCopiedAgain(const ZORFaceName& face) {
  const auto tag = static_cast<unsigned int>(face.generator);
  const ZORBrpBridge* const bridge = GetBridge(tag, 0);
  if (!bridge || bridge->GetSourceTag() == NoMoreCopies) return false;
  if (!m_document.FindFeature(tag)) return true;  // only the copy was deleted, not its import
  ZORBrpGraph* const source = FindSourceOf(tag);
  return source && source->MayBeCopiedAgain(face.InSource());
}

ZORBrpGraph* ZORBrpGraph::FindSourceOf(unsigned int tag) {
  const ZORBrpBridge* const bridge = GetBridge(tag, 0);
  if (!bridge || bridge->GetSourceDocument() == ZORUuid()) return this;
  const ZORFeatureLink::Handle link = LinkAbove(m_document.GetContainer()->Find(tag));
  // Without link to another document, the result may have been copied within this one.
  if (!link && m_document.HasHad(bridge->GetSourceDocument())) return this;
  ZORDocument* const source = link ? link->FindDocument(&m_document)
                                   : ZORDocument::FindOpen(bridge->GetSourceDocument(), &m_document);
  return source ? &Of(*source) : nullptr;
}

bool ZORBrpGraph::MayComeFrom(const ZORFaceName& copy, const ZORBrpGraph& source) const {
  if (!copy.IsOfCopy()) return false;
  const auto bridge = m_bridges.find(static_cast<unsigned int>(copy.generator));
  if (bridge == m_bridges.end()) return true;  // nobody knows from which document the face was copied
  const ZORUuid& document = bridge->second->GetSourceDocument();
  return document == ZORUuid() || source.m_document.HasHad(document);
}

bool ZORBrpGraph::IsCopyOrSource(const ZORFaceName& here, const ZORFaceName& there,
                                 const ZORBrpGraph& of) const {
  return (MayComeFrom(here, of) && here.InSource().Resolves(there)) ||
         (of.MayComeFrom(there, *this) && here.Resolves(there.InSource()));
}

// All pieces of a face share its origin, so each new face is named once, and for good.
void ZORBrpGraph::NameNewFaces(unsigned int tag, ZORBody& body, const ZORVGXJournalList* journal) {
  if (!body.HasNewFaces() || !body.GetShape()) return;
  if (journal) {
    for (const ZORVGXJournalList::Line& line : journal->GetLines()) {
      if (!line.result || !line.result->origin || line.result->origin->generator) continue;
      modeler::Origin& origin = *line.result->origin;
      if (!line.source) {
        origin.key = line.key;
      } else if (line.source->origin) {
        origin = *line.source->origin;
      }
    }
  }
  // The empty origin stands for faces without maker. Parts of the body that have no such face are skipped.
  body.GetShape()->loops.ForEachOf({}, [&](const modeler::LoopRef& loop) {
    const modeler::OriginRef& origin = loop->plane->origin;
    if (origin && !origin->generator) origin->generator = tag;
  });
  body.SetHasNewFaces(false);
}
