import { newId } from '../data/ids';
import type { World } from '../data/World';

/** Stores what users send to the app's makers, such as feedback, and quiz results. */
export const storeNote = (world: World, kind: string, from: string, content: unknown) =>
  world.notes.add({ _id: newId(), kind, from, content, createDate: new Date().toISOString() });
