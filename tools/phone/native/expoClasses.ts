type Listener = (...args: unknown[]) => void;

const allListeners = new WeakMap<EventEmitter, Map<string, Set<Listener>>>();

export class EventEmitter {
  startObserving?(name: string): void;

  private listeners(name: string) {
    const byName = allListeners.get(this) ?? new Map<string, Set<Listener>>();
    allListeners.set(this, byName);
    const listeners = byName.get(name) ?? new Set();
    byName.set(name, listeners);
    return listeners;
  }
  addListener(name: string, listener: Listener) {
    this.listeners(name).add(listener);
    this.startObserving?.(name);
    return { remove: () => this.removeListener(name, listener) };
  }
  removeListener(name: string, listener: Listener) {
    this.listeners(name).delete(listener);
  }
  removeAllListeners(name: string) {
    this.listeners(name).clear();
  }
  emit(name: string, ...args: unknown[]) {
    const called = [...this.listeners(name)]; // a listener may add or remove others
    for (const listener of called) listener.apply(this, args);
  }
  listenerCount(name: string) {
    return this.listeners(name).size;
  }
}

export class NativeModule extends EventEmitter {}

export class SharedObject extends EventEmitter {
  release() {}
}

export class SharedRef extends SharedObject {
  nativeRefType = 'unknown';
}
