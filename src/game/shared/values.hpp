// Texts, numbers and records as the trace shows them.
#pragma once

#include <initializer_list>
#include <string>
#include <vector>

namespace game {

struct NamedValue;

struct Value {
    Value(std::string text);
    Value(const char* text);
    Value(bool yes);
    Value(double number);
    Value(int number);
    Value(std::vector<NamedValue>);

    std::string text() const;  // of a record a name of its own, which tells it from all others

    std::string words;
    std::vector<NamedValue> fields;
    enum Kind { Text, Plain, Record } kind = Plain;
};

struct NamedValue {
    std::string key;
    Value value;
};

// One entry of the trace for all of them. A single one stands alone, several end in "; " each.
void TraceValues(std::initializer_list<Value>);
std::string TableString(const Value& record, const std::string& space = {});

// The same for the trace of faults: a line for each field, and the fields of a record within it one step to the right.
std::string TableToString(const Value& record, int depth = 0, const std::string& line_end = "\n",
                          const std::string& indent = "\t");

// What is wrong with the data, each fault once.
void Handle_Script_Error(const std::string& fault);

}  // namespace game
