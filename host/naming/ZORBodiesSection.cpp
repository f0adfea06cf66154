// Saves the results of a document with it: the numbers (tags) that faces were given, the bodies, and for each
// feature with a result its body and the operations that made it. Last come the bridges, which tell where
// results were copied from. Bodies that share faces also share them in the file.

#include <unordered_map>

#include "ZORBody.h"
#include "ZORBrpBridge.h"
#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORDocumentSection.h"
#include "ZORGeoFactory.h"

namespace {

// Lists the entries in a fixed order, which a hash table doesn't have.
template <class Map>
auto SortedByKey(const Map& map) {
  std::vector<std::pair<typename Map::key_type, typename Map::mapped_type>> entries(map.begin(), map.end());
  std::ranges::sort(entries, {}, [](const auto& entry) { return entry.first; });
  return entries;
}

unsigned int ReadTag(ZORByteReader& stream) { return stream.ReadNumberUpTo(~0u); }

std::vector<ZORUuid> ReadUuids(ZORByteReader& stream) {
  std::vector<ZORUuid> uuids(stream.ReadCount(sizeof(ZORUuid::bytes)));
  for (ZORUuid& uuid : uuids) uuid = stream.ReadUuid();
  return uuids;
}

std::vector<modeler::BodyRef> ReadShapes(ZORByteReader& stream) {
  try {
    return modeler::Read(stream.ReadBytes(stream.ReadCount()));
  } catch (const modeler::Fault& fault) {
    stream.Fail(fault.what());
  }
}

// Gives each body that is stored a number, from 1; 0 means none. Several features may have the same body.
class BodyNumbers {
 public:
  // Each body has a number of its own, even if two have the same shape.
  std::uint64_t Of(const ZORBody_var& body) {
    const auto [entry, isNew] = m_numbers.emplace(body.Get(), m_shapes.size() + 1);
    if (!isNew) return entry->second;
    m_numbers.emplace(body->GetShape().get(), m_shapes.size() + 1);
    m_shapes.push_back(body->GetShape());
    return m_shapes.size();
  }
  // The records of former operations (modeler::Work) only know shapes. A shape takes the number of the first
  // body that has it or, if there was none so far, a new one.
  std::uint64_t Of(const modeler::BodyRef& shape) {
    if (!shape) return 0;
    const auto [entry, isNew] = m_numbers.emplace(shape.get(), m_shapes.size() + 1);
    if (isNew) m_shapes.push_back(shape);
    return entry->second;
  }
  const std::vector<modeler::BodyRef>& GetShapes() const { return m_shapes; }

 private:
  std::unordered_map<const void*, std::uint64_t> m_numbers;
  std::vector<modeler::BodyRef> m_shapes;
};

void WriteWorks(const std::vector<modeler::Work>& works, BodyNumbers& numbers, ZORByteWriter& stream) {
  stream.WriteNumber(works.size());
  for (const modeler::Work& work : works) {
    stream.WriteNumber(static_cast<std::uint64_t>(work.operation));
    for (const modeler::BodyRef* body : {&work.first, &work.second, &work.result})
      stream.WriteNumber(numbers.Of(*body));
  }
}

std::vector<modeler::Work> ReadWorks(const std::vector<modeler::BodyRef>& shapes, ZORByteReader& stream) {
  std::vector<modeler::Work> works(stream.ReadCount(4));
  for (modeler::Work& work : works) {
    const std::uint64_t operation = stream.ReadNumber();
    if (operation < 1 || operation > 3) stream.Fail("an operation is unknown");
    work.operation = static_cast<modeler::Operation>(operation);
    for (modeler::BodyRef* body : {&work.first, &work.second, &work.result}) {
      const std::uint64_t number = stream.ReadNumber();
      if (number > shapes.size()) stream.Fail("an operation has no body");
      if (number > 0) *body = shapes[number - 1];
    }
  }
  return works;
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

    // The results are collected apart: their bodies come before them in the file.
    BodyNumbers numbers;
    ZORByteWriter results;
    const auto scopes = SortedByKey(graph.m_scopes);
    for (const auto& [tag, scope] : scopes) {
      results.WriteNumber(tag);
      results.WriteNumber(numbers.Of(scope->GetBody()));
      results.WriteNumber(scope->GetElementNumber());
      ::WriteWorks(scope->GetRecord().works, numbers, results);
    }
    stream.WriteText(modeler::Write(numbers.GetShapes()));
    stream.WriteNumber(scopes.size());
    stream.WriteBytes(results.GetBytes().data(), results.GetBytes().size());
    stream.WriteNumber(graph.m_bridges.size());
    std::vector<ZORUuid> documents;
    ZORByteWriter sources;
    for (const auto& [target, bridge] : SortedByKey(graph.m_bridges)) {
      stream.WriteNumber(bridge->GetSourceTag());
      stream.WriteNumber(target);
      const auto sourceDocument = std::ranges::find(documents, bridge->GetSourceDocument());
      sources.WriteNumber(static_cast<std::size_t>(sourceDocument - documents.begin()));
      if (sourceDocument == documents.end()) documents.push_back(bridge->GetSourceDocument());
    }
    stream.WriteNumber(documents.size());
    for (const ZORUuid& uuid : documents) stream.WriteUuid(uuid);
    stream.WriteBytes(sources.GetBytes().data(), sources.GetBytes().size());
  }

  void Read(ZORDocument& document, ZORByteReader& stream) override {
    ZORBrpGraph& graph = ZORBrpGraph::Of(document);
    graph.m_lastElementNumber = stream.ReadNumberUpTo(ZORGeoFactory::LastOpened);
    graph.m_factory->Read(stream);

    const std::vector<modeler::BodyRef> shapes = ReadShapes(stream);
    std::vector<ZORBody_var> bodies(shapes.size());
    for (std::size_t count = stream.ReadCount(4); count > 0; --count) {
      const unsigned int feature = ReadTag(stream);
      const std::uint64_t number = stream.ReadNumber();
      const unsigned int elementNumber = ReadTag(stream);
      if (number < 1 || number > shapes.size()) stream.Fail("a result has no body");
      if (!elementNumber || elementNumber > graph.m_lastElementNumber)
        stream.Fail("wrong number of a result");
      ZORBody_var& body = bodies[number - 1];
      if (!body) body = ZORBody_var::Adopt(new ZORBody(graph.GetFactory(), shapes[number - 1]));
      auto& scope = graph.m_scopes[feature];
      scope = ZORHandle<ZORBrpScope>::Adopt(new ZORBrpScope(&graph, feature, body, elementNumber));
      scope->GetRecord().works = ReadWorks(shapes, stream);
    }
    std::vector<std::pair<unsigned int, unsigned int>> bridges(stream.ReadCount(2));
    for (auto& [source, target] : bridges) {
      source = ReadTag(stream);
      target = ReadTag(stream);
    }
    // In older files, the section ends here: they don't tell from which documents results were copied.
    const std::vector<ZORUuid> documents = stream.IsAtEnd() ? std::vector<ZORUuid>() : ReadUuids(stream);
    for (const auto& [source, target] : bridges) {
      const std::uint64_t number = documents.empty() ? 0 : stream.ReadNumber();
      if (number > 0 && number >= documents.size()) stream.Fail("the document of a source is missing");
      graph.SetBridge(source, documents.empty() ? ZORUuid() : documents[number], target);
    }
  }
};

namespace {

ZORBodiesSection s_bodies;

}  // namespace
