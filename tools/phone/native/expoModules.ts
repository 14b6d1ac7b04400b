// Simulates Expo's modules, with the members that their Swift and Kotlin sources define.
import type { ExpoModule } from '../messages';
import { EventEmitter, NativeModule, SharedObject, SharedRef } from './expoClasses';
import { config, nothing } from './host';
import { expoOwn, reportCall } from './reactModules';
import { uuid } from './system';
import { withPlayer } from './video';

type Method = (...args: unknown[]) => unknown;

const { expo } = config.natives;

/** Returns a method that records each call, and simulates it if this phone can. */
const method =
  (module: string, name: string, isAsync: boolean, does?: unknown): Method =>
  (...args) => {
    reportCall(module, name, args);
    if (typeof does === 'function') return (does as Method)(...args);
    return isAsync ? Promise.resolve(null) : undefined;
  };

const methodsOf = (name: string, real: Pick<ExpoModule, 'functions' | 'asyncFunctions'>, own: object = {}) =>
  Object.fromEntries(
    [...real.functions, ...real.asyncFunctions].map((member) => [
      member,
      method(name, member, real.asyncFunctions.includes(member), (own as Record<string, unknown>)[member]),
    ]),
  );

/**
 * Returns a class of native objects, such as video players. They store the properties that the app sets, and record
 * calls.
 */
function sharedClass(name: string, real: ExpoModule['classes'][string]) {
  const Shared = { [name]: class extends SharedObject {} }[name]!;
  Object.assign(Shared.prototype, methodsOf(name, real));
  const values = new WeakMap<object, Record<string, unknown>>();
  for (const property of real.properties) {
    Object.defineProperty(Shared.prototype, property, {
      configurable: true,
      get(this: object) {
        return values.get(this)?.[property] ?? null;
      },
      set(this: object, value: unknown) {
        values.set(this, { ...values.get(this), [property]: value });
      },
    });
  }
  return name === 'VideoPlayer' ? withPlayer(Shared) : Shared;
}

function build(name: string, real: ExpoModule) {
  const own = expoOwn[name] ?? {};
  const views = Object.entries(real.views).map(([view, { asyncFunctions }]) => {
    const prototype = Object.fromEntries(asyncFunctions.map((member) => [member, method(view, member, true)]));
    return [`${name}_${view}`, prototype] as const;
  });
  return Object.assign(
    new NativeModule(),
    { __expo_module_name__: name },
    Object.fromEntries([...real.constants, ...real.properties].map((member) => [member, null])),
    Object.fromEntries(Object.entries(real.classes).map(([member, members]) => [member, sharedClass(member, members)])),
    own,
    methodsOf(name, real, own),
    { ViewPrototypes: Object.fromEntries([...views, ...views.slice(0, 1).map(([, first]) => [name, first])]) },
  );
}

const modules = Object.fromEntries(Object.entries(expo).map(([name, real]) => [name, build(name, real)]));

export const emitFromModule = (module: string, name: string, payload: object) => modules[module]?.emit(name, payload);

function getViewConfig(module: string, view?: string) {
  const views = expo[module]?.views ?? {};
  const real = view ? views[view] : Object.values(views)[0];
  if (!real) return null;
  return {
    validAttributes: Object.fromEntries(real.props.map((name) => [name, true])),
    directEventTypes: Object.fromEntries(
      real.events.map((name) => [name.replace(/^on/, 'top'), { registrationName: name }]),
    ),
  };
}

export const expoGlobal = {
  modules,
  EventEmitter,
  NativeModule,
  SharedObject,
  SharedRef,
  getViewConfig,
  uuidv4: uuid,
  uuidv5: uuid,
  reloadAppAsync: async () => {},
  installOnUIRuntime: nothing,
};
