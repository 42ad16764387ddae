#include "shell/scene/Figures.h"

#include "platform/Files.h"

#include <array>
#include <cstring>
#include <map>

namespace shell {

using matchview::FigureCast;
using matchview::FigureDetails;
using matchview::FigurePart;
using matchview::FigurePartHeader;
using matchview::FigureVertex;

namespace {

struct ModelledPart {
    QByteArray vertices;
    std::vector<std::uint32_t> indices;
};
using ModelledPeople = std::map<std::pair<int, int>, ModelledPart>; // by part and detail

ModelledPeople modelledPeople() {
    const std::string file = Files::ReadResource("match/people/people.mesh");
    ModelledPeople parts;
    for (size_t at = 0; at < file.size();) {
        FigurePartHeader header;
        std::memcpy(&header, file.data() + at, sizeof header);
        at += sizeof header;
        ModelledPart& mesh = parts[{int(header.part), int(header.detail)}];
        const size_t bytes = header.vertices * sizeof(FigureVertex),
                     first = mesh.vertices.size() / sizeof(FigureVertex);
        mesh.vertices.append(file.data() + at, qsizetype(bytes));
        std::vector<std::uint32_t> indices(header.indices);
        if (header.indices > 0)
            std::memcpy(indices.data(), file.data() + at + bytes, header.indices * sizeof(std::uint32_t));
        for (const auto index : indices) mesh.indices.push_back(index + std::uint32_t(first));
        at += bytes + header.indices * sizeof(std::uint32_t);
    }
    return parts;
}

std::vector<int> partsWhere(const ModelledPeople& modelled, bool (*wanted)(int part)) {
    std::vector<int> parts;
    for (const auto& [key, mesh] : modelled) {
        if (key.second == 0 && wanted(key.first)) parts.push_back(key.first);
    }
    return parts;
}
bool isEverybodys(int part) {
    return part < int(FigurePart::LongSleeves);
}
bool isPrinted(int part) {
    return part == int(FigurePart::Shirt) || part == int(FigurePart::Boots);
}

QString materialOf(int part) {
    if (part >= int(FigurePart::Hair)) return "hair";
    constexpr const char* names[] = {"head", "skin", "shirt", "cloth", "cloth", "boots", "cloth", "cloth"};
    return names[part];
}

constexpr int Shadow = -2;

FigureShape shapeOf(const ModelledPeople& modelled, const QString& material, const std::vector<int>& parts,
                    int detail) {
    const int part = material == "shadow" ? Shadow : parts.size() == 1 ? parts[0] : -1;
    FigureShape shape{material, part, detail, {}, {}};
    for (const int each : parts) {
        const ModelledPart& mesh = modelled.at({each, detail});
        const auto first = std::uint32_t(shape.vertices.size() / qsizetype(sizeof(FigureVertex)));
        shape.vertices += mesh.vertices;
        for (const std::uint32_t index : mesh.indices) {
            const std::uint32_t shifted = index + first;
            shape.indices.append(reinterpret_cast<const char*>(&shifted), sizeof shifted);
        }
    }
    shape.vertices.squeeze();
    shape.indices.squeeze();
    return shape;
}

std::vector<FigureShape> modelledShapes() {
    // From this detail on a person is one model, with his hair and what only some wear. In the first of
    // these, shirt and boots still have all that is printed on them.
    constexpr int Whole = 3;
    const ModelledPeople modelled = modelledPeople();
    const std::vector<int> body = partsWhere(modelled, isEverybodys);
    const std::vector<int> rest =
        partsWhere(modelled, [](int part) { return isEverybodys(part) && !isPrinted(part); });
    std::vector<FigureShape> shapes;
    for (int detail = 0; detail < FigureDetails; ++detail) {
        const bool isWhole = detail >= Whole, showsPrints = detail <= Whole;
        if (isWhole) shapes.push_back(shapeOf(modelled, "far", showsPrints ? rest : body, detail));
        for (const int part : partsWhere(modelled, [](int) { return true; })) {
            const bool isOwn = !isWhole || (showsPrints && isPrinted(part));
            if (isOwn || !isEverybodys(part))
                shapes.push_back(shapeOf(modelled, isOwn ? materialOf(part) : "far", {part}, detail));
        }
    }
    shapes.push_back(shapeOf(modelled, "shadow", body, FigureDetails - 1));
    return shapes;
}

} // namespace

FigureGeometry::FigureGeometry(const FigureShape& shape) {
    setVertexData(shape.vertices);
    setIndexData(shape.indices);
    setStride(sizeof(FigureVertex));
    setPrimitiveType(PrimitiveType::Triangles);
    setBounds({-90, -2, -70}, {90, 30, 70}); // wherever they run: each is looked at before he is drawn
    addAttribute(Attribute::PositionSemantic, offsetof(FigureVertex, position), Attribute::F32Type);
    addAttribute(Attribute::NormalSemantic, offsetof(FigureVertex, normal), Attribute::F32Type);
    addAttribute(Attribute::ColorSemantic, offsetof(FigureVertex, part), Attribute::F32Type);
    addAttribute(Attribute::TangentSemantic, offsetof(FigureVertex, bone), Attribute::F32Type);
    addAttribute(Attribute::BinormalSemantic, offsetof(FigureVertex, weight), Attribute::F32Type);
    addAttribute(Attribute::IndexSemantic, 0, Attribute::U32Type);
}

void FigureRows::show(std::vector<int> drawn, int times) {
    if (drawn == rows && times == copies) return;
    rows = std::move(drawn);
    copies = times;
    markDirty();
}

QByteArray FigureRows::getInstanceBuffer(int* count) {
    QByteArray buffer;
    for (const int row : rows) {
        for (int copy = 0; copy < copies; ++copy) {
            const auto entry =
                calculateTableEntry({}, {1, 1, 1}, {}, Qt::white, {float(row), float(copy), 0, 0});
            buffer.append(reinterpret_cast<const char*>(&entry), sizeof entry);
        }
    }
    *count = int(rows.size()) * copies;
    return buffer;
}

FigureModel::FigureModel(const FigureShape& shape, QObject* parent)
    : QObject(parent), part(shape.part), detail(shape.detail), material(shape.material), model(shape) {}

void FigureModel::show(const std::vector<int>& rows, int copies) {
    if (!rows.empty()) instancing.show(rows, copies);
    if (shown == !rows.empty()) return;
    shown = !rows.empty();
    Q_EMIT shownChanged();
}

Figures::Figures(QObject* parent) : QObject(parent) {
    static const std::vector<FigureShape> shapes = modelledShapes(); // read once: a new match opens at once
    for (const FigureShape& shape : shapes) models.append(new FigureModel(shape, this));
    prints.setHasTransparency(true);
    constexpr std::array<uchar, 16> Blank{}; // nobody wears anything printed before print()
    prints.show({2, 2}, Blank.data());
    people = FigureCast().texture();
}

void Figures::print(const ShirtPrints& shirts) {
    const QImage sheet = drawPrints(shirts);
    prints.show(sheet.size(), sheet.constBits());
}

void Figures::show(FigureCast& cast, const matchview::ShownCamera& camera, int shadows) {
    cast.see(camera);
    people = cast.texture();
    std::vector<int> everybody;
    for (int detail = 0; detail < FigureDetails; ++detail) {
        everybody.insert(everybody.end(), cast.drawn(detail).begin(), cast.drawn(detail).end());
    }
    constexpr int PatchesEach = 3;
    contacts.show(everybody, PatchesEach);
    for (FigureModel* model : models) {
        if (model->part == Shadow)
            model->show(shadows > 0 ? everybody : std::vector<int>{}, shadows);
        else
            model->show(model->part < 0 ? cast.drawn(model->detail)
                                        : cast.wearers(model->part, model->detail));
    }
    Q_EMIT moved();
}

} // namespace shell
