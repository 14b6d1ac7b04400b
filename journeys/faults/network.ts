import type { Fault } from '../../server/http/Faults';
import type { RunningService } from '../../server/start';
import { dice, type Dice } from './dice';

const PAGE = '<!doctype html><title>502</title><h1>Bad gateway</h1>';

/** Fields that identify a record. They are never removed from responses. */
const IDENTITY = ['_id', 'thirdPartyId', 'thirdPartyProvider', 'categories', 'category'];

/** Returns a copy of the response with its lists emptied, or without the fields that `isKept` rejects. */
function reduced(value: unknown, isKept: (name: string) => boolean, isEmpty = false): unknown {
  if (Array.isArray(value)) return isEmpty ? [] : value.map((one) => reduced(one, isKept));
  if (!value || typeof value !== 'object') return value;
  const fields = Object.entries(value).filter(([name]) => !('_id' in value) || IDENTITY.includes(name) || isKept(name));
  return Object.fromEntries(fields.map(([name, field]) => [name, reduced(field, isKept, isEmpty)]));
}
const emptied = (answer: string) => JSON.stringify(reduced(JSON.parse(answer), () => true, true));
const bared = (answer: string, { next }: Dice) => JSON.stringify(reduced(JSON.parse(answer), () => next(6) > 0));

/**
 * Faults that reject a request. They aren't applied when the app retries a write that has already succeeded, because a
 * real server wouldn't reject such a retry.
 */
const REFUSALS = ['refused', '401'];

const FATES: Record<string, (chance: Dice) => Omit<Fault, 'path'>> = {
  late: ({ next }) => ({ delay: 500 + next(3000) }),
  'answered late': ({ next }) => ({ delay: 500 + next(3000), after: true }),
  'never answered': ({ next }) => ({ hang: true, after: !next(2) }),
  'cut off': () => ({ cut: true }),
  'done, answer lost': () => ({ cut: true, after: true }),
  refused: () => ({ code: 1000, message: 'Not now.' }),
  401: () => ({ status: 401, message: 'Not now.' }),
  500: () => ({ status: 500 }),
  'done, then 502': () => ({ status: 502, after: true }),
  'a web page': () => ({ spoil: () => PAGE }),
  'half an answer': () => ({ spoil: (answer) => answer.slice(0, answer.length / 2) }),
};

/**
 * The app stores the response for this path and then requests only changes. It couldn't detect missing items or fields,
 * so don't remove any.
 */
const ALL_ITEMS = '/api/users/allitems/';

/** Faults that affect only reads, because the app couldn't detect a wrong response to a write. */
const WHEN_READING: typeof FATES = {
  'empty lists': () => ({ spoil: emptied }),
  'records without fields': (chance) => ({ spoil: (answer) => bared(answer, chance) }),
};

/** Starts applying random faults to some requests. */
export function worsen(service: RunningService, seed: string, log: (line: string) => void) {
  const counts = new Map<string, number>();
  const percent = dice(seed).oneOf([5, 15, 40]);
  service.fail((method, path, isDone) => {
    if (!path.startsWith('/api/')) return undefined;
    const name = `${method} ${path}`;
    const count = (counts.get(name) ?? 0) + 1;
    counts.set(name, count);
    const chance = dice(`${seed} ${name} ${count}`);
    const isRead = method === 'GET';
    // Writes fail more often, because they matter most.
    if (chance.next(100) >= (isRead ? percent : 50)) return undefined;
    const fates = isRead && !path.startsWith(ALL_ITEMS) ? { ...FATES, ...WHEN_READING } : FATES;
    const fate = chance.oneOf(Object.keys(fates));
    if (REFUSALS.includes(fate) && isDone()) return undefined;
    log(`${name}: ${fate}`);
    return fates[fate]!(chance);
  });
}
