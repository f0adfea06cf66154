// The truth values of the knowledge engine, and its free functions on parameters.
#pragma once

class ZORBaseUnknown;
class ZORIKeshParm;
class ZORISpecAttrAccess;
class ZORISpecAttrKey;
class ZORNotification;

struct ZORKesh {
  enum Boolean { False = 0, True = 1 };
};

// Returns the parameter that stands for an attribute: its value is that of the attribute. The feature keeps
// the parameter, so the caller doesn't release it, and each call returns the same one. If there is none yet,
// it is made, unless `create` is 0. Null for an absent attribute, a list or a reference.
ZORIKeshParm* ZORKesh_GetParm(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, int create);
// 1 for a literal: a parameter that is no feature of its own.
int ZORKesh_IsNewLitt(ZORBaseUnknown* parameter);
// The parameter that a ZORParmNotification tells of, borrowed; null for another notification.
ZORBaseUnknown* ZORKesh_GetInterfaceObject(ZORNotification* notification);
