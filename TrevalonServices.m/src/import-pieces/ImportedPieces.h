// The pieces that an import is made of, and the elements of the source that they stand for. Pieces find
// theirs through ByIdentifier.
#pragma once

#include "ZORLists.h"

struct ZORFmIsImportData;
struct ZORFmIsSourceStatus;

// What a source offers to be taken piece by piece. S_FALSE without any.
HRESULT ListSourcePieces(ZORBaseUnknown* source, ZORListValZORBaseUnknown_var& pieces);
// Whether a specification gives more than its own shape: elementary ones, or what is inside it, give theirs
// besides.
bool GivesSeveralShapes(ZORBaseUnknown* specification);
// The pieces of an import. E_FAIL when they can't be read.
HRESULT ListImportedPieces(ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& pieces);

// The record of an import tells its pieces in four parallel lists.
bool TellsPieces(const ZORFmIsImportData& data);
void BeginPieces(ZORFmIsImportData& data);
void AddPiece(ZORFmIsImportData& data, ZORBaseUnknown* piece, ZORBaseUnknown* source,
              const ZORFmIsSourceStatus& status);
