import { pictures } from './pictures';

/** Loads like an image whose website lets other sites display it, but not copy it. */
class ForeignImage {
  crossOrigin: string | null = null;
  naturalWidth = 300;
  naturalHeight = 450;
  onload = () => {};
  onerror = () => {};
  set src(_url: string) {
    setTimeout(() => (this.crossOrigin === null ? this.onload() : this.onerror()));
  }
}

test('measures an image that can be displayed but not copied', async () => {
  jest.spyOn(window, 'Image').mockImplementation(() => new ForeignImage() as unknown as HTMLImageElement);
  const url = 'https://covers.example/dune.jpg';
  await expect(pictures.size(url)).resolves.toEqual({ width: 300, height: 450 });
  await expect(pictures.size(url, true)).rejects.toThrow();
});
