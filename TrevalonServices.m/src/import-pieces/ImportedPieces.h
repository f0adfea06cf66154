// Lists the pieces that an import is made of, and the elements of a source that can be imported as pieces. To
// find the element that a piece was made from, use the class ByIdentifier.
#pragma once

#include "ZORLists.h"

struct ZORFmIsImportData;
struct ZORFmIsSourceStatus;

// Lists the elements of a source that can be imported as pieces. S_FALSE when there are none.
HRESULT ListSourcePieces(ZORBaseUnknown* source, ZORListValZORBaseUnknown_var& pieces);
// Whether a specification gives several shapes that must be imported piece by piece. An import does when it
// is made of pieces. An instance of a template does when it holds elementary specifications, or when a
// modifier outside of it modifies a specification inside. Any other specification does when it holds an
// elementary specification that is no dress-up.
bool GivesSeveralShapes(ZORBaseUnknown* specification);
// Lists the pieces of an import. S_FALSE when it has none.
HRESULT ListImportedPieces(ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& pieces);

// The data of an import have its pieces in four parallel lists. TellsPieces answers whether these lists are
// there; BeginPieces replaces them by empty ones, and AddPiece adds an entry to each.
bool TellsPieces(const ZORFmIsImportData& data);
void BeginPieces(ZORFmIsImportData& data);
void AddPiece(ZORFmIsImportData& data, ZORBaseUnknown* piece, ZORBaseUnknown* source,
              const ZORFmIsSourceStatus& status);
