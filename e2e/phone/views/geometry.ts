import type {Box} from './boxes';
import type {Node} from './nodes';

export interface Point {
  readonly x: number;
  readonly y: number;
}

const lengthOf = (value: unknown, size: number) =>
  typeof value === 'string' ? (Number.parseFloat(value) / 100) * size : Number(value) || 0;

/** How a view is drawn: scaled from its origin, and then moved. Rotations are left out: only icons have them. */
const readTransform = ({props}: Node, {left, top, width, height}: Box) => {
  const [originX, originY] = props.transformOrigin ?? ['50%', '50%'];
  const drawn = {scaleX: 1, scaleY: 1, x: 0, y: 0};
  const steps: readonly object[] = Array.isArray(props.transform) ? props.transform : [];
  for (const [name, value] of steps.flatMap(step => Object.entries(step))) {
    if (name === 'translateX') drawn.x += drawn.scaleX * lengthOf(value, width);
    if (name === 'translateY') drawn.y += drawn.scaleY * lengthOf(value, height);
    if (name === 'scale' || name === 'scaleX') drawn.scaleX *= Number(value);
    if (name === 'scale' || name === 'scaleY') drawn.scaleY *= Number(value);
  }
  return {
    ...drawn,
    x: left + drawn.x + lengthOf(originX, width) * (1 - drawn.scaleX),
    y: top + drawn.y + lengthOf(originY, height) * (1 - drawn.scaleY),
  };
};

/** Converts a point in a view to the same point in its parent. */
export const toParent = (node: Node, box: Box, point: Point): Point => {
  const {scaleX, scaleY, x, y} = readTransform(node, box);
  return {x: x + point.x * scaleX, y: y + point.y * scaleY};
};

/** Converts a point in the parent of a view to the same point in the view. There is none if its size is scaled to 0. */
export const fromParent = (node: Node, box: Box, point: Point): Point | undefined => {
  const {scaleX, scaleY, x, y} = readTransform(node, box);
  return scaleX === 0 || scaleY === 0 ? undefined : {x: (point.x - x) / scaleX, y: (point.y - y) / scaleY};
};

/** The part of a box that is inside another one. */
export const intersect = (one: Box, other: Box): Box => {
  const [left, top] = [Math.max(one.left, other.left), Math.max(one.top, other.top)];
  const right = Math.min(one.left + one.width, other.left + other.width);
  const bottom = Math.min(one.top + one.height, other.top + other.height);
  return {left, top, width: Math.max(0, right - left), height: Math.max(0, bottom - top)};
};

export const middleOf = ({left, top, width, height}: Box): Point => ({
  x: left + width / 2,
  y: top + height / 2,
});
