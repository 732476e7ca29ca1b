/** Lays native views out as a phone does: by React Native's own engine, with React Native's defaults. */
import {
  Align,
  BoxSizing,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  Overflow,
  PositionType,
  Wrap,
  type Node,
  type Yoga as Engine,
} from 'yoga-layout/load';
import { paragraph, runsOf, runsOfField, type Paragraph, type Style } from './letters';
import type { Screen, View } from './types';

export type Frame = { x: number; y: number; width: number; height: number };
/** A view with its frame in its parent. `inside` is what borders and padding leave of that frame. */
export type Placed = { view: View; frame: Frame; inside: Frame; children: Placed[]; paragraph?: Paragraph };

const EDGES: Record<string, number> = {
  '': Edge.All,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
  Left: Edge.Left,
  Right: Edge.Right,
  Top: Edge.Top,
  Bottom: Edge.Bottom,
  Start: Edge.Start,
  End: Edge.End,
  Inline: Edge.Horizontal,
  Block: Edge.Vertical,
  InlineStart: Edge.Start,
  InlineEnd: Edge.End,
  BlockStart: Edge.Top,
  BlockEnd: Edge.Bottom,
};
const ALIGN: Record<string, number> = {
  auto: Align.Auto,
  'flex-start': Align.FlexStart,
  center: Align.Center,
  'flex-end': Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
  'space-between': Align.SpaceBetween,
  'space-around': Align.SpaceAround,
  'space-evenly': Align.SpaceEvenly,
};
const JUSTIFY: Record<string, number> = {
  'flex-start': Justify.FlexStart,
  center: Justify.Center,
  'flex-end': Justify.FlexEnd,
  'space-between': Justify.SpaceBetween,
  'space-around': Justify.SpaceAround,
  'space-evenly': Justify.SpaceEvenly,
};
const DIRECTION: Record<string, number> = {
  row: FlexDirection.Row,
  column: FlexDirection.Column,
  'row-reverse': FlexDirection.RowReverse,
  'column-reverse': FlexDirection.ColumnReverse,
};
const WRAP: Record<string, number> = { wrap: Wrap.Wrap, 'wrap-reverse': Wrap.WrapReverse };
const POSITION: Record<string, number> = { absolute: PositionType.Absolute, static: PositionType.Static };
const DISPLAY: Record<string, number> = { none: Display.None, contents: Display.Contents };
const OVERFLOW: Record<string, number> = { scroll: Overflow.Scroll, hidden: Overflow.Hidden };
const LENGTHS = [
  'Width',
  'Height',
  'MinWidth',
  'MinHeight',
  'MaxWidth',
  'MaxHeight',
  'FlexGrow',
  'FlexShrink',
  'FlexBasis',
  'Flex',
] as const;

/** What React Native itself adds to the style of some views. */
function styleOf({ name, props }: View, { width, height, insets }: Screen): Style {
  if (/ModalHostView/.test(name)) return { ...props, position: 'absolute', left: 0, top: 0, width, height };
  if (/SafeAreaView/.test(name)) return { ...props, paddingTop: insets.top, paddingBottom: insets.bottom };
  if (/RefreshControl/.test(name)) return { position: 'absolute' };
  if (/HorizontalScrollContentView/.test(name)) return { flexDirection: 'row', ...props };
  return props;
}

const lowerFirst = (name: string) => name.charAt(0).toLowerCase() + name.slice(1);

const SETTERS: Record<string, (node: Node, value: any) => void> = {
  aspectRatio(node, value) {
    const [width, height = '1'] = String(value).split('/');
    node.setAspectRatio(Number(width) / Number(height));
  },
  position: (node, value) => node.setPositionType(POSITION[value] ?? PositionType.Relative),
  flexDirection: (node, value) => node.setFlexDirection(DIRECTION[value] ?? FlexDirection.Column),
  flexWrap: (node, value) => node.setFlexWrap(WRAP[value] ?? Wrap.NoWrap),
  alignItems: (node, value) => value in ALIGN && node.setAlignItems(ALIGN[value]!),
  alignSelf: (node, value) => value in ALIGN && node.setAlignSelf(ALIGN[value]!),
  alignContent: (node, value) => value in ALIGN && node.setAlignContent(ALIGN[value]!),
  justifyContent: (node, value) => value in JUSTIFY && node.setJustifyContent(JUSTIFY[value]!),
  gap: (node, value) => node.setGap(Gutter.All, value),
  rowGap: (node, value) => node.setGap(Gutter.Row, value),
  columnGap: (node, value) => node.setGap(Gutter.Column, value),
  display: (node, value) => node.setDisplay(DISPLAY[value] ?? Display.Flex),
  overflow: (node, value) => node.setOverflow(OVERFLOW[value] ?? Overflow.Visible),
  boxSizing: (node, value) => node.setBoxSizing(value === 'content-box' ? BoxSizing.ContentBox : BoxSizing.BorderBox),
};
for (const name of LENGTHS) SETTERS[lowerFirst(name)] = (node, value) => node[`set${name}`](value);
for (const [name, edge] of Object.entries(EDGES)) {
  SETTERS[`margin${name}`] = (node, value) => node.setMargin(edge, value);
  SETTERS[`padding${name}`] = (node, value) => node.setPadding(edge, value);
  SETTERS[`border${name}Width`] = (node, value) => node.setBorder(edge, value);
  SETTERS[/^(Inline|Block|$)/.test(name) ? `inset${name}` : lowerFirst(name)] = (node, value) =>
    node.setPosition(edge, value);
}

