import type {Foreign} from '../engine/realm';
import type {Node} from './nodes';

/** Colours are numbers, or objects that contain one. */
export const colorOf = (color: Foreign): string => {
  if (color === undefined || color === null) return 'transparent';
  if (typeof color === 'object') return colorOf(color.payload);
  if (typeof color !== 'number') return String(color);
  const [alpha, ...channels] = [24, 16, 8, 0].map(bits => (color >>> bits) & 255) as [number, ...number[]];
  return `rgba(${channels.join()},${alpha / 255})`;
};

export const escapeHtml = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`);

// The library's numbers.
const CAPS = ['butt', 'round', 'square'];
const JOINS = ['miter', 'round', 'bevel'];
const REFERENCE = 1;
const CURRENT_COLOR = 2;

const paintOf = (paint: Foreign): string | undefined => {
  if (paint === undefined) return undefined;
  if (paint === null) return 'none';
  if (paint.type === REFERENCE) return `url(#${paint.brushRef})`;
  return paint.type === CURRENT_COLOR ? 'currentColor' : colorOf(paint);
};

const ELEMENTS: Readonly<Record<string, string>> = {
  Group: 'g',
  Path: 'path',
  Rect: 'rect',
  Circle: 'circle',
  Ellipse: 'ellipse',
  Line: 'line',
  Defs: 'defs',
  Mask: 'mask',
  ClipPath: 'clipPath',
  Pattern: 'pattern',
  LinearGradient: 'linearGradient',
  RadialGradient: 'radialGradient',
  Image: 'image',
  Filter: 'filter',
  FeColorMatrix: 'feColorMatrix',
};
const SAME_NAMES = ['d', 'x', 'y', 'width', 'height', 'rx', 'ry', 'cx', 'cy', 'r', 'x1', 'x2', 'y1', 'y2'];

const fitOf = ({align = 'xMidYMid', meetOrSlice}: Node['props']) =>
  `${align}${align === 'none' ? '' : meetOrSlice === 1 ? ' slice' : ' meet'}`;

const drawStops = (gradient: readonly number[] = []) =>
  gradient
    .flatMap((offset, index) =>
      index % 2 === 0 ? `<stop offset="${offset}" stop-color="${colorOf(gradient[index + 1])}"/>` : [],
    )
    .join('');

const drawElement = ({view, props, children}: Node): string => {
  const element = ELEMENTS[view.replace('RNSVG', '')] ?? 'g';
  // Only listed props are set. The others have the library's defaults.
  const own = (name: string) => (props.propList?.includes(name) ? props[name] : undefined);
  const attributes: Record<string, unknown> = {
    ...Object.fromEntries(SAME_NAMES.map(name => [name, props[name]])),
    fill: paintOf(own('fill')),
    'fill-opacity': own('fillOpacity'),
    'fill-rule': own('fillRule') === 0 ? 'evenodd' : undefined,
    stroke: paintOf(own('stroke')),
    'stroke-width': own('strokeWidth'),
    'stroke-linecap': CAPS[own('strokeLinecap')],
    'stroke-linejoin': JOINS[own('strokeLinejoin')],
    'stroke-dasharray': own('strokeDasharray')?.join(' '),
    opacity: props.opacity,
    transform: props.matrix && `matrix(${props.matrix.join()})`,
    id: props.name,
    mask: props.mask && `url(#${props.mask})`,
    'clip-path': props.clipPath && `url(#${props.clipPath})`,
    filter: props.filter && `url(#${props.filter})`,
    type: props.type,
    values: props.values?.join(' '),
    href: props.src?.uri,
    preserveAspectRatio: props.src && fitOf(props),
  };
  const written = Object.entries(attributes).flatMap(([name, value]) =>
    value === undefined || value === null ? [] : `${name}="${escapeHtml(String(value))}"`,
  );
  return `<${element} ${written.join(' ')}>${drawStops(props.gradient)}${children.map(drawElement).join('')}</${element}>`;
};

export const drawSvg = ({props, children}: Node) => {
  const {minX = 0, minY = 0, vbWidth, vbHeight} = props;
  const viewBox = vbWidth ? `viewBox="${minX} ${minY} ${vbWidth} ${vbHeight}"` : '';
  return `<svg width="100%" height="100%" ${viewBox} preserveAspectRatio="${fitOf(props)}">${children.map(drawElement).join('')}</svg>`;
};
