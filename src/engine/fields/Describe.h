#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

/// Lists the bases, fields and operations that templates and data files may name. It follows the class, in the same
/// namespace:
///
///     ENGINE_DESCRIBE(AttachArea, (engine::Component), (key, capacity, sound, Clear))
#define ENGINE_DESCRIBE(Class, Bases, Members) BOOST_DESCRIBE_STRUCT(Class, Bases, Members)

/// Lists the members of an enumeration: authors write them by name or by number.
#define ENGINE_DESCRIBE_ENUM(Enum, ...) BOOST_DESCRIBE_ENUM(Enum, __VA_ARGS__)
