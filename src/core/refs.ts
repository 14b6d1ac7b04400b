/** Refers to a record: some responses contain the whole record, others only its id. */
export type Ref<T extends object = { _id?: string }> = string | T | null | undefined;

export function idOf(ref: string | { _id: string }): string;
export function idOf(ref: Ref): string | undefined;
export function idOf(ref: Ref) {
  return typeof ref === 'string' ? ref : ref?._id;
}

export const recordOf = <T extends object>(ref: Ref<T>): T | undefined =>
  ref && typeof ref === 'object' ? ref : undefined;
