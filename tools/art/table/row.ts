import type { Drawing } from '../draw/svg';

/** A picture for the app: its name in the registry, its file under src/images, and its drawing. */
export type Row = [name: string, file: string, drawing: Drawing];
