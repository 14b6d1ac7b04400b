export function copyPresent<T extends object, K extends keyof T>(source: T | null | undefined, names: readonly K[]) {
  return Object.fromEntries(names.filter((name) => source?.[name]).map((name) => [name, source?.[name]])) as Partial<
    Pick<T, K>
  >;
}
