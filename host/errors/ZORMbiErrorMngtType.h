// How an update error is put on a feature: with `New` the error itself, with `Duplicate` a copy of it. If the
// error is no update error, a new update error is made of it in both cases.
#pragma once

enum ZORMbiErrorMngtType { ZORMbiErrorMngtType_New = 0, ZORMbiErrorMngtType_Duplicate = 1 };
