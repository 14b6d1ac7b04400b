import type { Drawing } from '../draw/svg';

/** A picture of the app: the name that code asks for, its file under src/images, and what is drawn. */
export type Row = [name: string, file: string, drawing: Drawing];
