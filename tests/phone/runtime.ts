import vm from "node:vm";
import { expoGlobal } from "./native/expo-modules-core";
import { type Device, nothing } from "./native/NativeCode";
import type { Renderer } from "./native/react-native/Renderer";

type CallableModule = Record<string, (...values: unknown[]) => void>;

/** Runs the app's JavaScript, with the global objects that React Native's native code provides. */
export class Runtime {
  private callable = new Map<string, () => CallableModule>();
  readonly global: vm.Context;

  constructor(device: Device, renderer: Renderer, modules: Record<string, object | null>, startedAt: number) {
    const { clock, report } = device;
    const guarded =
      (run: (...values: never[]) => void, ...values: unknown[]) =>
      () => {
        try {
          run(...(values as never[]));
        } catch (error) {
          report(String((error as Error)?.stack ?? error));
        }
      };
    const later = (run: () => void, delay: number, ...values: unknown[]) => clock.after(delay, guarded(run, ...values));
    const cancel = (id: number) => clock.cancel(id);
    const microtasks = { queueMicrotask: (run: () => void) => queueMicrotask(guarded(run)) };
    const idle = { didTimeout: false, timeRemaining: () => 10 };
    const ofReactNative: Record<string, object | null> = {
      NativeMicrotasksCxx: microtasks,
      NativeIdleCallbacksCxx: {
        requestIdleCallback: (run: () => void) => later(run, 1, idle),
        cancelIdleCallback: cancel,
      },
      NativeDOMCxx: renderer.dom,
      ...modules,
    };
    const moduleOf = (name: string) => ofReactNative[name] ?? null;

    this.global = vm.createContext({
      TextEncoder,
      btoa,
      atob,
      setTimeout: later,
      clearTimeout: cancel,
      setInterval: (run: () => void, delay: number) => clock.every(delay, guarded(run)),
      clearInterval: cancel,
      requestAnimationFrame: (run: (now: number) => void) => clock.after(16, () => guarded(run, clock.now)()),
      cancelAnimationFrame: cancel,
      nativePerformanceNow: () => clock.now,
      nativeLoggingHook: (text: string, level: number) => level >= WARNING && report(text),
      nativeFlushQueueImmediate: nothing,
      nativeFabricUIManager: renderer.forReact,
      nativeModuleProxy: new Proxy({}, { get: (_, name: string) => moduleOf(name) }),
      __turboModuleProxy: moduleOf,
      RN$Bridgeless: true,
      RN$registerCallableModule: (name: string, make: () => CallableModule) => this.callable.set(name, make),
      RN$hasHandledFatalException: () => false,
      RN$notifyOfFatalException: nothing,
      RN$inExceptionHandler: () => false,
      RN$handleException(error: Error) {
        report(error.stack ?? String(error));
        return true;
      },
      expo: expoGlobal(modules as Record<string, object>, device.reload),
      // Because of this object, React Native uses the engine's promises, as on a phone, instead of its own.
      HermesInternal: { hasPromise: () => true },
    });
    const { global } = this;
    // Hermes, the phones' JavaScript engine, lacks `toSorted`. So the app must not find it here either.
    delete vm.runInContext("Array.prototype", global).toSorted;
    Object.assign(global, { window: global, self: global, global });
    global.Date = dateOf(vm.runInContext("Date", global), () => startedAt + clock.now);
  }

  run(bundle: vm.Script): void {
    bundle.runInContext(this.global);
  }

  /** Starts the app's views in the root view with this number. */
  draw(root: number): void {
    this.call("AppRegistry", "runApplication", "main", { rootTag: root, initialProps: {}, fabric: true });
  }

  /** Ends the views of this root view, but not the app. */
  endViews(root: number): void {
    this.global.RN$stopSurface(root);
  }

  call(module: string, method: string, ...values: unknown[]): void {
    this.callable
      .get(module)?.()
      [method]?.(...values);
  }
}

/** React Native's log level for warnings. */
const WARNING = 2;

/** Creates a `Date` class with the phone's time. */
function dateOf(RealDate: DateConstructor, now: () => number): DateConstructor {
  class PhoneDate extends RealDate {
    constructor(...fields: unknown[]) {
      super(...((fields.length > 0 ? fields : [now()]) as []));
    }
    static override now = now;
  }
  return PhoneDate as DateConstructor;
}
