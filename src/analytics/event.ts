import { track } from '@/core/analytics';
import { KVLogger } from '@/core/KVLogger';

/** Properties, or how they are made of what is reported. */
type Part = object | ((about: never) => object | null | undefined);

type About<One> = One extends (about: infer A) => unknown ? NonNullable<A> : unknown;

/** What all of them together need to know. */
type AboutAll<All extends readonly unknown[]> = All extends readonly [infer First, ...infer Others]
  ? About<First> & AboutAll<Others>
  : unknown;

/** Without anything to know there is no argument; where all of it may be missing, the argument may be too. */
type Report<A> = unknown extends A
  ? () => void
  : Record<string, never> extends A
    ? (about?: A | null) => void
    : (about: A) => void;

type Maker = (about: unknown) => object | null | undefined;

/** A part that can't be made, of a record unlike any other, is left out; the event still counts. */
function make(part: Part, about: unknown) {
  try {
    return typeof part === 'function' ? (part as Maker)(about) : part;
  } catch (error) {
    KVLogger.logError(error);
    return null;
  }
}

/**
 * A member of the catalogue: sends an event under this name, with the properties of all parts in their order.
 * A later part's value replaces an earlier one's; `undefined` takes a property away.
 */
export function event<Name extends string | ((about: never) => string), const Parts extends readonly Part[]>(
  name: Name,
  ...parts: Parts
): Report<AboutAll<[Name, ...Parts]>> {
  const report = (about?: unknown) => {
    const given = about ?? {};
    const title = typeof name === 'string' ? name : (name as (about: unknown) => string)(given);
    if (!parts.length) track(title);
    else track(title, Object.assign({}, ...parts.map((part) => make(part, given))));
  };
  return report as Report<AboutAll<[Name, ...Parts]>>;
}

/** A member that tells several services, or reports several events, one after the other. */
export function inTurn<const Steps extends readonly ((about: never) => void)[]>(
  ...steps: Steps
): Report<AboutAll<Steps>> {
  const report = (about?: unknown) => {
    for (const step of steps) (step as (about: unknown) => void)(about ?? {});
  };
  return report as Report<AboutAll<Steps>>;
}

type Members = Record<string, (...args: never[]) => void>;

/** A table of the catalogue. Reports must not get in the way of what they report: one that fails is only logged. */
export function members<T extends Members>(table: T): T {
  const guarded = Object.entries(table).map(([name, member]) => [
    name,
    (...args: never[]) => {
      try {
        member(...args);
      } catch (error) {
        KVLogger.logError(error);
      }
    },
  ]);
  return Object.fromEntries(guarded) as T;
}
