// What an import has to know of an element of its source before it takes its shape.
#pragma once

#include "HResult.h"
#include "ZORFmImportType.h"

class ZORBaseUnknown;

// Not while the import is off or frozen: what it took then would be missed afterwards. One that is hidden
// follows for others.
bool FollowsItsSource(ZORBaseUnknown* import);

// It follows a source that it hasn't taken over as it is now: its own stamp is written only after everything
// was. A source whose document isn't open counts as unchanged.
bool HasMissedChanges(ZORBaseUnknown* import);

// One of these changes: the source was switched off or on, or what holds it, which leaves no mark on it. Also
// asked outside of updates: no while an application can't tell.
bool HasSourceGoneOffOrOn(ZORBaseUnknown* import);

// The document of the source isn't open: it counts as unchanged, unless another one stands in for it.
bool IsSourceClosed(ZORBaseUnknown* import);

// The source has gone from its open document: what was taken last stands, and nothing is left to follow.
bool IsSourceDeleted(ZORBaseUnknown* import);

// Whether an elementary specification changes the solid that stands by then. Others make a shape of their
// own.
bool IsDressup(ZORBaseUnknown* elementary);

// Whether such a source is switched off as a whole. A set switches off what it holds.
inline bool HasActivity(ZORFmImportType type) {
  return type == ZORFmImportType_FunctionalSpecification || type == ZORFmImportType_FunctionalBody;
}

// Whether it gives its shape to its own solid, as far as its activity tells. For a dressup the import tells
// what else it has taken.
HRESULT GivesItsShape(ZORBaseUnknown* source, ZORBoolean& gives, ZORBaseUnknown* import = nullptr);

// An element may keep the error of what it needs until it is built again: that isn't its own any more once it
// is up to date. What local work hides may fail as well, though its designer sees nothing of it.
bool IsInError(ZORBaseUnknown* source);

// In the same part it may be updated only after its copy: its last change doesn't tell anything yet.
bool IsStillChanging(ZORBaseUnknown* source);

// The designer of another part may still take back what he does in a body that holds the source. One in error
// stays late.
bool IsStillInWork(ZORBaseUnknown* source, ZORBaseUnknown* import);
