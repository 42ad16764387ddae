#include "shell/scene/Figures.h"

#include <QQuickWindow>
#include <QRunnable>
#include <QSGTexture>
#include <QSGTextureProvider>
#include <QtGui/private/qrhi_p.h>

#include <memory>

namespace shell {

using matchview::FigureCast;

namespace {

class RowsTexture : public QSGTexture {
  public:
    void write(const std::vector<float>& rows) {
        texels = rows;
        isNew = true;
    }

    qint64 comparisonKey() const override { return qint64(this); }
    QRhiTexture* rhiTexture() const override { return texture.get(); }
    QSize textureSize() const override { return {FigureCast::Texels, FigureCast::Rows}; }
    bool hasAlphaChannel() const override { return false; }
    bool hasMipmaps() const override { return false; }
    void commitTextureOperations(QRhi* graphics, QRhiResourceUpdateBatch* updates) override {
        if (!texture) {
            texture.reset(graphics->newTexture(QRhiTexture::RGBA32F, textureSize()));
            texture->create();
        }
        if (!isNew) return;
        const QRhiTextureSubresourceUploadDescription all(texels.data(),
                                                          quint32(texels.size() * sizeof(float)));
        updates->uploadTexture(texture.get(), QRhiTextureUploadDescription({0, 0, all}));
        isNew = false;
    }

  private:
    std::unique_ptr<QRhiTexture> texture;
    std::vector<float> texels;
    bool isNew = false;
};

} // namespace

class FigureTexture::Provider : public QSGTextureProvider {
  public:
    QSGTexture* texture() const override { return &rows; }
    mutable RowsTexture rows;
};

FigureTexture::FigureTexture() {
    setFlag(ItemHasContents);
}

FigureTexture::~FigureTexture() {
    releaseResources();
}

void FigureTexture::show(Figures* shown) {
    if (figures) disconnect(figures, nullptr, this, nullptr);
    figures = shown;
    if (figures) connect(figures, &Figures::moved, this, &QQuickItem::update);
    update();
}

QSGTextureProvider* FigureTexture::textureProvider() const {
    if (!provider) {
        provider = new Provider;
        if (figures) provider->rows.write(figures->texture());
    }
    return provider;
}

QSGNode* FigureTexture::updatePaintNode(QSGNode*, UpdatePaintNodeData*) {
    if (figures && provider) provider->rows.write(figures->texture());
    return nullptr;
}

void FigureTexture::itemChange(ItemChange change, const ItemChangeData& value) {
    QQuickItem::itemChange(change, value);
    if (change == ItemSceneChange) drawnIn = value.window;
}

void FigureTexture::releaseResources() {
    if (!provider) return;
    // The thread that draws may be using it.
    if (drawnIn)
        drawnIn->scheduleRenderJob(QRunnable::create([gone = provider] { delete gone; }),
                                   QQuickWindow::BeforeSynchronizingStage);
    provider = nullptr;
}

} // namespace shell
