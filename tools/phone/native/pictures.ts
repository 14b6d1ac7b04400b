import { SharedObject, SharedRef } from './expoClasses';

/** Simulates `expo-image-manipulator`: each step returns the same picture in the requested size. */
class Context extends SharedObject {
  private size = { width: 600, height: 900 };

  resize({ width, height }: { width?: number | null; height?: number | null }) {
    const { size } = this;
    const scale = width ? width / size.width : (height ?? size.height) / size.height;
    this.size = { width: width ?? size.width * scale, height: height ?? size.height * scale };
    return this;
  }
  crop({ width, height }: { width: number; height: number }) {
    this.size = { width, height };
    return this;
  }
  async renderAsync() {
    return Object.assign(new RenderedImage(), this.size);
  }
}

class LoadedImage extends SharedRef {
  width = 600;
  height = 900;
}

class RenderedImage extends LoadedImage {
  async saveAsync() {
    return { uri: 'file:///cache/edited.jpg', width: this.width, height: this.height };
  }
}

/** The blurhash of every picture, so all pictures have the same colors. */
const BLURHASH = 'LEHV6nWB2yk8pyo0adR*.7kCMdnj';

export const pictureModules = {
  expo: {
    ExpoImageManipulator: { manipulate: () => new Context() },
    ExpoImage: { loadAsync: async () => new LoadedImage(), generateBlurhashAsync: async () => BLURHASH },
  },
};
