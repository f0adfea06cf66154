// Naming graph of a document: the results of all its features, where they were copied from, and the factory
// of their bodies. It is saved with the document.
#pragma once

#include <array>
#include <memory>
#include <unordered_map>

#include "Modeler.h"
#include "ZORAllShown.h"
#include "ZORBrpRoot.h"
#include "ZORFaceName.h"
#include "ZORUuid.h"

class ZORBrpBridge;
class ZORBrpScope;
class ZORDocument;
class ZORFeature;
class ZORVGXJournalList;

class ZORBrpGraph : public ZORKind<ZORBrpGraph, ZORBrpRoot> {
 public:
  // Graph of the document that holds the feature, body or naming object; borrowed, null outside documents.
  static ZORBrpGraph* Of(ZORBaseUnknown* object);
  static ZORBrpGraph& Of(ZORDocument& document);

  explicit ZORBrpGraph(ZORDocument& document);
  ~ZORBrpGraph() override;

  unsigned int GetElementNumber() const override { return 0; }
  ZORBrpGraph* GetGraph() const override { return const_cast<ZORBrpGraph*>(this); }
  ZORDocument& GetDocument() const { return m_document; }
  const ZORGeoFactory_var& GetFactory() const { return m_factory; }

  // Finds a result that has this body; null when there is none.
  ZORBrpScope* FindScopeAssociatedTo(ZORBody* body);
  // Tells which result the feature with this tag last copied by CopyBodyResultOf (ZORIGeometricalElement.h);
  // null when it never did.
  ZORBrpBridge* GetBridge(unsigned int tag, int access);

  // The oldest result that has this very face; null when there is none. The element numbers of results tell
  // their order.
  ZORBrpScope* FindOldestScopeWith(const modeler::Face& face) const;
  // The result of the feature with this tag; null when it has none. While a ZORAllShown looks at the
  // feature's body, this is the result with nothing hidden.
  ZORBrpScope* FindScope(unsigned int tag) const;
  // Makes the body the result of the feature. When the present result has the very same faces already, it
  // stays, with its element number, so that its users can tell that nothing has changed. Without tag, or for
  // an empty body, does nothing and returns null.
  ZORBrpScope* SetResult(unsigned int tag, const ZORBody_var& body);
  // Names the body's new faces: the feature with this tag becomes their maker. The journal may tell their
  // keys, or that a face takes the name of another one.
  static void NameNewFaces(unsigned int tag, ZORBody& body, const ZORVGXJournalList* journal);
  void DeleteScope(unsigned int tag);
  unsigned int GetLastElementNumber() const { return m_lastElementNumber; }
  // Remembers that the target's result was copied from the source's. `document` is the source's document.
  void SetBridge(unsigned int source, const ZORUuid& document, unsigned int target);

  // Remembers, before the feature is deleted for good, that the copied results in it won't be copied anew.
  void EndCopiesIn(const ZORFeature& feature);
  // Whether an import may copy the lost face anew. It may when the feature with the copied face was deleted,
  // but the import around it wasn't. While that feature exists, the face may have been lost in the source:
  // then the answer is whether it may be copied anew there.
  bool MayBeCopiedAgain(const ZORFaceName& face);
  // Finds the graph of the document from which the result of the feature with this tag was copied. Null while
  // that document isn't open, this graph when no bridge tells which document it is. The names that the faces
  // had in the source only mean something in that graph.
  ZORBrpGraph* FindSourceOf(unsigned int tag);
  // Whether one of two faces was copied from the other: `here` is the name of a face in this graph, `there`
  // that of a face in the graph `of`.
  bool IsCopyOrSource(const ZORFaceName& here, const ZORFaceName& there, const ZORBrpGraph& of) const;

 private:
  friend class ZORBodiesSection;

  // Whether the face is a copy, and its source may lie in the document of the graph `source`.
  bool MayComeFrom(const ZORFaceName& copy, const ZORBrpGraph& source) const;
  std::array<const ZORAllShown::Results*, 2> GetResults(unsigned int tag = 0) const;
  ZORHandle<ZORBrpScope>& EditScope(unsigned int tag);

  ZORDocument& m_document;
  ZORGeoFactory_var m_factory;
  ZORAllShown::Results m_scopes;
  std::unordered_map<unsigned int, ZORHandle<ZORBrpBridge>> m_bridges;
  unsigned int m_lastElementNumber = 0;
};
