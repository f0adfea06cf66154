// Kind of update error to make.
#pragma once

enum ZORMbiUpdateErrorType { ZORMbiUpdateErrorType_Update = 0, ZORMbiUpdateErrorType_Cycle = 1 };
