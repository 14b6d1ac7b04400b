import { track } from '@/core/analytics';
import { KVLogger } from '@/core/KVLogger';

/** Properties of an event, or a function that derives them from the caller's argument, such as `{ item, origin }`. */
type Part = object | ((about: never) => object | null | undefined);

type About<One> = One extends (about: infer A) => unknown ? NonNullable<A> : unknown;

/** The type of the argument from which all parts of an event read their properties. */
type AboutAll<All extends readonly unknown[]> = All extends readonly [infer First, ...infer Others]
  ? About<First> & AboutAll<Others>
  : unknown;

/**
 * Type of the function that sends an event. It takes no argument if no part needs one, and an optional one if all of
 * its fields are optional.
 */
type Report<A> = unknown extends A
  ? () => void
  : Record<string, never> extends A
    ? (about?: A | null) => void
    : (about: A) => void;

type Maker = (about: unknown) => object | null | undefined;

/**
 * Returns the properties of a part, or null if it throws, such as for an invalid record. The event is then sent without
 * them.
 */
function build(part: Part, about: unknown) {
  try {
    return typeof part === 'function' ? (part as Maker)(about) : part;
  } catch (error) {
    KVLogger.logError(error);
    return null;
  }
}

/**
 * Creates a function that sends an event with the properties of all parts. Later parts override earlier ones, and
 * `undefined` removes a property.
 */
export function event<Name extends string | ((about: never) => string), const Parts extends readonly Part[]>(
  name: Name,
  ...parts: Parts
): Report<AboutAll<[Name, ...Parts]>> {
  const report = (about?: unknown) => {
    const given = about ?? {};
    const title = typeof name === 'string' ? name : (name as (about: unknown) => string)(given);
    if (!parts.length) track(title);
    else track(title, Object.assign({}, ...parts.map((part) => build(part, given))));
  };
  return report as Report<AboutAll<[Name, ...Parts]>>;
}

export function inSequence<const Steps extends readonly ((about: never) => void)[]>(
  ...steps: Steps
): Report<AboutAll<Steps>> {
  const report = (about?: unknown) => {
    for (const step of steps) (step as (about: unknown) => void)(about ?? {});
  };
  return report as Report<AboutAll<Steps>>;
}

type Members = Record<string, (...args: never[]) => void>;

/** Wraps a table of reports so that errors are logged, not thrown: a failed report must not break the feature. */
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
