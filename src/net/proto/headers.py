# headers.py bank.proto writes the C++ header of a schema: its records, as protobuf-c lays them out in memory.
# headers.py --types *.proto lists all records that travel by themselves.
# Above each of these stands its link and its type id: // game 127
# headers.py --totals *.proto lists their fields that tell what the player has now. Behind each of these stands
# which: // total coins
import pathlib, re, sys

# All that a field can be but a record. A new enum of a schema needs its place here.
TYPES = {'int32': 'int32_t', 'int64': 'int64_t', 'uint32': 'uint32_t', 'uint64': 'uint64_t', 'float': 'float',
         'double': 'double', 'bool': 'protobuf_c_boolean', 'string': 'const char*',
         'bytes': 'ProtobufCBinaryData', 'ServerVerion': 'int32_t'}

def records(schema):
    return re.findall(r'^(?:// (\w+) (\d+)\n)?message (\w+) {\n(.*?)^}', open(schema).read(), re.M | re.S)

# protobuf-c has two forms of a record's name.
def camel(name):
    return ''.join(word[0].upper() + word[1:] for word in name.split('_'))

def snake(name):
    return re.sub('(?<=[^A-Z_])(?=[A-Z])', '_', name).lower()

# Of another record only the name is needed here, so its header need not be read.
def member(label, kind, name):
    type = TYPES.get(kind) or f'struct {camel(kind)}*'
    if label == 'repeated': return f'size_t n_{name}; {type}* {name};'
    if label == 'optional' and '*' not in type: return f'protobuf_c_boolean has_{name}; {type} {name};'
    return f'{type} {name};'

def header(schema):
    print('#pragma once\n#include "net/proto/message.h"\n\nnamespace wire {')
    for link, id, name, body in records(schema):
        descriptor = snake(name) + '__descriptor'
        print(f'\nstruct {camel(name)} {{\n    ProtobufCMessage base;')
        for field in re.findall(r'^  (\w+) (\w+) (\w+) =', body, re.M): print('    ' + member(*field))
        print(f'}};\nextern "C" const ProtobufCMessageDescriptor {descriptor};')
        print(f'template <>\ninline constexpr Type type<{camel(name)}> = ', end='')
        print(f'{{Link::{link or "none"}, {id or 0}, &{descriptor}}};')
    print('\n}  // namespace wire')

def types(schemas):
    for schema in schemas: print(f'#include "wire/{pathlib.Path(schema).stem}.h"')
    print('\nconstexpr wire::Type TYPES[] = {')
    for schema in schemas:
        for link, id, name, body in records(schema):
            if link: print(f'    wire::type<wire::{camel(name)}>,')
    print('};')

def totals(schemas):
    for schema in schemas: print(f'#include "wire/{pathlib.Path(schema).stem}.h"')
    print('\nconstexpr struct {\n    const ProtobufCMessageDescriptor* reply;\n    std::optional<int64_t> Totals::*total;\n    const char* name;')
    print('} TOTAL_FIELDS[] = {')
    for schema in schemas:
        for link, id, name, body in records(schema):
            for field, total in re.findall(r'(\w+) = \d+;  // total (\w+)$', body, re.M):
                print(f'    {{wire::type<wire::{name}>.descriptor, &Totals::{total}, "{field}"}},')
    print('};')

if sys.argv[1] == '--types': types(sys.argv[2:])
elif sys.argv[1] == '--totals': totals(sys.argv[2:])
else: header(sys.argv[1])
