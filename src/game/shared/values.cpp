/*
 * Turns texts, numbers and records into words and sends them to the debug trace. A Value that is
 * no record has its words from the moment it is built, so the printers need only tell records from
 * the rest, and they reach nested records by calling themselves. TraceValues and
 * Handle_Script_Error build their whole text first and pass it to debug_trace in one call.
 */
#include "game/shared/values.hpp"

#include "game/shared/trace.hpp"

#include <cstdio>
#include <set>
#include <utility>

namespace game {

Value::Value(std::string text) : words(std::move(text)), kind(Text) {}
Value::Value(const char* text) : Value(std::string(text)) {}
Value::Value(bool yes) : words(yes ? "true" : "false") {}
Value::Value(int number) : words(std::to_string(number)) {}
Value::Value(std::vector<NamedValue> record) : fields(std::move(record)), kind(Record) {}
// Fourteen significant digits hide rounding noise: 0.1 + 0.2 is written as 0.3, and 2.0 as 2.
Value::Value(double number) {
    char digits[32];
    std::snprintf(digits, sizeof digits, "%.14g", number);
    words = digits;
}

std::string Value::text() const {
    if (kind != Record) return words;
    char address[32];
    std::snprintf(address, sizeof address, "record %p", static_cast<const void*>(fields.data()));
    return address;
}

// A text "a" and the number 3 give "a; 3; ", while a lone record is written without its name.
void TraceValues(std::initializer_list<Value> values) {
    std::string entry;
    for (const Value& value : values) {
        const bool record = value.kind == Value::Record, alone = values.size() == 1;
        if (record && !alone) entry += "\n" + value.text();
        entry += record ? TableString(value, "\t") : value.text();
        if (!alone) entry += record ? "\n" : "; ";
    }
    debug_trace(entry);
}

std::string TableString(const Value& record, const std::string& space) {
    std::string text = space;
    for (const auto& [key, value] : record.fields)
        if (value.kind == Value::Record)
            text += "\n" + space + "\t" + key + " :: " + value.text() + TableString(value, space + "\t");
        else text += "\n\t" + space + key + " => " + value.text();
    return text;
}

std::string TableToString(const Value& record, int depth, const std::string& line_end, const std::string& indent) {
    // Plain values give nothing, so the loop below can call this for whatever a field holds.
    if (record.kind != Value::Record) return {};
    std::string prefix, text = depth == 0 ? line_end : "";
    for (int i = 0; i < depth; ++i) prefix += indent;
    for (const auto& [key, value] : record.fields) {
        const std::string quote = value.kind == Value::Text ? "'" : "";
        text += prefix + key + " = " + quote + value.text() + quote + line_end;
        text += TableToString(value, depth + 1, line_end, indent);
    }
    return text;
}

// One that comes up while another is being written is lost, or the two would go on for ever.
void Handle_Script_Error(const std::string& fault) {
    static std::set<std::string> told;
    static bool bError = false;
    // The flag is tested before the insertion: a fault that is lost here is not marked as told and
    // can still be written later.
    if (bError || !told.insert(fault).second) return;
    bError = true;
    debug_trace("Handle_Script_Error sError = " + TableToString(std::vector<NamedValue>{{"fault", fault}}));
    bError = false;
}

}  // namespace game
