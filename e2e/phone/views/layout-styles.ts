import {
  Align,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  Overflow,
  PositionType,
  Wrap,
  type Node as YogaNode,
} from 'yoga-layout/load';
import type {Foreign} from '../engine/realm';
import type {Node} from './nodes';

export type Style = Node['props'];

type Setter = (yoga: YogaNode, value: Foreign) => void;

const ALIGNMENTS: Readonly<Record<string, Align>> = {
  auto: Align.Auto,
  'flex-start': Align.FlexStart,
  center: Align.Center,
  'flex-end': Align.FlexEnd,
  stretch: Align.Stretch,
  // The package doesn't know the baselines of texts, so it aligns their lower edges.
  baseline: Align.Baseline,
  'space-between': Align.SpaceBetween,
  'space-around': Align.SpaceAround,
  'space-evenly': Align.SpaceEvenly,
};
const JUSTIFICATIONS: Readonly<Record<string, Justify>> = {
  'flex-start': Justify.FlexStart,
  center: Justify.Center,
  'flex-end': Justify.FlexEnd,
  'space-between': Justify.SpaceBetween,
  'space-around': Justify.SpaceAround,
  'space-evenly': Justify.SpaceEvenly,
};
const DIRECTIONS: Readonly<Record<string, FlexDirection>> = {
  column: FlexDirection.Column,
  'column-reverse': FlexDirection.ColumnReverse,
  row: FlexDirection.Row,
  'row-reverse': FlexDirection.RowReverse,
};
const WRAPS: Readonly<Record<string, Wrap>> = {
  nowrap: Wrap.NoWrap,
  wrap: Wrap.Wrap,
  'wrap-reverse': Wrap.WrapReverse,
};
const OVERFLOWS: Readonly<Record<string, Overflow>> = {
  visible: Overflow.Visible,
  hidden: Overflow.Hidden,
  scroll: Overflow.Scroll,
};
const POSITIONS: Readonly<Record<string, PositionType>> = {
  static: PositionType.Static,
  relative: PositionType.Relative,
  absolute: PositionType.Absolute,
};
const EDGES: Readonly<Record<string, Edge>> = {
  '': Edge.All,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
  Left: Edge.Left,
  Right: Edge.Right,
  Top: Edge.Top,
  Bottom: Edge.Bottom,
  Start: Edge.Start,
  End: Edge.End,
};

const forEdges = (
  nameOf: (edge: string) => string,
  set: (yoga: YogaNode, edge: Edge, value: Foreign) => void,
): Record<string, Setter> =>
  Object.fromEntries(
    Object.entries(EDGES).map(([name, edge]) => [nameOf(name), (yoga, value) => set(yoga, edge, value)]),
  );
const setPosition =
  (edge: Edge): Setter =>
  (yoga, value) =>
    yoga.setPosition(edge, value);

/** The styles that decide where a view is. */
const SETTERS: Readonly<Record<string, Setter>> = {
  alignContent: (yoga, value = 'flex-start') => yoga.setAlignContent(ALIGNMENTS[value]!),
  alignItems: (yoga, value = 'stretch') => yoga.setAlignItems(ALIGNMENTS[value]!),
  alignSelf: (yoga, value = 'auto') => yoga.setAlignSelf(ALIGNMENTS[value]!),
  aspectRatio: (yoga, value) => yoga.setAspectRatio(value),
  columnGap: (yoga, value) => yoga.setGap(Gutter.Column, value),
  display: (yoga, value) => yoga.setDisplay(value === 'none' ? Display.None : Display.Flex),
  flex: (yoga, value) => yoga.setFlex(value),
  flexBasis: (yoga, value) => yoga.setFlexBasis(value),
  flexDirection: (yoga, value = 'column') => yoga.setFlexDirection(DIRECTIONS[value]!),
  flexGrow: (yoga, value) => yoga.setFlexGrow(value),
  flexShrink: (yoga, value) => yoga.setFlexShrink(value),
  flexWrap: (yoga, value = 'nowrap') => yoga.setFlexWrap(WRAPS[value]!),
  gap: (yoga, value) => yoga.setGap(Gutter.All, value),
  height: (yoga, value) => yoga.setHeight(value),
  justifyContent: (yoga, value = 'flex-start') => yoga.setJustifyContent(JUSTIFICATIONS[value]!),
  maxHeight: (yoga, value) => yoga.setMaxHeight(value),
  maxWidth: (yoga, value) => yoga.setMaxWidth(value),
  minHeight: (yoga, value) => yoga.setMinHeight(value),
  minWidth: (yoga, value) => yoga.setMinWidth(value),
  overflow: (yoga, value = 'visible') => yoga.setOverflow(OVERFLOWS[value]!),
  position: (yoga, value = 'relative') => yoga.setPositionType(POSITIONS[value]!),
  rowGap: (yoga, value) => yoga.setGap(Gutter.Row, value),
  width: (yoga, value) => yoga.setWidth(value),
  inset: setPosition(Edge.All),
  left: setPosition(Edge.Left),
  right: setPosition(Edge.Right),
  top: setPosition(Edge.Top),
  bottom: setPosition(Edge.Bottom),
  start: setPosition(Edge.Start),
  end: setPosition(Edge.End),
  ...forEdges(
    edge => `margin${edge}`,
    (yoga, edge, value) => yoga.setMargin(edge, value),
  ),
  ...forEdges(
    edge => `padding${edge}`,
    (yoga, edge, value) => yoga.setPadding(edge, value),
  ),
  ...forEdges(
    edge => `border${edge}Width`,
    (yoga, edge, value) => yoga.setBorder(edge, value),
  ),
};

/** Tells the layout engine which styles of a view have changed. */
export const applyStyle = (yoga: YogaNode, before: Style, style: Style) => {
  for (const name of new Set([...Object.keys(before), ...Object.keys(style)]))
    if (before[name] !== style[name]) SETTERS[name]?.(yoga, style[name] ?? undefined);
};
