// The name of a face: the feature that made it, the key that this feature gave it, and its number when the
// face lies in several pieces.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "Modeler.h"

struct ZORFaceName {
  std::uint64_t generator = 0;  // 0: no maker is known
  std::string key;
  int piece = 0;  // 0: the only piece, or all of them

  bool operator==(const ZORFaceName&) const = default;
  bool IsSameFace(const ZORFaceName& other) const { return generator == other.generator && key == other.key; }
  // Whether a stored name means this face. A stored name without number means all pieces of the face.
  // A stored name with a number means that piece, or the whole face when it is in one piece now.
  bool Resolves(const ZORFaceName& stored) const {
    return IsSameFace(stored) && (piece == 0 || stored.piece == 0 || piece == stored.piece);
  }

  // The name without the number of the piece: to find that number, NameFaces needs all pieces of the face.
  static ZORFaceName Of(const modeler::Face& face);
  // The whole name as a readable text: equal texts mean equal names.
  std::string ToText() const;
  // Reads a text as ToText makes it. Returns an empty name when the text is incomplete.
  static ZORFaceName FromText(std::string_view text);

  // Makes the key of a copied face out of the maker and the key that the face has in the source. The maker in
  // the copy's own name is the feature that holds the copy.
  static std::string KeyOfCopy(const modeler::Origin& source);
  bool IsOfCopy() const { return key.starts_with('@'); }
  // Returns the name in the source, but with the number of this piece. It is empty when the face is no copy.
  ZORFaceName InSource() const;
  // Whether both have the same maker; for copies the source's maker must be the same, too.
  bool HasSameMaker(const ZORFaceName& other) const {
    return generator == other.generator && InSource().generator == other.InSource().generator;
  }
};

// Returns the names of the faces in `all`, in the same order. `all` holds all faces of the body, or all
// pieces of one face. Pieces are numbered by the names of their neighbours, then by position: so a rebuild
// that leaves as many pieces seldom changes their numbers.
std::vector<ZORFaceName> NameFaces(const std::vector<modeler::FaceRef>& all, const modeler::Body& body);
