import { newId } from '../data/ids';
import type { World } from '../data/World';

/** Stores something that a user has sent, such as feedback, a quiz result or an invitation. */
export const storeNote = (world: World, kind: string, from: string, content: unknown) =>
  world.notes.add({ _id: newId(), kind, from, content, createDate: new Date().toISOString() });
