// The name of a face: the feature that made it, the key that this feature gave it, and its number when the
// face lies in several pieces.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "Modeler.h"

struct ZORFaceName {
  std::uint64_t generator = 0;  // 0: not stored yet
  std::string key;
  int piece = 0;  // 0: the only piece, or all of them

  bool operator==(const ZORFaceName&) const = default;
  bool IsSameFace(const ZORFaceName& other) const { return generator == other.generator && key == other.key; }
  // Whether a stored name means this face. A stored name without number means all pieces. One with a number
  // also means the face that is left in one piece when the others are gone.
  bool Resolves(const ZORFaceName& stored) const {
    return IsSameFace(stored) && (piece == 0 || stored.piece == 0 || piece == stored.piece);
  }

  // The name without the number of the piece: to find that number, NameFaces needs all faces of the body.
  static ZORFaceName Of(const modeler::Face& face);
  // The whole name as a readable text: equal texts mean equal names.
  std::string ToText() const;
  // Reads such a text. Returns an empty name when it is damaged.
  static ZORFaceName FromText(std::string_view text);

  // Faces of a placed copy count as made by the feature that holds the copy; their key is the face's name in
  // the source.
  static std::string KeyOfCopy(const modeler::Origin& source);
  bool IsOfCopy() const { return key.starts_with('@'); }
  // Returns the name in the source; an empty one when the face is no copy.
  ZORFaceName InSource() const;
  // Whether both have the same maker; for copies the source's maker must be the same, too.
  bool HasSameMaker(const ZORFaceName& other) const {
    return generator == other.generator && InSource().generator == other.InSource().generator;
  }
};

// Names these faces of the body, in their order. `all` holds all faces of the body, or all pieces of one.
// Pieces are numbered by the names of their neighbours, then by position: so a rebuild that leaves as many
// pieces seldom changes their numbers.
std::vector<ZORFaceName> NameFaces(const std::vector<modeler::FaceRef>& all, const modeler::Body& body);
