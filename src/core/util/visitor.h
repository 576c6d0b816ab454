// The cases of a std::visit, side by side: std::visit(Visitor{[](const A&) {}, [](const B&) {}}, variant).
#pragma once

template <class... Cases>
struct Visitor : Cases... {
    using Cases::operator()...;
};

template <class... Cases>
Visitor(Cases...) -> Visitor<Cases...>;
