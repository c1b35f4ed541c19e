import {readFileSync} from 'node:fs';
import path from 'node:path';
import type {Device, Dialog} from '../device';
import type {Foreign} from '../engine/realm';
import type {Keyboard} from '../native/keyboard';
import {attributionOf} from '../native/maps';
import {colorOf, drawSvg, escapeHtml} from './draw-svg';
import {drawnChildren, isField, type Node} from './nodes';
import type {Surface} from './surface';
import {FONTS, fontNameOf, type Line, sizeOf, textScaleOf} from './text-lines';

type Props = Node['props'];
type Css = Readonly<Record<string, string | number | undefined>>;

const write = (css: Css) =>
  Object.entries(css)
    .flatMap(([name, value]) => (value === undefined ? [] : `${name}:${value}`))
    .join(';');
const element = (css: Css, inner = '') => `<div style="${escapeHtml(write(css))}">${inner}</div>`;
const px = (length: Foreign) => (typeof length === 'number' ? `${length}px` : length);

const FILL = {position: 'absolute', left: 0, top: 0, width: '100%', height: '100%'};

interface Asset {
  httpServerLocation: string;
  name: string;
  type: string;
  fileHashes: readonly string[];
}

/** Finds the images that are part of the app. Android names them by their path, iOS by their file. */
const readAssets = (bundle: string) => {
  const assets = new Map<string, {source: string; type: string}>();
  for (const [, text] of readFileSync(bundle, 'utf8').matchAll(/registerAsset\((\{[^}]*\})\)/g)) {
    const {httpServerLocation, name, type, fileHashes}: Asset = JSON.parse(text!);
    const file = `${httpServerLocation.replace(/^\//, '')}/${name}`;
    const resource = file
      .replace(/^assets\//, '')
      .toLowerCase()
      .replaceAll('/', '_')
      .replace(/\W/g, '');
    const source = path.join(bundle, '../../../../../assets', fileHashes.at(-1)!);
    for (const key of [file, resource]) assets.set(key, {source, type});
  }
  return assets;
};

const transformOf = (steps: Foreign) => {
  if (!Array.isArray(steps)) return undefined;
  const isMatrix = typeof steps[0] === 'number';
  if (isMatrix) return `matrix3d(${steps.join()})`;
  return steps
    .flatMap((step: Record<string, Foreign>) => Object.entries(step))
    .map(([name, value]) => {
      if (name === 'matrix') return `matrix3d(${value.join()})`;
      if (name === 'translate') return `translate(${value.map(px).join()})`;
      return `${name}(${/^(translate|perspective)/.test(name) ? px(value) : value})`;
    })
    .join(' ');
};

const cornerOf = (props: Props, corner: string) =>
  px(props[`border${corner}Radius`] ?? props.borderRadius ?? 0);

const shadowOf = ({boxShadow}: Props) =>
  Array.isArray(boxShadow)
    ? boxShadow
        .map(
          ({inset, offsetX, offsetY, blurRadius = 0, spreadDistance = 0, color}) =>
            `${inset ? 'inset ' : ''}${offsetX}px ${offsetY}px ${blurRadius}px ${spreadDistance}px ${colorOf(color)}`,
        )
        .join()
    : undefined;

const gradientOf = ({colors, locations, startPoint = [0.5, 0], endPoint = [0.5, 1]}: Props) => {
  if (!Array.isArray(colors)) return undefined;
  const angle = Math.atan2(endPoint[1] - startPoint[1], endPoint[0] - startPoint[0]) + Math.PI / 2;
  const stops = colors.map((color, index) =>
    locations ? `${colorOf(color)} ${locations[index] * 100}%` : colorOf(color),
  );
  return `linear-gradient(${angle}rad,${stops.join()})`;
};

const borderOf = (props: Props): Css => {
  const sides = ['Top', 'Right', 'Bottom', 'Left'];
  const widths = sides.map(side => props[`border${side}Width`] ?? props.borderWidth ?? 0);
  if (widths.every(width => width === 0)) return {};
  const colors = sides.map(side => colorOf(props[`border${side}Color`] ?? props.borderColor ?? 'black'));
  return {
    'border-style': props.borderStyle ?? 'solid',
    'border-width': widths.map(px).join(' '),
    'border-color': colors.join(' '),
  };
};

