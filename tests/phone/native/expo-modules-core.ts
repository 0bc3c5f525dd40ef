type Listener = (...body: unknown[]) => void;

/** The base class of all Expo modules and of the objects that they share with JavaScript. */
export class EventEmitter {
  #listeners = new Map<string, Set<Listener>>();

  addListener(event: string, listener?: Listener): { remove: () => void } {
    const listeners = this.#listeners.get(event) ?? new Set();
    this.#listeners.set(event, listeners);
    if (listener) listeners.add(listener);
    return { remove: () => void (listener && listeners.delete(listener)) };
  }

  removeListener(event: string, listener: Listener): void {
    this.#listeners.get(event)?.delete(listener);
  }

  removeListeners(): void {}

  removeAllListeners(event: string): void {
    this.#listeners.delete(event);
  }

  emit(event: string, ...body: unknown[]): void {
    for (const listener of [...(this.#listeners.get(event) ?? [])]) listener.apply(this, body);
  }

  listenerCount(event: string): number {
    return this.#listeners.get(event)?.size ?? 0;
  }
}

export class NativeModule extends EventEmitter {
  getConstants(): object {
    return {};
  }
}

let lastSharedObject = 0;

export class SharedObject extends EventEmitter {
  constructor() {
    super();
    Object.defineProperty(this, "__expo_shared_object_id__", { value: ++lastSharedObject });
  }

  release(): void {}
}

export class SharedRef extends SharedObject {}

/** The properties and events of the native views in Expo's packages. */
const viewConfig = {
  validAttributes: Object.fromEntries(
    [
      "source",
      "contentFit",
      "contentPosition",
      "tintColor",
      "transition",
      "player",
      "nativeControls",
      "injectedJavaScriptObject",
    ].map((name) => [name, true]),
  ),
  directEventTypes: Object.fromEntries(
    ["Load", "Error", "LoadStart", "Progress", "Display", "Message"].map((name) => [
      `top${name}`,
      { registrationName: `on${name}` },
    ]),
  ),
};

/** Returns the global object `expo`, which Expo's native code provides. */
export function expoGlobal(modules: Record<string, object>, reload: () => Promise<void>): object {
  return {
    reloadAppAsync: reload,
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    modules,
    getViewConfig: () => viewConfig,
    uuidv4: () => crypto.randomUUID(),
    installOnUIRuntime() {},
    expoModulesCoreVersion: { version: "57.0.0", major: 57, minor: 0, patch: 0 },
  };
}
