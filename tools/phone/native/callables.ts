/** Modules of the app that native code calls. */
const callables: Record<string, () => Record<string, (...args: unknown[]) => void>> = {};

export const registerCallable = (name: string, factory: (typeof callables)[string]) => void (callables[name] = factory);

export const callModule = (module: string, method: string, args: unknown[]) => callables[module]?.()[method]?.(...args);
