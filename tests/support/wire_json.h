// A message written as json, as in the files of the practice server. What it leaves out is 0 or empty.
#pragma once
#include <string>

#include "host/practice/records.h"
#include "net/proto/message.h"

template <class M>
wire::Owned<M> messageOf(const std::string& text) {
    const json::Document values = json::parse(text);
    return wire::copy(*wire::as<M>(practice::make(*wire::type<M>.descriptor, values).get()));
}
