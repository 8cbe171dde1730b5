#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

/// Lists what authors may name in templates and data files: bases, fields and operations. It stands
/// right after the class, in its namespace:
///
///     ENGINE_DESCRIBE(AttachArea, (engine::Component), (key, capacity, sound, Clear))
#define ENGINE_DESCRIBE(Class, Bases, Members) BOOST_DESCRIBE_STRUCT(Class, Bases, Members)

/// Names the members of an enumeration: authors write them by name or by number.
#define ENGINE_DESCRIBE_ENUM(Enum, ...) BOOST_DESCRIBE_ENUM(Enum, __VA_ARGS__)
