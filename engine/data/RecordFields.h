#pragma once
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>

// What the field lists of Record.h expand to, and what tells the kinds of fields apart.

// A key, token or password: stored and sent like any text, left out of every log.
class SecretText : public std::string
{
public:
    using std::string::string;
    SecretText() = default;
    SecretText(std::string text) : std::string(std::move(text)) {}
};

// The next of the names in "first, second, third".
inline std::string_view TakeFieldName(std::string_view& names)
{
    const auto end = names.find(',');
    const auto name = names.substr(0, end);
    names.remove_prefix(end == names.npos ? names.size() : end + 2);
    return name;
}

template <class Visitor, class... Fields>
void VisitEach([[maybe_unused]] Visitor& visitor, [[maybe_unused]] std::string_view names, Fields&... fields)
{
    (visitor.VisitField(TakeFieldName(names), fields), ...);
}

struct AnyVisitor;

template <class T>
concept RecordType = requires(T& record, AnyVisitor& visitor) { record.VisitFields(visitor); };

template <class T>
concept ListType = !std::is_convertible_v<T, std::string_view> &&
                   requires(T& list, typename T::value_type item) { list.push_back(item); };

template <class T>
concept MapType = requires { typename T::mapped_type; };

template <class T>
inline constexpr bool IsVariant = false;
template <class... Types>
inline constexpr bool IsVariant<std::variant<Types...>> = true;
