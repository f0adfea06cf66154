// Keeps the results of a document with it: the bodies, which share their faces in the file as well, the
// scopes of the features, the bridges, and the tags that faces were given.

#include <unordered_map>

#include "ZORBody.h"
#include "ZORBrpBridge.h"
#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORDocumentSection.h"
#include "ZORGeoFactory.h"

namespace {

template <class Map>
auto SortedByKey(const Map& map) {
  std::vector<std::pair<typename Map::key_type, typename Map::mapped_type>> entries(map.begin(), map.end());
  std::ranges::sort(entries, {}, [](const auto& entry) { return entry.first; });
  return entries;
}

unsigned int ReadTag(ZORByteReader& stream) {
  const std::uint64_t tag = stream.ReadNumber();
  if (tag > 0xffffffffu) stream.Fail("a number is too large");
  return static_cast<unsigned int>(tag);
}

std::vector<ZORBody_var> ReadBodies(const ZORBrpGraph& graph, ZORByteReader& stream) {
  std::vector<ZORBody_var> bodies;
  const std::string bytes = stream.ReadText();
  try {
    for (const modeler::BodyRef& shape : modeler::Read(bytes)) {
      bodies.push_back(ZORBody_var::Adopt(new ZORBody(graph.GetFactory(), shape)));
    }
  } catch (const modeler::Fault& fault) {
    stream.Fail(fault.what());
  }
  return bodies;
}

}  // namespace

class ZORBodiesSection final : public ZORDocumentSection {
 public:
  ZORBodiesSection() : ZORDocumentSection("bodies") {}

  void Write(ZORDocument& document, ZORByteWriter& stream) override {
    ZORBrpGraph& graph = ZORBrpGraph::Of(document);
    if (!graph.m_lastElementNumber) return;  // there has never been a result
    stream.WriteNumber(graph.m_lastElementNumber);
    graph.m_factory->Write(stream);

    // Copies of a result are one body.
    std::unordered_map<const ZORBody*, std::size_t> positions;
    std::vector<modeler::BodyRef> bodies;
    const auto scopes = SortedByKey(graph.m_scopes);
    for (const auto& [tag, scope] : scopes) {
      if (positions.emplace(scope->GetBody().Get(), bodies.size()).second) {
        bodies.push_back(scope->GetBody()->GetShape());
      }
    }
    stream.WriteText(modeler::Write(bodies));
    stream.WriteNumber(scopes.size());
    for (const auto& [tag, scope] : scopes) {
      stream.WriteNumber(tag);
      stream.WriteNumber(positions[scope->GetBody().Get()]);
      stream.WriteNumber(scope->GetElementNumber());
    }
    stream.WriteNumber(graph.m_bridges.size());
    for (const auto& [target, bridge] : SortedByKey(graph.m_bridges)) {
      stream.WriteNumber(bridge->GetSourceTag());
      stream.WriteNumber(target);
    }
  }

  void Read(ZORDocument& document, ZORByteReader& stream) override {
    ZORBrpGraph& graph = ZORBrpGraph::Of(document);
    graph.m_lastElementNumber = ReadTag(stream);
    graph.m_factory->Read(stream);

    const std::vector<ZORBody_var> bodies = ReadBodies(graph, stream);
    for (std::size_t count = stream.ReadCount(3); count > 0; --count) {
      const unsigned int feature = ReadTag(stream);
      const std::uint64_t body = stream.ReadNumber();
      const unsigned int elementNumber = ReadTag(stream);
      if (body >= bodies.size()) stream.Fail("a result has no body");
      if (!elementNumber || elementNumber > graph.m_lastElementNumber)
        stream.Fail("wrong number of a result");
      graph.m_scopes[feature] =
          ZORHandle<ZORBrpScope>::Adopt(new ZORBrpScope(&graph, feature, bodies[body], elementNumber));
    }
    for (std::size_t count = stream.ReadCount(2); count > 0; --count) {
      const unsigned int source = ReadTag(stream);
      graph.SetBridge(source, ReadTag(stream));
    }
  }
};

namespace {

ZORBodiesSection s_bodies;

}  // namespace
