import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { Problem } from '../http/Problem';
import { newId } from './ids';

const KINDS: { type: string; ending: string; begins: number[]; at?: number }[] = [
  { type: 'image/png', ending: 'png', begins: [0x89, 0x50, 0x4e, 0x47] },
  { type: 'image/jpeg', ending: 'jpg', begins: [0xff, 0xd8, 0xff] },
  { type: 'image/gif', ending: 'gif', begins: [0x47, 0x49, 0x46, 0x38] },
  { type: 'image/webp', ending: 'webp', begins: [0x57, 0x45, 0x42, 0x50], at: 8 },
];

/** Uploaded pictures, stored in a folder or, without one, in memory. */
export class Uploads {
  private readonly held = new Map<string, Buffer>();

  constructor(private readonly folder?: string) {}

  /** Stores a picture under a new path and returns the path. Detects the type from the content, not the name. */
  save(data: Buffer) {
    const kind = KINDS.find(({ begins, at = 0 }) => begins.every((byte, index) => data[at + index] === byte));
    if (!kind) throw new Problem('Only pictures can be uploaded.');
    const name = `${newId()}.${kind.ending}`;
    if (this.folder) {
      const path = join(this.folder, name);
      try {
        mkdirSync(this.folder, { recursive: true });
        writeFileSync(path, data, { flush: true });
      } catch (error) {
        console.error('upload', error);
        rmSync(path, { force: true });
        throw new Problem('The picture could not be saved. Please try again later.');
      }
    } else this.held.set(name, data);
    return `/files/${name}`;
  }

  addresses() {
    const names = this.folder && existsSync(this.folder) ? readdirSync(this.folder) : [...this.held.keys()];
    return names.map((name) => `/files/${name}`);
  }

  delete(address: string) {
    const name = basename(address);
    if (this.folder) rmSync(join(this.folder, name), { force: true });
    else this.held.delete(name);
  }

  get(address: string) {
    const [, name = '', ending] = /^\/files\/([\da-f]{24}\.(\w+))$/.exec(address) ?? [];
    const kind = KINDS.find((one) => one.ending === ending);
    if (!kind) return undefined;
    const path = this.folder && join(this.folder, name);
    const data = path ? existsSync(path) && readFileSync(path) : this.held.get(name);
    return data ? { type: kind.type, data } : undefined;
  }
}
