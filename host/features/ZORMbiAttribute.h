// Names of the host's attributes, and of one feature type, as documents store them: never change one.
#pragma once

inline constexpr const char* ZORMbiAttribute_FtrList = "_FtrList";       // ordered children
inline constexpr const char* ZORMbiAttribute_Components = "Components";  // parameters and other components
inline constexpr const char* ZORMbiAttribute_ResultIN = "_ResultIN";     // what a shape feature starts from
inline constexpr const char* ZORMbiAttribute_ResultOUT = "_ResultOUT";   // result of a shape feature or tool
inline constexpr const char* MaResultOUT = ZORMbiAttribute_ResultOUT;
inline constexpr const char* ZORMbiAttribute_UpdateError = "_UpdateError";
inline constexpr const char* ZORMbiAttribute_CurrentFeature = "_CurrentFeature";
inline constexpr const char* ZORMbiAttribute_MainBody = "_MainBody";  // body that a part always has
inline constexpr const char* ZORMbiAttribute_UpdatedAlong =
    "_UpdatedAlong";  // features registered with the part's update
inline constexpr const char* ZORMbiAttribute_Father = "_Father";  // father of a 2D constraint
inline constexpr const char* MaNewActivity = "_Activity";         // FALSE: the feature is off
inline constexpr const char* MaAlgorithmConfiguration = "_AlgorithmConfiguration";
inline constexpr const char* MfSolidGeom = "MfSolidGeom";  // startup of a plain solid
