// Ships and other things in 3D. A model is a set of coloured faces, shaded by their direction and projected
// by the camera that draws it, far ones first. model_file.h says how to write one.
#pragma once
#include <array>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/graphics/canvas.h"
#include "engine/graphics/picture.h"
#include "engine/scene/node.h"

class Camera;
struct ModelFace;
struct ModelFile;

struct Box3 {
    Point3 low, high;
};

class Model : public Node {
public:
    struct Mesh {
        std::string name;
        const std::vector<ModelFace>* faces = nullptr;
        bool visible = true;
        Picture texture;  // each face takes one colour from it
        Point3 shift;
    };

    struct Bone {
        std::string name;
        Point3 place, turn;
    };

    static RefPtr<Model> load(const std::string& file);  // null when it is missing or broken
    Model() = default;                                   // an empty one

    std::span<Mesh> meshes() { return ownMeshes; }

    std::span<const Bone> bones() const;

    // Look-ups give null for what is not there.
    Mesh* mesh(int index);
    Mesh* mesh(std::string_view name);
    Node* attach(std::string_view bone);  // a child that goes with the bone, made on first request

    void setTexture(const std::string& path);  // of all meshes
    Box3 boundingBox() const;                  // of the visible meshes, in the world

    // For a small one under a flat camera, which changes by less than a pixel meanwhile: it is drawn anew
    // only every so many frames, and in between its picture goes with it.
    void redrawEvery(int frames);

    void playAll(bool loop);  // the moves of its file

    bool isPlaying() const { return playing; }

    void draw(Canvas& canvas) const override;

    bool drawsOutsideBox() const override { return true; }

protected:
    bool read(const std::string& file);  // for a kind of model, in its init()

private:
    // A model at a bone of another is a part of it: that one draws it, whatever the part's mask.
    Model* carrier() const;
    void showMoves(float part);
    void project(const Camera& camera, const Transform3& worldToView) const;
    void collectFaces(const Camera& camera, const Transform3& worldToView, std::vector<Face>& faces) const;

    std::shared_ptr<const ModelFile> file;
    std::vector<Mesh> ownMeshes;
    std::map<std::string, WeakPtr<Node>, std::less<>> attached;
    bool playing = false;

    int framesAPicture = 1, turn = 0;
    mutable uint64_t lastPicture = 0;
    mutable FaceGroup seen;
    mutable Point seenAt;
};
