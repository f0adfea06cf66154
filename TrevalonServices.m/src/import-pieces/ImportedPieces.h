// Lists the pieces that an import is made of, and the elements of a source that can be imported as pieces.
// The class ByIdentifier finds the source element of a piece.
#pragma once

#include "ZORLists.h"

struct ZORFmIsImportData;
struct ZORFmIsSourceStatus;

// Lists the elements of a source that can be imported as pieces. S_FALSE when there are none.
HRESULT ListSourcePieces(ZORBaseUnknown* source, ZORListValZORBaseUnknown_var& pieces);
// Whether a specification gives more than its own shape: its elementary specifications, or what lies inside
// it, give shapes of their own. An instance of a template does so only when it holds dress-ups, or when a
// modifier outside of it replaces a specification inside.
bool GivesSeveralShapes(ZORBaseUnknown* specification);
// The pieces of an import. E_FAIL when they can't be read.
HRESULT ListImportedPieces(ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& pieces);

// The data of an import have its pieces in four parallel lists. TellsPieces answers whether these lists are
// there; BeginPieces makes them empty.
bool TellsPieces(const ZORFmIsImportData& data);
void BeginPieces(ZORFmIsImportData& data);
void AddPiece(ZORFmIsImportData& data, ZORBaseUnknown* piece, ZORBaseUnknown* source,
              const ZORFmIsSourceStatus& status);