function setStyle(node: Node, style: Style): void {
  for (const name in style) {
    const value = style[name];
    if (typeof value === 'number' || typeof value === 'string') SETTERS[name]?.(node, value);
  }
}

const isText = ({ name }: View) => name === 'RCTText' || /TextInput/.test(name);
const isOneLine = ({ name, props }: View) => /TextInput/.test(name) && !props.multiline && !/Multiline/.test(name);
/** Their children are drawn by the view itself. */
const isLeaf = (view: View) => isText(view) || view.name.startsWith('RNSVG');

/** Frames are rounded to whole pixels, of which phones have three in a point. */
const PIXEL = 1 / 3;
const roundUp = (points: number) => Math.ceil(points / PIXEL - 0.001) * PIXEL;

/**
 * Lays out what has changed since the last time: a view that React has not drawn anew is the same record, and so is all that lies
 * in it. `loadYoga()` gives the engine.
 */
export function createLayout(engine: Engine, screen: Screen) {
  const config = engine.Config.create();
  config.setUseWebDefaults(false);
  config.setPointScaleFactor(1 / PIXEL);
  config.setErrata(Errata.All);
  const nodes = new Map<View, Node>();
  const known = new WeakMap<View, Placed>();
  let root = engine.Node.createWithConfig(config);
  let letters = screen.fontScale;

  const runs = (view: View) => (view.name === 'RCTText' ? runsOf : runsOfField)(view, letters);
  const childrenOf = (view: View) => (isLeaf(view) ? [] : view.children);

  /** A node that is freed lets go of those in it, which then keep what they know. */
  function keepOnly(views: Set<View>): void {
    root.free();
    for (const [view, node] of nodes) {
      if (views.has(view)) continue;
      node.free();
      nodes.delete(view);
    }
  }

  function build(view: View): Node {
    const old = nodes.get(view);
    if (old) return old;
    const node = engine.Node.createWithConfig(config);
    nodes.set(view, node);
    setStyle(node, styleOf(view, screen));
    childrenOf(view).forEach((child, place) => node.insertChild(build(child), place));
    if (!isText(view)) return node;
    const text = runs(view);
    node.setMeasureFunc((wide, wideMode, high, highMode) => {
      const most = { width: wideMode ? wide : Infinity, height: highMode ? high : Infinity };
      const room = isOneLine(view) ? Infinity : most.width;
      const size = paragraph(text, view.props, screen.os, room, screen.os === 'android' ? most.height : Infinity);
      return {
        width: wideMode === MeasureMode.Exactly ? wide : Math.min(roundUp(size.width), most.width),
        height: highMode === MeasureMode.Exactly ? high : Math.min(roundUp(size.height), most.height),
      };
    });
    return node;
  }

  function read(view: View): Placed {
    const node = nodes.get(view)!;
    const old = known.get(view);
    if (old && !node.hasNewLayout()) return old;
    node.markLayoutSeen();
    const frame = node.getComputedLayout();
    const edge = (side: Edge) => node.getComputedPadding(side) + node.getComputedBorder(side);
    const inside = {
      x: edge(Edge.Left),
      y: edge(Edge.Top),
      width: frame.width - edge(Edge.Left) - edge(Edge.Right),
      height: frame.height - edge(Edge.Top) - edge(Edge.Bottom),
    };
    // Rounding may have taken up to a pixel of what the text had asked for.
    const [wide, high] = [isOneLine(view) ? Infinity : inside.width + PIXEL, inside.height + PIXEL];
    const placed = {
      view,
      frame: { x: frame.left, y: frame.top, width: frame.width, height: frame.height },
      inside,
      paragraph: isText(view) ? paragraph(runs(view), view.props, screen.os, wide, high) : undefined,
      children: childrenOf(view).map(read),
    };
    known.set(view, placed);
    return placed;
  }

  return {
    layOut(roots: View[]): Placed[] {
      const all = new Set<View>();
      const note = (view: View) => {
        all.add(view);
        childrenOf(view).forEach(note);
      };
      if (letters === screen.fontScale) roots.forEach(note);
      letters = screen.fontScale;
      keepOnly(all);
      root = engine.Node.createWithConfig(config);
      root.setWidth(screen.width);
      root.setHeight(screen.height);
      roots.forEach((view, place) => root.insertChild(build(view), place));
      root.calculateLayout(screen.width, screen.height, Direction.LTR);
      return roots.map(read);
    },
    end(): void {
      keepOnly(new Set());
      config.free();
    },
  };
}
