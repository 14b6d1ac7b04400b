import * as v from 'valibot';

type Node = Record<string | number, unknown>;
const MAX_ROUNDS = 5;

/** Converts, shortens or removes the invalid value. Returns false if the whole record is invalid. */
function cut(record: Node, issue: v.BaseIssue<unknown>) {
  const path = (issue.path ?? []).map(({ key }) => key as string | number);
  // A missing value can't be removed, but the object that requires it can.
  if (issue.input === undefined) path.pop();
  const last = path.pop();
  if (last === undefined) return false;
  const holder = path.reduce<Node | undefined>((node, key) => node?.[key] as Node | undefined, record);
  if (!holder) return true;
  if (issue.expected === 'string' && typeof issue.input === 'number') holder[last] = String(issue.input);
  else if (issue.type === 'max_length' && typeof issue.input === 'string')
    holder[last] = issue.input.slice(0, Number(issue.requirement));
  else if (Array.isArray(holder)) holder.splice(Number(last), 1);
  else delete holder[last];
  return true;
}

/** Returns a stored record without its invalid parts, or undefined if too little remains. */
export function mend<T>(kept: unknown, shape: v.GenericSchema<unknown, T>): T | undefined {
  const record = structuredClone(kept) as Node;
  for (let round = 0; round < MAX_ROUNDS; round += 1) {
    const found = v.safeParse(shape, record);
    if (found.success) return found.output;
    // Start with the last issue, because removing an element moves the following ones.
    if (![...found.issues].reverse().every((issue) => cut(record, issue))) return undefined;
  }
  return undefined;
}
