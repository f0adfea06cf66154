/*
 * Works out which features stand behind a cell's name, and turns the name into a tree of labels.
 * Both public functions go through the faces in the order of the name and look up each maker in
 * the document of the graph. The tree has the cell at its root and one branch for each face, which
 * ends in the journaling name of its maker.
 */
#include "CellLabel.h"

#include <algorithm>

#include "ZORBrpGraph.h"
#include "ZORDocument.h"
#include "ZORIJournalingSpec.h"
#include "ZORNamingEtiquette.h"

namespace {

// The feature that made the face; null when it is deleted, or without a graph.
ZORISpecObject_var MakerOf(const ZORFaceName& face, const ZORBrpGraph* graph) {
  return graph ? graph->GetDocument().FindFeature(static_cast<unsigned int>(face.generator)) : nullptr;
}

// Makes the label of one face: a branch whose leaf names the maker.
ZORNamingReference_var LabelOf(const ZORFaceName& face, const ZORISpecObject_var& maker) {
  const ZORIJournalingSpec_var named(maker);
  // Without a maker the leaf is empty. Two faces of deleted makers then get equal texts if their
  // keys and pieces are equal.
  const ZORUnicodeString makerName = named ? named->GetJournalingName() : ZORUnicodeString();
  const auto label = [](const char* kind, const ZORUnicodeString& text, const ZORNamingReference_var& child) {
    return ZORNamingReference_var::Adopt(new ZORNamingEtiquette(kind, text, {child}));
  };
  const auto leaf = ZORNamingReference_var::Adopt(new ZORNamingReference(makerName));
  // Key "K" and piece 2 give "K:2".
  const ZORUnicodeString keyAndPiece = face.key + ":" + std::to_string(face.piece);
  return label("Face", "", label("Brp", keyAndPiece, leaf));
}

}  // namespace

std::vector<ZORISpecObject_var> MakersOf(const CellName& name, const ZORBrpGraph* graph) {
  std::vector<ZORISpecObject_var> makers;
  for (const ZORFaceName& face : name.faces) {
    const ZORISpecObject_var maker = MakerOf(face, graph);
    // The first mention sets the order: faces made by A, B and A give A, B.
    if (maker && std::ranges::find(makers, maker) == makers.end()) makers.push_back(maker);
  }
  return makers;
}

ZORNamingReference_var LabelOf(const CellName& name, const ZORBrpGraph* graph, bool functional) {
  static constexpr const char* relimitedKinds[] = {"FVertex", "REdge", "RSur"};
  static constexpr const char* functionalKinds[] = {"FVertex", "FEdge", "FSur"};
  std::vector<ZORNamingReference_var> faces;
  for (const ZORFaceName& face : name.faces) faces.push_back(LabelOf(face, MakerOf(face, graph)));
  // Number 0 becomes an empty text, not "0".
  const ZORUnicodeString number = name.number ? std::to_string(name.number) : std::string();
  // The dimension is the index into the table, so it must be 0, 1 or 2. For a vertex both tables
  // have the same kind, and `functional` changes nothing.
  const char* const kind = (functional ? functionalKinds : relimitedKinds)[name.dimension];
  return ZORNamingReference_var::Adopt(new ZORNamingEtiquette(kind, number, std::move(faces)));
}
