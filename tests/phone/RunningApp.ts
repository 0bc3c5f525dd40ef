import type vm from "node:vm";
import { tradingMorning } from "../clock";
import type { AppHandles } from "./app/main";
import { Clock } from "./Clock";
import { Display, type Place } from "./Display";
import type { Layout } from "./layout";
import { nativeModules } from "./native";
import type { Device, Disk, Screen, ViewRule } from "./native/NativeCode";
import { Animations } from "./native/react-native/Animations";
import { Renderer } from "./native/react-native/Renderer";
import { dimensions } from "./native/react-native/system";
import { Runtime } from "./runtime";
import type { View } from "./View";

/** In points. What the system's bars and the screen's edges cover on each side. */
export const insets = {
  android: {
    upright: { top: 28, right: 0, bottom: 24, left: 0 },
    across: { top: 24, right: 24, bottom: 0, left: 28 },
  },
  ios: {
    upright: { top: 47, right: 0, bottom: 34, left: 0 },
    across: { top: 0, right: 47, bottom: 21, left: 47 },
  },
};

/** One run of the app, with the parts of the phone around it. */
export class RunningApp implements Device {
  readonly clock = new Clock();
  readonly notes: string[] = [];
  readonly reports: string[] = [];
  readonly renderer: Renderer;
  readonly animations: Animations;
  readonly display: Display;
  private readonly runtime: Runtime;
  private readonly rules: ViewRule[] = [];
  private readonly shown = new Set<number>();
  private readonly toldPlaces = new Map<number, string>();
  private isRedrawing = false;
  private hasEnded = false;
  private isInUse = true;

  constructor(
    readonly system: "android" | "ios",
    readonly origin: string,
    readonly screen: Screen,
    readonly disk: Disk,
    layout: Layout,
    bundle: vm.Script,
    private readonly startAgain: () => void,
  ) {
    this.renderer = new Renderer(
      this.redraw,
      (view) => this.display.boxOf(view),
      (view, command, values) => this.obey(view, command, values),
    );
    this.animations = new Animations(this);
    this.display = new Display(screen, layout, this.renderer, this.animations);
    const modules = nativeModules(this);
    modules.NativeAnimatedTurboModule = this.animations.forApp;
    modules.NativeAnimatedModule = this.animations.forApp;
    this.runtime = new Runtime(this, this.renderer, modules, Date.parse(tradingMorning));
    this.runtime.run(bundle);
    this.draw();
  }

  get handles(): AppHandles {
    return this.runtime.global.handles;
  }

  private draw(): void {
    // React Native numbers its root views in steps of ten.
    this.renderer.root += 10;
    this.runtime.draw(this.renderer.root);
  }

  /** Does what Android does when it recreates the app's activity. The app's new views start before the old ones end. */
  drawAnew(): void {
    const { root } = this.renderer;
    this.use(false);
    this.draw();
    this.clock.after(1, () => {
      this.use(true);
      this.runtime.endViews(root);
    });
  }

  private use(isInUse: boolean): void {
    this.isInUse = isInUse;
    this.emit("appStateDidChange", { app_state: isInUse ? "active" : "background" });
  }

  reload = async () => {
    if (!this.isInUse) throw new Error("There is no activity to reload");
    this.startAgain();
  };

  /** Ends the app. Its time stops, and late events don't reach it. */
  end(): void {
    this.hasEnded = true;
    this.clock.stop();
  }

  emit = (event: string, body?: unknown) => {
    if (!this.hasEnded) this.runtime.call("RCTDeviceEventEmitter", "emit", event, body);
  };
  note = (what: string) => void this.notes.push(what);
  report = (error: string) => void this.reports.push(error);
  whenShown = (name: RegExp, tell: ViewRule["tell"]) => void this.rules.push({ name, tell });

  redraw = () => {
    this.display.expire();
    if (this.isRedrawing) return;
    this.isRedrawing = true;
    this.clock.after(0, () => {
      this.isRedrawing = false;
      for (const view of this.display.find(() => true)) this.tellView(view);
    });
  };

  turn = (position: "upright" | "across") => {
    const { screen, system } = this;
    const liesAcross = screen.width > screen.height;
    if (liesAcross === (position === "across")) return;
    screen.insets = insets[system][position];
    this.resize(screen.height, screen.width);
  };

  resize(width: number, height: number): void {
    const { screen, system } = this;
    Object.assign(screen, { width, height });
    const frame = { x: 0, y: 0, width, height };
    this.emit("didUpdateDimensions", dimensions(system, screen));
    for (const provider of this.display.find(({ name }) => name === "RNCSafeAreaProvider"))
      this.renderer.send(provider, "topInsetsChange", { insets: screen.insets, frame });
    this.redraw();
  }

  /** Opens a keyboard of this height, or closes the keyboard if `height` is 0. */
  moveKeyboard(height: number): void {
    const { screen } = this;
    const place = { screenX: 0, screenY: screen.height - height, width: screen.width, height };
    const event = { duration: 0, easing: "keyboard", startCoordinates: place, endCoordinates: place };
    for (const when of this.system === "ios" ? ["Will", "Did"] : ["Did"])
      this.emit(`keyboard${when}${height > 0 ? "Show" : "Hide"}`, event);
  }

  scrollTo(view: View, x: number, y: number): void {
    const event = this.display.scrollTo(view, { x, y });
    this.renderer.send(view, "topScroll", event, "continuous");
    this.animations.follow(view, "onScroll", event);
    this.redraw();
  }

  private obey(view: View, command: string, values: unknown[]): void {
    const event = { focus: "topFocus", blur: "topBlur" }[command];
    if (event) this.send(view, event, {});
    const [x, y] = values as number[];
    if (command === "scrollTo") this.clock.after(0, () => this.scrollTo(view, x ?? 0, y ?? 0));
  }

  private send(view: View, event: string, payload: object): void {
    this.clock.after(0, () => this.renderer.send(view, event, payload));
  }

  /** Tells the app that a view was shown, and where it lies. */
  private tellView(view: View): void {
    if (!this.shown.has(view.tag)) {
      this.shown.add(view.tag);
      const send = (event: string, payload = {}) => this.send(view, event, payload);
      for (const { name, tell } of this.rules) if (name.test(view.name)) tell(view, send);
      const offset = view.props.contentOffset as Place | undefined;
      if (offset) this.scrollTo(view, offset.x, offset.y);
    }
    const box = view.props.onLayout ? this.display.boxOf(view) : undefined;
    if (!box) return;
    const { x, y, width, height } = box;
    const place = [x, y, width, height].join();
    if (this.toldPlaces.get(view.tag) === place) return;
    this.toldPlaces.set(view.tag, place);
    this.send(view, "topLayout", { layout: { x, y, width, height } });
  }
}
