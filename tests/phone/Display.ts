import type { Layout } from "./layout";
import type { Screen } from "./native/NativeCode";
import type { Animations } from "./native/react-native/Animations";
import type { Renderer } from "./native/react-native/Renderer";
import { type Box, findViews, isHidden, isScrollView, isText, textOf, type View, type ViewProps } from "./View";

export interface Place {
  x: number;
  y: number;
}

const NOWHERE: Place = { x: 0, y: 0 };

/** What an app shows: its views, and where each of them lies. */
export class Display {
  /** In points. Makes the screen higher, so that it also shows what the user would have to scroll to. */
  addedHeight = 0;
  private isCurrent = false;
  private scrolled = new Map<number, Place>();

  constructor(
    private readonly screen: Screen,
    private readonly layout: Layout,
    private readonly renderer: Renderer,
    private readonly animations: Animations,
  ) {}

  get height(): number {
    return this.screen.height + this.addedHeight;
  }

  get views(): View[] {
    return this.renderer.views;
  }

  get text(): string {
    return this.find(isText).map(textOf).join("\n");
  }

  find(holds: (view: View) => boolean): View[] {
    return findViews(this.views, holds);
  }

  /** Called when something has changed, so that the layout is computed again before it is next used. */
  expire(): void {
    this.isCurrent = false;
  }

  boxOf(view: View): Box | undefined {
    if (!this.isCurrent) {
      this.isCurrent = true;
      this.layout.update(this.views, { ...this.screen, height: this.height }, this);
    }
    return this.layout.boxOf(view);
  }

  /** Returns the view's properties with the current values of its animations. */
  propsOf(view: View): ViewProps {
    return { ...view.props, ...this.animations.propsOf(view) };
  }

  scrollOf({ tag }: View): Place {
    return this.scrolled.get(tag) ?? NOWHERE;
  }

  /** Scrolls a view, but not beyond its content. Returns the event that a phone would send. */
  scrollTo(view: View, place: Place): object {
    const { width = 0, height = 0 } = this.boxOf(view) ?? {};
    const contentSize = this.contentSize(view);
    const within = (offset: number, end: number) => Math.min(Math.max(offset, 0), Math.max(end, 0));
    const x = within(place.x, contentSize.width - width);
    const y = within(place.y, contentSize.height - height);
    const contentOffset = { x, y };
    this.scrolled.set(view.tag, contentOffset);
    this.expire();
    return { contentOffset, contentSize, layoutMeasurement: { width, height }, zoomScale: 1 };
  }

  contentSize(view: View): { width: number; height: number } {
    const boxes = view.children.flatMap((child) => this.boxOf(child) ?? []);
    return {
      width: Math.max(0, ...boxes.map(({ x, width }) => x + width)),
      height: Math.max(0, ...boxes.map(({ y, height }) => y + height)),
    };
  }

  /** Returns the largest vertical scroll view that isn't covered. */
  mainScrollView(): View | undefined {
    const sizeOf = (view: View) => {
      const { width = 0, height = 0 } = this.boxOf(view) ?? {};
      return width * height;
    };
    const inFront = this.find((view) => isScrollView(view) && !view.props.horizontal && this.isInFront(view));
    return inFront.sort((one, other) => sizeOf(other) - sizeOf(one))[0];
  }

  /** Returns the view that a finger touches at this place. Of several views, the one drawn last is in front. */
  viewAt(x: number, y: number): View | undefined {
    let touched: View | undefined;
    const visit = (view: View) => {
      const box = this.boxOf(view);
      const { pointerEvents, overflow } = view.props;
      if (!box || isHidden(view) || pointerEvents === "none") return;
      const { pageX, pageY, width, height } = box;
      const isInside = x >= pageX && x < pageX + width && y >= pageY && y < pageY + height;
      if (!isInside && (overflow === "hidden" || isScrollView(view))) return;
      if (isInside && pointerEvents !== "box-none" && !view.name.startsWith("RNSScreen")) touched = view;
      if (pointerEvents !== "box-only" && !isText(view)) fromBackToFront(view.children).forEach(visit);
    };
    this.views.forEach(visit);
    return touched;
  }

  /** Whether a finger can touch the middle of the view, or of its visible part if the view is wider than the screen. */
  isInFront(view: View): boolean {
    const { pageX = 0, pageY = 0, width = 0, height = 0 } = this.boxOf(view) ?? {};
    const [left, right] = [Math.max(pageX, 0), Math.min(pageX + width, this.screen.width)];
    const touched = this.viewAt((left + right) / 2, pageY + height / 2);
    return touched !== undefined && (holds(view, touched) || holds(touched, view));
  }
}

const holds = (outer: View, inner: View) => findViews([outer], ({ tag }) => tag === inner.tag).length > 0;

function fromBackToFront(views: View[]): View[] {
  return [...views].sort((one, other) => (one.props.zIndex ?? 0) - (other.props.zIndex ?? 0));
}
