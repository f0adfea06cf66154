// Gives the combining shapes of an element as handles, or calls an operation for each of them.
//
//   return ForEachCFS(element, [&](ZORICFS& cfs) { return Link(cfs, tool); });
#pragma once

#include "ForEach.h"
#include "OwnedList.h"
#include "TrevalonCFSServices.h"
#include "ZORICFS.h"

using ZORListValZORICFS_var = ZORListVal<ZORICFS_var>;

// Appends the element's combining shapes; E_FAIL when it has none.
inline HRESULT ListCombiningShapes(ZORBaseUnknown* element, ZORListValZORICFS_var& shapes) {
  OwnedList<ZORListPtrZORBaseUnknown> listed;
  const HRESULT result = TrevalonCFSServices::GetCFS(element, &listed.Receive(), ZORICFS::ClassId());
  if (!listed.Get()) return Failed(result) ? result : E_FAIL;
  for (ZORBaseUnknown* shape : listed) shapes.Append(ZORBaseUnknown_var::Adopt(shape));
  return result;
}

// Handles the element if it is a combining shape itself, else all combining shapes that it has; E_FAIL when
// it has none.
template <class Handle>
HRESULT ForEachCFS(ZORBaseUnknown* element, Handle&& handle) {
  if (const ZORICFS_var cfs(element); cfs) return handle(*cfs);
  ZORListValZORICFS_var shapes;
  if (Failed(ListCombiningShapes(element, shapes))) return E_FAIL;
  return ForEach(shapes, handle);
}

// The element itself if it is a combining shape, else the only one that it has. Null when it has none, or
// several.
inline ZORICFS_var CombiningShapeOf(ZORBaseUnknown* element) {
  ZORICFS_var cfs;
  return element && Succeeded(TrevalonCFSServices::GetCFS(element, &cfs.Receive(), "")) ? cfs : nullptr;
}

// The version of the combining shape that CombiningShapeOf finds; -1 when there is none, or the version can't
// be read.
inline int CFSVersionOf(ZORBaseUnknown* element) {
  int version = -1;
  return element && Succeeded(TrevalonCFSServices::GetCFSVersion(element, version, nullptr, "")) ? version
                                                                                                 : -1;
}
