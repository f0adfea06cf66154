// The names of the events that every feature publishes.
#pragma once

namespace ZORSpecNewEvents {
inline constexpr const char* UpdateEvent = "ZORSpecUpdateEvent";            // its update status changed
inline constexpr const char* UpdateStampEvent = "ZORSpecUpdateStampEvent";  // an update gave it a new stamp
inline constexpr const char* ModifyEvent = "ZORSpecModifyEvent";            // the feature was changed
inline constexpr const char* DeleteEvent = "ZORSpecDeleteEvent";            // it is about to be deleted
}  // namespace ZORSpecNewEvents
