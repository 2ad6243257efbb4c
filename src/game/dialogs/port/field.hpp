// A line to type into. What is secret shows as stars, and no field keeps its words once its dialog has closed.
#pragma once

#include "engine/engine.hpp"

namespace game {

// The layout's line "ted_<name>" gives place and size; its text is the prompt, shown while the field is empty.
class Field {
public:
    enum Secrecy { Plain, Secret };

    Field(engine::Engine&, const std::string& name, Secrecy = Plain);
    Field(const Field&) = delete;

    void focus();
    std::string take();  // its words; it is empty afterwards
    bool empty() const;

private:
    void draw();

    engine::Engine& engine_;
    const std::string entry_, shown_, timer_;
    const Secrecy secrecy_;
    std::string prompt_;
};

}  // namespace game
