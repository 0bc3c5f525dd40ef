import {
  Align,
  type Config,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  loadYoga,
  MeasureMode,
  type Node,
  Overflow,
  PositionType,
  Wrap,
  type Yoga,
} from "yoga-layout/load";
import { linesOf } from "./text";
import { type Box, isHidden, isInput, isText, isWithoutBox, type View, type ViewProps } from "./View";

type Length = number | `${number}%` | undefined;
type Style = Record<string, (node: Node, value: never) => void>;

const directions: Record<string, FlexDirection> = {
  column: FlexDirection.Column,
  "column-reverse": FlexDirection.ColumnReverse,
  row: FlexDirection.Row,
  "row-reverse": FlexDirection.RowReverse,
};
const alignments: Record<string, Align> = {
  auto: Align.Auto,
  "flex-start": Align.FlexStart,
  center: Align.Center,
  "flex-end": Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
  "space-between": Align.SpaceBetween,
  "space-around": Align.SpaceAround,
  "space-evenly": Align.SpaceEvenly,
};
const justifications: Record<string, Justify> = {
  "flex-start": Justify.FlexStart,
  center: Justify.Center,
  "flex-end": Justify.FlexEnd,
  "space-between": Justify.SpaceBetween,
  "space-around": Justify.SpaceAround,
  "space-evenly": Justify.SpaceEvenly,
};
const displays: Record<string, Display> = { flex: Display.Flex, none: Display.None, contents: Display.Contents };
const overflows: Record<string, Overflow> = {
  visible: Overflow.Visible,
  hidden: Overflow.Hidden,
  scroll: Overflow.Scroll,
};
const positions: Record<string, PositionType> = {
  static: PositionType.Static,
  relative: PositionType.Relative,
  absolute: PositionType.Absolute,
};
const wraps: Record<string, Wrap> = { nowrap: Wrap.NoWrap, wrap: Wrap.Wrap, "wrap-reverse": Wrap.WrapReverse };
const edges = {
  left: Edge.Left,
  top: Edge.Top,
  right: Edge.Right,
  bottom: Edge.Bottom,
  start: Edge.Start,
  end: Edge.End,
  horizontal: Edge.Horizontal,
  vertical: Edge.Vertical,
  "": Edge.All,
};

/** Sets each style property on a node of Yoga, React Native's layout engine. */
const style: Style = {
  flexDirection: (node, value: string) => node.setFlexDirection(directions[value] ?? FlexDirection.Column),
  justifyContent: (node, value: string) => node.setJustifyContent(justifications[value] ?? Justify.FlexStart),
  alignItems: (node, value: string) => node.setAlignItems(alignments[value] ?? Align.Stretch),
  alignSelf: (node, value: string) => node.setAlignSelf(alignments[value] ?? Align.Auto),
  alignContent: (node, value: string) => node.setAlignContent(alignments[value] ?? Align.FlexStart),
  flexWrap: (node, value: string) => node.setFlexWrap(wraps[value] ?? Wrap.NoWrap),
  position: (node, value: string) => node.setPositionType(positions[value] ?? PositionType.Relative),
  display: (node, value: string) => node.setDisplay(displays[value] ?? Display.Flex),
  overflow: (node, value: string) => node.setOverflow(overflows[value] ?? Overflow.Visible),
  flex: (node, value: number) => node.setFlex(value),
  flexGrow: (node, value: number) => node.setFlexGrow(value),
  flexShrink: (node, value: number) => node.setFlexShrink(value),
  flexBasis: (node, value: Length) => node.setFlexBasis(value),
  width: (node, value: Length) => node.setWidth(value),
  height: (node, value: Length) => node.setHeight(value),
  minWidth: (node, value: Length) => node.setMinWidth(value),
  minHeight: (node, value: Length) => node.setMinHeight(value),
  maxWidth: (node, value: Length) => node.setMaxWidth(value),
  maxHeight: (node, value: Length) => node.setMaxHeight(value),
  aspectRatio: (node, value: number | string) => node.setAspectRatio(Number(value)),
  gap: (node, value: Length) => node.setGap(Gutter.All, value),
  columnGap: (node, value: Length) => node.setGap(Gutter.Column, value),
  rowGap: (node, value: Length) => node.setGap(Gutter.Row, value),
  inset: (node, value: Length) => node.setPosition(Edge.All, value),
};
for (const [name, edge] of Object.entries(edges)) {
  const Name = name && `${name[0]?.toUpperCase()}${name.slice(1)}`;
  style[`margin${Name}`] = (node, value: Length) => node.setMargin(edge, value);
  style[`padding${Name}`] = (node, value: Length) => node.setPadding(edge, value);
  style[`border${Name}Width`] = (node, value: number) => node.setBorder(edge, value);
  if (name) style[name] = (node, value: Length) => node.setPosition(edge, value);
}

