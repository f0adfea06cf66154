// The name of a face: the feature on which it was first stored, its maker's key, and its number when the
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
  // Whether a stored name means this face: a stored 0 is each piece, a stored number also the lone face that
  // is left when the others are gone.
  bool Resolves(const ZORFaceName& stored) const {
    return IsSameFace(stored) && (piece == 0 || stored.piece == 0 || piece == stored.piece);
  }

  // Without the number of its piece, which only all faces of the body tell.
  static ZORFaceName Of(const modeler::Face& face);
  // Complete and readable: equal texts mean equal names.
  std::string ToText() const;
  static ZORFaceName FromText(std::string_view text);

  // Faces of a placed copy count as made by the feature that holds the copy; their key is the face's name in
  // the source.
  static std::string KeyOfCopy(const modeler::Origin& source);
  bool IsOfCopy() const { return key.starts_with('@'); }
  ZORFaceName InSource() const;
  // Whether both have the same maker; for copies the source's maker must be the same, too.
  bool HasSameMaker(const ZORFaceName& other) const {
    return generator == other.generator && InSource().generator == other.InSource().generator;
  }
};

// Names of these faces in the body, in their order: all that it has, or all pieces of one. Pieces are
// numbered by the names of their neighbours, then by position, so that the numbers stand rebuilds.
std::vector<ZORFaceName> NameFaces(const std::vector<modeler::FaceRef>& all, const modeler::Body& body);
