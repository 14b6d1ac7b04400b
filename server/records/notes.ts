import { newId } from '../data/ids';
import type { World } from '../data/World';

/** Keeps what people send and nobody answers here. */
export const keepNote = (world: World, kind: string, from: string, content: unknown) =>
  world.notes.add({ _id: newId(), kind, from, content, createDate: new Date().toISOString() });
