// The pieces that an import is made of, and the elements of the source that they stand for. Each piece remembers its
// source by identifier; elements are listed once, and then found by it.
#pragma once

#include <string>
#include <unordered_map>

#include "ZORLists.h"

class ZOROmxAny;
struct ZORFmIsImportData;
struct ZORFmIsSourceStatus;

// What a source offers to be taken piece by piece. S_FALSE without any.
HRESULT ListSourcePieces(ZORBaseUnknown* source, ZORListValZORBaseUnknown_var& pieces);
// Those of an import. E_FAIL when they can't be read.
HRESULT ListImportedPieces(ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& pieces);

class SourcePieces {
 public:
  explicit SourcePieces(const ZORListValZORBaseUnknown_var& sources);
  // Null when it is gone, or the piece doesn't know its source.
  ZORBaseUnknown_var Find(ZORBaseUnknown* piece) const;

 private:
  std::unordered_map<std::string, ZORBaseUnknown_var> m_byIdentifier;
};

// The record of an import tells its pieces in four parallel lists.
void BeginPieces(ZORFmIsImportData& data);
void AddPiece(ZORFmIsImportData& data, ZORBaseUnknown* piece, ZORBaseUnknown* source,
              const ZORFmIsSourceStatus& status);
