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

  // A scope whose result is that body.
  ZORBrpScope* FindScopeAssociatedTo(ZORBody* body);
  // Bridge of the feature with that tag.
  ZORBrpBridge* GetBridge(unsigned int tag, int access);

  // The first result, by element number, that has this very face.
  ZORBrpScope* FindOldestScopeWith(const modeler::Face& face) const;
  // Scope of the feature with that tag, as it is shown at the moment (ZORAllShown.h); null when it has no
  // result.
  ZORBrpScope* FindScope(unsigned int tag) const;
  // The body becomes the feature's result, in a new scope. A result that has the very same faces already
  // stays as it is, with its element number: who uses it can tell that nothing has changed.
  ZORBrpScope* SetResult(unsigned int tag, const ZORBody_var& body);
  // Names the faces that have no name yet. The journal may tell other names than their maker's keys.
  static void NameNewFaces(unsigned int tag, ZORBody& body, const ZORVGXJournalList* journal);
  void DeleteScope(unsigned int tag);
  unsigned int GetLastElementNumber() const { return m_lastElementNumber; }
  void SetBridge(unsigned int source, const ZORUuid& document, unsigned int target);

  // The copied results that the feature holds go for good, together with it: they aren't copied anew.
  void EndCopiesIn(const ZORFeature& feature);
  // Whether the feature that the face was copied for is gone alone, here or where it was copied from: it may
  // be copied anew.
  bool MayBeCopiedAgain(const ZORFaceName& face);
  // Numbers of makers mean something in their own document only. Where the result of the feature with that
  // tag was copied from; null while that document isn't open.
  ZORBrpGraph* FindSourceOf(unsigned int tag);
  // Whether a face that is named like this here was copied from the one that is named so there, or the other
  // way round.
  bool IsCopyOrSource(const ZORFaceName& here, const ZORFaceName& there, const ZORBrpGraph& of) const;

 private:
  friend class ZORBodiesSection;

  bool MayComeFrom(const ZORFaceName& copy, const ZORBrpGraph& source) const;
  std::array<const ZORAllShown::Results*, 2> GetResults(unsigned int tag = 0) const;
  ZORHandle<ZORBrpScope>& EditScope(unsigned int tag);

  ZORDocument& m_document;
  ZORGeoFactory_var m_factory;
  ZORAllShown::Results m_scopes;
  std::unordered_map<unsigned int, ZORHandle<ZORBrpBridge>> m_bridges;
  unsigned int m_lastElementNumber = 0;
};
