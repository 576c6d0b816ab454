// What a model file holds; inside the layer only. The file is json:
//
//     {"includes": ["hull.c3b"],
//      "meshes": {"mast": ["6B4423 tube 0,0,0,0.4 0,20,0,0.2", "C9A24B box 0,20,0 1,1,1"]},
//      "bones": {"main_sail_M_100": [0, 18, 0, 0, 30, 0]},
//      "seconds": 2, "moves": {"main_sail_M_100": [[0, 18, 0, 0, 30, 0], [0, 18, 0, 0, 40, 0]]}}
//
// Meshes and bones of the included files, which lie beside it, come first. A bone is a place and, if need be,
// a turn in degrees. A move is the poses that a bone goes through in the file's seconds, evenly spaced; a
// mesh of that name follows the places. A mesh is a list of shapes, each a kind and its points:
//
//     box CENTRE EXTENT
//     face A B C [D]
//     tube x,y,z,radius[,depth] ...  through its rings, and closed; `sides=8`
//     strip A B C ... | D E F ...    faces between rows of points
//     cloth A B C D BELLY            from the upper left corner round; `across=6` and `down=5` faces;
//                                    `texture=0,0.2` for a panel that shows only a part of its width
//
// More words: a colour as RRGGBB or RRGGBBAA; `mirror`, once more with x turned round; `lift=0.5`, for what
// lies on something else and has to count as that much nearer. The mesh's texture colours cloths, and shapes
// without a colour.
#pragma once
#include <array>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/graphics/model.h"

struct ModelFace {
    std::array<Point3, 4> corners;  // anticlockwise from outside; a triangle has its last one twice
    std::optional<Colour> colour;
    std::optional<Point> inTexture;
    bool isOutside = false;  // of a closed shape, so that its back is never seen
    float lift = 0;
};

struct ModelFile {
    // Each file is read once. Null when it is missing or broken.
    static std::shared_ptr<const ModelFile> read(const std::string& name);

    std::vector<std::pair<std::string, std::vector<ModelFace>>> meshes;
    std::vector<Model::Bone> bones;
    std::map<std::string, std::vector<Model::Bone>> moves;
    double seconds = 0;
};