interface Size {
  width: number;
  height: number;
}

/** Scrolling and animations, which move views away from their places in the layout. */
interface Movements {
  scrollOf(view: View): { x: number; y: number };
  propsOf(view: View): ViewProps;
}

/** Computes the layout with Yoga, React Native's own layout engine, and the settings that React Native uses. */
export class Layout {
  private boxes = new Map<number, Box>();

  private constructor(
    private readonly yoga: Yoga,
    private readonly config: Config,
  ) {}

  static async load(): Promise<Layout> {
    const yoga = await loadYoga();
    const config = yoga.Config.create();
    config.setUseWebDefaults(false);
    config.setErrata(Errata.All);
    config.setPointScaleFactor(3);
    return new Layout(yoga, config);
  }

  boxOf({ tag }: View): Box | undefined {
    return this.boxes.get(tag);
  }

  update(views: View[], { width, height }: Size, movements: Movements): void {
    const root = this.yoga.Node.create(this.config);
    root.setWidth(width);
    root.setHeight(height);
    this.insert(views, root);
    root.calculateLayout(width, height, Direction.LTR);
    this.boxes.clear();
    this.place(views, root, { pageX: 0, pageY: 0 }, movements);
    root.freeRecursive();
  }

  private insert(views: View[], parent: Node): void {
    for (const view of views.filter((child) => !isWithoutBox(child))) {
      const node = this.yoga.Node.create(this.config);
      for (const [name, value] of Object.entries(view.props)) {
        if (typeof value === "string" || Number.isFinite(value)) style[name]?.(node, value as never);
      }
      parent.insertChild(node, parent.getChildCount());
      if (isText(view) || isInput(view)) node.setMeasureFunc((width, mode) => measure(view, width, mode));
      else this.insert(view.children, node);
    }
  }

  private place(views: View[], parent: Node, origin: Pick<Box, "pageX" | "pageY">, movements: Movements): void {
    for (const [index, view] of views.filter((child) => !isWithoutBox(child)).entries()) {
      if (isHidden(view)) continue;
      const node = parent.getChild(index);
      const { left, top, width, height } = node.getComputedLayout();
      const moved = movedBy(movements.propsOf(view));
      const [pageX, pageY] = [origin.pageX + left + moved.x, origin.pageY + top + moved.y];
      this.boxes.set(view.tag, { x: left, y: top, width, height, pageX, pageY });
      if (isText(view) || isInput(view)) continue;
      const { x, y } = movements.scrollOf(view);
      this.place(view.children, node, { pageX: pageX - x, pageY: pageY - y }, movements);
    }
  }
}

function measure(view: View, width: number, mode: MeasureMode): { width: number; height: number } {
  const room = mode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : width;
  const lines = linesOf(view, room).slice(0, view.props.numberOfLines || undefined);
  const widest = Math.ceil(Math.max(0, ...lines.map((line) => line.width)));
  return {
    width: mode === MeasureMode.Exactly ? width : Math.min(widest, room),
    height: lines.reduce((sum, { height }) => sum + height, 0),
  };
}

function movedBy({ transform }: ViewProps): { x: number; y: number } {
  const moved = { x: 0, y: 0 };
  if (!Array.isArray(transform)) return moved;
  for (const { translateX, translateY } of transform) {
    if (typeof translateX === "number") moved.x += translateX;
    if (typeof translateY === "number") moved.y += translateY;
  }
  return moved;
}
