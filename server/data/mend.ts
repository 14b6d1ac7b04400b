import * as v from 'valibot';

type Node = Record<string | number, unknown>;
const ROUNDS = 5;

/** Puts right what an issue is about, or takes it out: a member of a list, a field, or what can't be without that field. */
function cut(record: Node, issue: v.BaseIssue<unknown>) {
  const path = (issue.path ?? []).map(({ key }) => key as string | number);
  // What is missing can't be taken out; whatever needs it can.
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

/** A kept record in its table's shape, without whatever is damaged in it; nothing when too little is left. */
export function mend<T>(kept: unknown, shape: v.GenericSchema<unknown, T>): T | undefined {
  const record = structuredClone(kept) as Node;
  for (let round = 0; round < ROUNDS; round += 1) {
    const found = v.safeParse(shape, record);
    if (found.success) return found.output;
    // From the end, since taking a member out moves those behind it.
    if (![...found.issues].reverse().every((issue) => cut(record, issue))) return undefined;
  }
  return undefined;
}
