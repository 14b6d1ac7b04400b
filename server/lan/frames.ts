import * as v from 'valibot';
import { address, id, words } from '../data/shapes';

const number = v.pipe(v.number(), v.integer(), v.minValue(0));
const port = v.pipe(number, v.maxValue(65_535));

/** Messages from the app's page. Any others are ignored. */
export const frame = v.variant('do', [
  v.object({ do: v.literal('enter'), token: words(1000) }),
  v.object({ do: v.literal('browse'), type: v.pipe(v.string(), v.regex(/^[a-z\d-]{1,15}$/i)) }),
  v.object({ do: v.literal('stopBrowsing') }),
  v.object({ do: v.literal('connect'), line: number, host: id, port }),
  v.object({ do: v.literal('write'), line: number, text: words(500_000) }),
  v.object({ do: v.literal('close'), line: number }),
  v.object({ do: v.literal('search'), text: v.pipe(words(500), v.startsWith('M-SEARCH ')) }),
  v.object({ do: v.literal('stopSearching') }),
  v.object({ do: v.literal('request'), line: number, method: v.picklist(['GET', 'POST']), url: address }),
]);
export type Frame = v.InferOutput<typeof frame>;
export type FrameOf<Name extends Frame['do']> = Extract<Frame, { do: Name }>;
