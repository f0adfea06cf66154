// How a report is stored: preset before each creation of a body and handed on to the store.
#pragma once

enum ZORMfStoreProcReportType : int {
  ZORMfStoreProcReportType_Default = 0,
};
