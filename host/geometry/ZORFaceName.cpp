/*
 * Names the faces of a body by generator, key and piece number, and turns such names into text and
 * back. NameFaces first gives each face the name of its origin, with piece 0. Faces that then
 * share a name are sorted by what DescribePiece finds and numbered, so the numbers don't follow
 * from the order in which the faces are listed.
 */
#include "ZORFaceName.h"

#include <algorithm>
#include <charconv>
#include <tuple>
#include <unordered_map>

namespace {

// One of several pieces of a face, with what puts them in a fixed order: their neighbours, then their places.
struct Piece {
  std::vector<std::string> neighbours;  // sorted, each once
  modeler::Vector centre;
  std::size_t faceIndex;

  bool operator<(const Piece& other) const {
    return std::tie(neighbours, centre.x, centre.y, centre.z) <
           std::tie(other.neighbours, other.centre.x, other.centre.y, other.centre.z);
  }
};

Piece DescribePiece(const modeler::Body& body, const modeler::Face& face, std::size_t index) {
  // The first moments divided by the area give the centre of the face.
  Piece piece{{}, face.moments.first / face.moments.area, index};
  for (const modeler::Edge& edge : modeler::EdgesOf(body, face)) {
    // Edges at the border of a sheet have no right face and add no neighbour. Neighbours are named
    // with piece 0, so the order doesn't depend on numbers given in NameFaces.
    if (edge.right) piece.neighbours.push_back(ZORFaceName::Of(*edge.right).ToText());
  }
  std::ranges::sort(piece.neighbours);
  const auto duplicates = std::ranges::unique(piece.neighbours);
  piece.neighbours.erase(duplicates.begin(), duplicates.end());
  return piece;
}

}  // namespace

std::string ZORFaceName::ToText() const {
  // The key comes last because it may hold colons itself: "12:0:@7:top" has the key "@7:top".
  // FromText therefore looks for only two separators.
  return std::to_string(generator) + ':' + std::to_string(piece) + ':' + key;
}

ZORFaceName ZORFaceName::Of(const modeler::Face& face) {
  return face.origin ? ZORFaceName{face.origin->generator, face.origin->key, 0} : ZORFaceName{};
}

ZORFaceName ZORFaceName::FromText(std::string_view text) {
  ZORFaceName name;
  const char* const end = text.data() + text.size();
  const auto [firstColon, generatorError] = std::from_chars(text.data(), end, name.generator);
  if (generatorError != std::errc() || firstColon == end) return {};
  const auto [secondColon, pieceError] = std::from_chars(firstColon + 1, end, name.piece);
  if (pieceError != std::errc() || secondColon == end) return {};
  name.key.assign(secondColon + 1, end);
  return name;
}

// A face with key "top" from generator 7 gets the key "@7:top" in the copy. For a copy of a copy,
// the keys nest.
std::string ZORFaceName::KeyOfCopy(const modeler::Origin& source) {
  return '@' + std::to_string(source.generator) + ':' + source.key;
}

// Undoes one level of KeyOfCopy: "@7:@3:top" gives generator 7 and key "@3:top". The piece number
// is carried over.
ZORFaceName ZORFaceName::InSource() const {
  ZORFaceName source;
  if (!IsOfCopy()) return source;
  const char* const end = key.data() + key.size();
  const auto [colon, error] = std::from_chars(key.data() + 1, end, source.generator);
  if (error != std::errc() || colon == end || *colon != ':') return {};
  source.key.assign(colon + 1, end);
  source.piece = piece;
  return source;
}

std::vector<ZORFaceName> NameFaces(const std::vector<modeler::FaceRef>& all, const modeler::Body& body) {
  std::vector<ZORFaceName> names;
  names.reserve(all.size());
  std::unordered_map<std::string, std::vector<std::size_t>> indicesOfName;
  for (const modeler::FaceRef& face : all) {
    names.push_back(ZORFaceName::Of(*face));
    indicesOfName[names.back().ToText()].push_back(names.size() - 1);
  }
  for (const auto& [name, indices] : indicesOfName) {
    // A face that is alone with its name keeps piece 0.
    if (indices.size() < 2) continue;
    std::vector<Piece> pieces;
    for (std::size_t index : indices) pieces.push_back(DescribePiece(body, *all[index], index));
    std::ranges::sort(pieces, std::less<>());
    int number = 0;
    // If faces 0 and 3 share a name and 3 sorts first, face 3 becomes piece 1 and face 0 piece 2.
    // The names stay in the order of `all`.
    for (const Piece& piece : pieces) names[piece.faceIndex].piece = ++number;
  }
  return names;
}