const lookOf = (props: Props): Css => ({
  'background-color': colorOf(props.backgroundColor),
  'background-image': gradientOf(props),
  opacity: props.opacity ?? undefined,
  transform: transformOf(props.transform),
  'transform-origin': props.transformOrigin?.map(px).join(' '),
  'border-radius': ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft']
    .map(corner => cornerOf(props, corner))
    .join(' '),
  'box-shadow': shadowOf(props),
  'z-index': props.zIndex ?? undefined,
});

const FITS: Readonly<Record<string, string>> = {stretch: 'fill', center: 'none', repeat: 'none'};
/** Views that only a real phone can fill. */
const EMPTY_VIEWS = /Map|Video|WebView|Lottie/;

/** Draws what the customer sees as a page, of which a browser can take a screenshot. */
export const drawScreen = (device: Device, surface: Surface, keyboard: Keyboard, bundle: string) => {
  const {dialog, isStatusBarLight, screen} = device;
  const {window, insets, keyboardHeight} = screen;
  const assets = readAssets(bundle);

  const drawImage = ({props}: Node) => {
    const [source] = [props.source ?? props.src].flat();
    const uri: string = source?.uri ?? '';
    const key = uri.replace(/^file:\/\/\/app\//, '').replace(/(@\dx)?\.\w+$/, '');
    const asset = assets.get(key);
    const url = asset ? `data:image/${asset.type};base64,${readFileSync(asset.source, 'base64')}` : uri;
    if (!url) return '';
    const fit = props.contentFit ?? props.resizeMode ?? 'cover';
    if (props.tintColor) {
      const mask = `url("${url}") center/contain no-repeat`;
      return element({...FILL, background: colorOf(props.tintColor), mask});
    }
    return `<img src="${escapeHtml(url)}" style="${write({...FILL, 'object-fit': FITS[fit] ?? fit})}">`;
  };

  const drawLine = ({pieces, height}: Line): string =>
    pieces
      .map(({text, style, view, ...size}) =>
        view
          ? `<span style="display:inline-block;position:relative;width:${size.width}px;height:${size.height}px">${drawView(view)}</span>`
          : `<span style="${write({
              'font-family': fontNameOf(style),
              'font-size': px(sizeOf(style)),
              'line-height': px(height),
              'letter-spacing': px(style.letterSpacing),
              'text-decoration': style.textDecorationLine,
              color: colorOf(style.color ?? 'black'),
            })}">${escapeHtml(text)}</span>`,
      )
      .join('');

  const drawText = (node: Node) => {
    const text = surface.getBoxes().linesOf(node);
    if (!text) return '';
    const {left, top, width, lines} = text;
    const align = node.props.textAlign === 'auto' ? undefined : node.props.textAlign;
    const drawn = lines.map(line => element({height: px(line.height)}, drawLine(line)));
    return element(
      {position: 'absolute', left: px(left), top: px(top), width: px(width), 'text-align': align},
      drawn.join(''),
    );
  };

  const drawField = ({tag, props}: Node) => {
    const text = keyboard.textOf({tag} as Node);
    const color = colorOf(text ? (props.color ?? 'black') : (props.placeholderTextColor ?? 'grey'));
    const font = {
      'font-family': fontNameOf(props),
      'font-size': px(sizeOf(props) * textScaleOf(props, window.fontScale)),
      color,
    };
    const place = {
      ...FILL,
      display: 'flex',
      'align-items': props.multiline ? 'start' : 'center',
      'white-space': props.multiline ? 'pre-wrap' : 'pre',
      overflow: 'hidden',
    };
    const paddings = ['Top', 'Right', 'Bottom', 'Left'].map(side => {
      const axis = /Top|Bottom/.test(side) ? 'Vertical' : 'Horizontal';
      return px(props[`padding${side}`] ?? props[`padding${axis}`] ?? props.padding ?? 0);
    });
    return element(
      {...place, ...font, padding: paddings.join(' ')},
      escapeHtml(text || props.placeholder || ''),
    );
  };

  const drawAttribution = (map: Node) => {
    const {x, y} = attributionOf(map, device, surface);
    const place = {position: 'absolute', left: px(x), top: px(y), transform: 'translate(-50%, -50%)'};
    const ring = {width: '22px', 'border-radius': '50%', border: '2px solid', color: '#0a60d0'};
    return element({...place, ...ring, font: '14px sans-serif', 'text-align': 'center'}, 'i');
  };

  const drawContent = (node: Node): string => {
    const {view} = node;
    if (view === 'RCTText') return drawText(node);
    if (view.startsWith('RNSVGSvgView')) return drawSvg(node);
    if (isField(node)) return drawField(node);
    if (/Image/.test(view)) return drawImage(node);
    const {x, y} = surface.offsetOf(node);
    const content = drawnChildren(node).map(drawView).join('');
    const children = x || y ? element({...FILL, left: px(-x), top: px(-y)}, content) : content;
    if (!EMPTY_VIEWS.test(view)) return children;
    const background = element({...FILL, background: '#dde5ea', font: '12px sans-serif'}, escapeHtml(view));
    return background + children + (view === 'MLRNMapView' ? drawAttribution(node) : '');
  };

  function drawView(node: Node): string {
    const {props, view} = node;
    if (props.display === 'none' || view === 'RCTRawText') return '';
    const {left, top, width, height} = surface.boxOf(node);
    const border = borderOf(props);
    const clips = props.overflow === 'hidden' || props.overflow === 'scroll' || /ScrollView|Image/.test(view);
    const css = {
      position: 'absolute',
      left: px(left),
      top: px(top),
      width: px(width),
      height: px(height),
      overflow: clips ? 'hidden' : undefined,
      // On phones, a view is drawn completely before the next one.
      isolation: 'isolate',
      ...lookOf(props),
    };
    // Browsers place children inside the border, phones measure from its outer edge.
    const frame = element({...FILL, ...border, 'border-radius': 'inherit'});
    return element(css, (border['border-width'] ? frame : '') + drawContent(node));
  }

  const faces = Object.entries(FONTS).map(
    ([name, file]) =>
      `@font-face {font-family: ${name}; src: url(data:font/ttf;base64,${readFileSync(file, 'base64')})}`,
  );
  const style = `${faces.join('\n')}
    * {box-sizing: border-box}
    body {margin: 0; background: white}
    span {white-space: pre; vertical-align: top}`;

  const drawDialog = ({text, buttons}: Dialog) => {
    const box = {background: 'white', 'border-radius': '14px', padding: '20px', font: '15px sans-serif'};
    const drawnButtons = buttons.map(button =>
      element({'margin-top': '16px', color: '#0a60d0'}, escapeHtml(button)),
    );
    const words = element({'white-space': 'pre-line'}, escapeHtml(text));
    const place = {display: 'grid', 'place-items': 'center', padding: '40px', background: '#0006'};
    return element({...FILL, ...place}, element(box, words + drawnButtons.join('')));
  };

  const clock = element(
    {
      position: 'absolute',
      left: '28px',
      top: px(Math.max(3, insets.top - 30)),
      font: '600 15px sans-serif',
      color: isStatusBarLight ? 'white' : 'black',
    },
    '12:00',
  );
  const keys = {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    height: px(keyboardHeight),
    background: '#c5cbd3',
  };
  const keyboardKeys = keyboard.getHeight() > 0 ? element(keys) : '';
  const system = clock + keyboardKeys + (dialog ? drawDialog(dialog) : '');
  const frame = {
    position: 'relative',
    overflow: 'hidden',
    width: px(window.width),
    height: px(window.height),
  };
  return `<style>${style}</style>${element(frame, surface.getRoots().map(drawView).join('') + system)}`;
};
