import type { View } from "../../View";
import type { Device } from "../NativeCode";
import { nothing } from "../NativeCode";

interface Node {
  type: string;
  value?: number;
  /** The tags of the nodes from which this node's value is calculated. */
  input?: number | number[];
  modulus?: number;
  inputRange?: number[];
  outputRange?: (number | string)[];
  extrapolateLeft?: string;
  extrapolateRight?: string;
  props?: { style?: number };
  style?: Record<string, number>;
  transforms?: { type: string; property: string; nodeTag: number; value: unknown }[];
}

interface Animation {
  type: string;
  frames?: number[];
  toValue?: number;
  iterations?: number;
}

interface EventMapping {
  nativeEventPath: string[];
  animatedValueTag: number;
}

type Ended = (result: { finished: boolean; value?: number }) => void;

/** In milliseconds. The time between two frames. */
const FRAME = 1000 / 60;
/** In milliseconds. The length of a spring animation, for which the app sends no frames. */
const SPRING = 500;

const calculate: Record<string, (values: number[], node: Node) => number> = {
  addition: ([a = 0, b = 0]) => a + b,
  subtraction: ([a = 0, b = 0]) => a - b,
  multiplication: ([a = 0, b = 0]) => a * b,
  division: ([a = 0, b = 1]) => a / b,
  modulus: ([a = 0], { modulus = 1 }) => ((a % modulus) + modulus) % modulus,
};

/** Simulates React Native's native animations. Each animation jumps to its end when its time has passed. */
export class Animations {
  private nodes = new Map<number, Node>();
  private values = new Map<number, number>();
  private parents = new Map<number, number[]>();
  private ofViews = new Map<number, number>();
  private listenedTo = new Set<number>();
  private running = new Map<number, Ended>();
  private events: { view: number; name: string; mapping: EventMapping }[] = [];

  constructor(private readonly device: Device) {}

  /** Returns the current values of a view's animated properties. */
  propsOf({ tag }: View): Record<string, unknown> {
    const props = this.nodes.get(this.ofViews.get(tag) ?? -1)?.props;
    const style = this.nodes.get(props?.style ?? -1)?.style ?? {};
    return Object.fromEntries(Object.entries(style).map(([name, tag]) => [name, this.valueOf(tag)]));
  }

  /** Updates values that follow an event of a view, such as a header's place while a list scrolls. */
  follow({ tag }: View, name: string, payload: object): void {
    for (const { view, name: followed, mapping } of this.events) {
      if (view !== tag || followed !== name) continue;
      const value = mapping.nativeEventPath.reduce<unknown>(
        (part, key) => (part as Record<string, unknown>)[key],
        payload,
      );
      this.set(mapping.animatedValueTag, value as number);
    }
  }

  private set(tag: number, value: number): void {
    this.values.set(tag, value);
    if (this.listenedTo.has(tag)) this.device.emit("onAnimatedValueUpdate", { tag, value });
    this.device.redraw();
  }

  private valueOf(tag: number): unknown {
    const node = this.nodes.get(tag);
    if (!node) return undefined;
    if (node.type === "value") return this.values.get(tag);
    if (node.type === "interpolation") return interpolate(node, Number(this.valueOf(this.parents.get(tag)?.[0] ?? -1)));
    if (node.type === "transform") {
      return node.transforms?.map(({ type, property, nodeTag, value }) => ({
        [property]: type === "animated" ? this.valueOf(nodeTag) : value,
      }));
    }
    return calculate[node.type]?.(
      [node.input ?? []].flat().map((input) => Number(this.valueOf(input))),
      node,
    );
  }

  private start(id: number, tag: number, { frames = [], toValue = 0, iterations = 1 }: Animation, ended: Ended): void {
    this.running.set(id, ended);
    // A repeated animation, such as a spinner, keeps its first value.
    if (iterations !== 1) return;
    this.device.clock.after(frames.length * FRAME || SPRING, () => {
      if (!this.running.delete(id)) return;
      this.set(tag, toValue);
      ended({ finished: true, value: toValue });
    });
  }

  private stop(id: number): void {
    const ended = this.running.get(id);
    this.running.delete(id);
    ended?.({ finished: false });
  }

  /** The native module, with the function names that React Native calls. */
  readonly forApp = {
    addListener: nothing,
    removeListeners: nothing,
    startOperationBatch: nothing,
    finishOperationBatch: nothing,
    createAnimatedNode: (tag: number, node: Node) => {
      this.nodes.set(tag, node);
      if (node.type === "value") this.values.set(tag, node.value ?? 0);
    },
    updateAnimatedNodeConfig: (tag: number, node: Node) => void this.nodes.set(tag, node),
    dropAnimatedNode: (tag: number) => void this.nodes.delete(tag),
    connectAnimatedNodes: (parent: number, child: number) =>
      void this.parents.set(child, [...(this.parents.get(child) ?? []), parent]),
    disconnectAnimatedNodes: (parent: number, child: number) =>
      void this.parents.set(
        child,
        (this.parents.get(child) ?? []).filter((other) => other !== parent),
      ),
    connectAnimatedNodeToView: (tag: number, view: number) => void this.ofViews.set(view, tag),
    disconnectAnimatedNodeFromView: (_tag: number, view: number) => void this.ofViews.delete(view),
    restoreDefaultValues: nothing,
    getValue: (tag: number, tell: (value: number) => void) => tell(this.values.get(tag) ?? 0),
    setAnimatedNodeValue: (tag: number, value: number) => this.set(tag, value),
    setAnimatedNodeOffset: nothing,
    flattenAnimatedNodeOffset: nothing,
    extractAnimatedNodeOffset: nothing,
    startListeningToAnimatedNodeValue: (tag: number) => void this.listenedTo.add(tag),
    stopListeningToAnimatedNodeValue: (tag: number) => void this.listenedTo.delete(tag),
    startAnimatingNode: (id: number, tag: number, animation: Animation, ended: Ended) =>
      this.start(id, tag, animation, ended),
    stopAnimation: (id: number) => this.stop(id),
    addAnimatedEventToView: (view: number, name: string, mapping: EventMapping) =>
      void this.events.push({ view, name, mapping }),
    removeAnimatedEventFromView: (view: number, name: string, value: number) => {
      this.events = this.events.filter(
        (event) => event.view !== view || event.name !== name || event.mapping.animatedValueTag !== value,
      );
    },
  };
}

/** Interpolates between two numbers. Between two texts, such as angles, returns the nearer text. */
function interpolate({ inputRange = [], outputRange = [], ...node }: Node, value: number): number | string {
  const reached = inputRange.findIndex((edge, index) => index > 0 && value <= edge);
  const end = reached > 0 ? reached : inputRange.length - 1;
  const [from = 0, to = 1] = [inputRange[end - 1], inputRange[end]];
  const [first = 0, last = 0] = [outputRange[end - 1], outputRange[end]];
  let part = (value - from) / (to - from || 1);
  if (node.extrapolateLeft === "clamp") part = Math.max(part, 0);
  if (node.extrapolateRight === "clamp") part = Math.min(part, 1);
  if (typeof first === "string" || typeof last === "string") return part < 0.5 ? first : last;
  return first + part * (last - first);
}
