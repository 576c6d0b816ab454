// Ships and other things in 3D. A model is a set of boxes, projected by the camera that draws it, far ones
// first; nothing is lit and no bone moves. The file is json, each box with its centre and its extent:
// {"meshes": {"hull": [x, y, z, w, h, d]}, "bones": {"a_sail_L_100": [x, y, z]}, "seconds": 1}.
#pragma once
#include <array>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/node.h"

class Camera;

struct Box3 {
    Point3 low, high;
};

class Model : public Node {
public:
    struct Mesh {
        std::string name;
        Box3 box;
        bool visible = true;
        std::string texture;  // gives the box its colour
    };

    struct Bone {
        std::string name;
        Point3 place;
    };

    static RefPtr<Model> load(const std::string& file);  // null when it is missing or broken
    Model() = default;                                   // an empty one

    // Look-ups give null for what is not there.
    int meshCount() const;
    Mesh* mesh(int index);
    Mesh* mesh(std::string_view name);
    void setTexture(const std::string& path);  // of all meshes
    int boneCount() const;
    const Bone* bone(int index) const;
    const Bone* bone(std::string_view name) const;
    Node* attach(std::string_view bone);  // a child at the bone's place, made on first request

    Box3 boundingBox() const;  // of the visible meshes, in the world

    // Takes the time of the file's animation and moves nothing.
    void playAll(const std::string& file, bool loop);
    bool isPlaying() const;

    void draw(Canvas& canvas) const override;

    bool drawsOutsideBox() const override { return true; }

private:
    struct Face {
        std::array<Point, 4> corners;
        Colour colour;
        float distance = 0;
    };

    // A model at a bone of another is a part of it: that one draws it, whatever the part's mask.
    Model* carrier() const;
    void collectFaces(const Camera& camera, std::vector<Face>& faces) const;

    std::vector<Mesh> meshes;
    std::shared_ptr<const std::vector<Bone>> bones;
    std::map<std::string, WeakPtr<Node>, std::less<>> attached;
};
