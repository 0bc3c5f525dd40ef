import { type Box, isText, textOf, type View, type ViewProps } from "../../View";
import { nothing } from "../NativeCode";

type EventHandler = (handle: unknown, type: string, payload: object) => void;
type Measured = (x: number, y: number, width: number, height: number, pageX: number, pageY: number) => void;

/** React's numbers for the priority of an event. */
const priorities = { normal: 1, discrete: 2, continuous: 3, idle: 4 };
export type Priority = keyof typeof priorities;

/** The value of `Node.DOCUMENT_POSITION_CONTAINED_BY` in browsers. */
const CONTAINED_BY = 16;

const holds = (view: View, other: View): boolean =>
  view.children.some((child) => child.tag === other.tag || holds(child, other));

const NO_BOX: Box = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };

/** The native side of React Native's renderer: keeps the views that React creates, and sends them events. */
export class Renderer {
  /** The number of the root view on the screen. After `RunningApp.drawAnew`, the old root may still get some events. */
  root = 0;
  private drawn = new Map<number, View[]>();
  private known = new Map<number, View>();
  private handler: EventHandler = nothing;
  private priority = priorities.normal;
  /** The view to which the app has last moved the screen reader. */
  read: View | undefined;

  constructor(
    private readonly redraw: () => void,
    private readonly boxOf: (view: View) => Box | undefined,
    private readonly command: (view: View, name: string, values: unknown[]) => void,
  ) {}

  get views(): View[] {
    return this.drawn.get(this.root) ?? [];
  }

  /** Returns the latest version of a view. React creates a new object for each change. */
  current({ tag }: Pick<View, "tag">): View | undefined {
    return this.known.get(tag);
  }

  send({ tag }: Pick<View, "tag">, type: string, payload: object, priority: Priority = "normal"): void {
    const view = this.known.get(tag);
    if (!view) return;
    this.priority = priorities[priority];
    this.handler(view.handle, type, { target: tag, ...payload });
    this.priority = priorities.normal;
  }

  private keep(view: View): View {
    this.known.set(view.tag, view);
    return view;
  }

  private measure(view: View): Box {
    return this.boxOf(view) ?? NO_BOX;
  }

  /** The functions that React calls, under their names in React Native. */
  readonly forReact = {
    unstable_DefaultEventPriority: priorities.normal,
    unstable_DiscreteEventPriority: priorities.discrete,
    unstable_ContinuousEventPriority: priorities.continuous,
    unstable_IdleEventPriority: priorities.idle,
    unstable_getCurrentEventPriority: () => this.priority,
    registerEventHandler: (handler: EventHandler) => {
      this.handler = handler;
    },

    createNode: (tag: number, name: string, _root: number, props: ViewProps, handle: unknown) =>
      this.keep({ tag, name, props: { ...props }, handle, children: [] }),
    cloneNode: (view: View) => this.keep({ ...view, children: [...view.children] }),
    cloneNodeWithNewChildren: (view: View, children: View[] = []) => this.keep({ ...view, children: [...children] }),
    cloneNodeWithNewProps: (view: View, props: ViewProps) =>
      this.keep({ ...view, props: { ...view.props, ...props }, children: [...view.children] }),
    /** The first argument, the new children, is optional. Without it, React appends the children afterwards. */
    cloneNodeWithNewChildrenAndProps: (view: View, ...change: [ViewProps] | [View[], ViewProps]) => {
      const [children, props] = change.length === 2 && change[1] ? change : [[], change[0] as ViewProps];
      return this.keep({ ...view, props: { ...view.props, ...props }, children: [...children] });
    },
    appendChild: (parent: View, child: View) => {
      parent.children.push(child);
      return parent;
    },
    createChildSet: () => [] as View[],
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot: (root: number, set: View[]) => {
      this.drawn.set(root, set);
      this.redraw();
    },
    setNativeProps: (view: View, props: ViewProps) => {
      Object.assign(this.current(view)?.props ?? {}, props);
      this.redraw();
    },

    measure: (view: View, tell: Measured) => {
      const { x, y, width, height, pageX, pageY } = this.measure(view);
      tell(x, y, width, height, pageX, pageY);
    },
    measureInWindow: (view: View, tell: (...box: number[]) => void) => {
      const { pageX, pageY, width, height } = this.measure(view);
      tell(pageX, pageY, width, height);
    },
    measureLayout: (view: View, other: View, _failed: () => void, tell: (...box: number[]) => void) => {
      const [box, origin] = [this.measure(view), this.measure(other)];
      tell(box.pageX - origin.pageX, box.pageY - origin.pageY, box.width, box.height);
    },
    getBoundingClientRect: (view: View) => {
      const { pageX, pageY, width, height } = this.measure(view);
      return [pageX, pageY, width, height];
    },

    dispatchCommand: (view: View, name: string, values: unknown[] = []) => this.command(view, name, values),
    findShadowNodeByTag_DEPRECATED: (tag: number) => this.known.get(tag),
    findNodeAtPoint: (_view: View, _x: number, _y: number, tell: (handle: unknown) => void) => tell(null),
    compareDocumentPosition: (view: View, other: View) => (holds(view, other) ? CONTAINED_BY : 0),
    configureNextLayoutAnimation: nothing,
    sendAccessibilityEvent: (view: View) => {
      this.read = this.current(view);
    },
    setIsJSResponder: nothing,
  };

  /** The functions behind React Native's DOM interface, for code that uses views like a browser's elements. */
  readonly dom = {
    ...this.forReact,
    linkRootNode: (tag: number, handle: unknown) =>
      this.keep({ tag, name: "RootView", props: {}, handle, children: [] }),
    isConnected: () => true,
    getParentNode: () => null,
    getChildNodes: (view: View) => (this.current(view)?.children ?? []).map(({ handle }) => handle),
    getTagName: (view: View) => (isText(view) ? "RN:Paragraph" : view.name),
    getTextContent: (view: View) => textOf(this.current(view) ?? view),
    getScrollPosition: () => [0, 0],
    getOffset: () => [null, 0, 0],
  };
}
