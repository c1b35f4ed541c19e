import type {Device} from '../device';
import type {Keyboard} from '../native/keyboard';
import {isScrollView} from '../native/scrolling';
import {fromParent, type Point} from '../views/geometry';
import {drawnChildren, type Node} from '../views/nodes';
import type {Surface} from '../views/surface';

/** The views whose Android code knows `pointerEvents`. Text, fields and screens ignore the prop. */
const KNOWS_POINTER_EVENTS_ON_ANDROID =
  /^(RCTView|RCTScrollView|AndroidHorizontalScrollView|RNCSafeAreaView|RNGestureHandlerRootView|RNSVG.*)$/;

const TOUCH_HANDLER = /^on(Click|Touch|Pointer|Responder|(Start|Move)ShouldSet)/;

/** Whether touches outside the view can't reach its children. On Android, only React Native's own views allow that. */
export const isClipped = (node: Node, isAndroid: boolean) =>
  /^(hidden|scroll)$/.test(node.props.overflow) ||
  isScrollView(node) ||
  (isAndroid && /^RNSScreen$|Refresh|Gradient/.test(node.view));

/**
 * Whether the native view contains its children. React Native places the children of all other views beside them, so
 * their `zIndex` also competes with the view's neighbours.
 */
const containsChildren = ({view, props}: Node) =>
  view !== 'RCTView' ||
  props.collapsable === false ||
  /^(none|box-only)$/.test(props.pointerEvents) ||
  /^(hidden|scroll)$/.test(props.overflow) ||
  props.zIndex !== undefined ||
  (props.opacity ?? 1) !== 1 ||
  (props.importantForAccessibility ?? 'auto') !== 'auto' ||
  ['nativeID', 'id', 'accessible', 'transform', 'shadowColor', 'elevation', 'filter'].some(
    name => props[name],
  ) ||
  Object.entries(props).some(([name, value]) => value && TOUCH_HANDLER.test(name));

const BORDER = /^border\w*Width$/;

/** Whether the view exists outside of the layout. React Native leaves out views that show nothing. */
const hasNativeView = (node: Node) => {
  const {backgroundColor, testID, boxShadow, experimental_backgroundImage} = node.props;
  const isTransparent = typeof backgroundColor === 'number' && backgroundColor >>> 24 === 0;
  return (
    containsChildren(node) ||
    (backgroundColor && !isTransparent) ||
    [testID, boxShadow, experimental_backgroundImage].some(Boolean) ||
    Object.entries(node.props).some(([name, value]) => value && BORDER.test(name))
  );
};

interface Layer {
  readonly node: Node;
  /** The place of its parent in the native view that contains it. */
  readonly offset: Point;
  /** Whether its children are layers of their own. */
  readonly isAlone: boolean;
}

/** Finds out who gets a touch, by the rules of Android's `TouchTargetHelper` and of `hitTest` on iOS. */
export const createTouchTargets = (
  {isAndroid, screen}: Device,
  {boxOf, getBoxes, getRoots, offsetOf}: Surface,
  keyboard: Keyboard,
) => {
  /** The views directly inside the native view, from the lowest to the uppermost. */
  const layersOf = (children: readonly Node[]): Layer[] => {
    const collect = (nodes: readonly Node[], offset: Point): Layer[] =>
      nodes.flatMap(node => {
        if (node.props.display === 'none') return [];
        if (containsChildren(node)) return [{node, offset, isAlone: false}];
        const {left, top} = boxOf(node);
        const inner = collect(drawnChildren(node), {x: offset.x + left, y: offset.y + top});
        return hasNativeView(node) ? [{node, offset, isAlone: true}, ...inner] : inner;
      });
    const zIndexOf = ({node}: Layer) => node.props.zIndex ?? 0;
    return collect(children, {x: 0, y: 0}).sort((one, other) => zIndexOf(one) - zIndexOf(other));
  };

  const findIn = (children: readonly Node[], point: Point): Node | undefined => {
    for (const {node, offset, isAlone} of layersOf(children).reverse()) {
      const inner = fromParent(node, boxOf(node), {x: point.x - offset.x, y: point.y - offset.y});
      const found = inner && findTouched(node, inner, isAlone);
      if (found) return found;
    }
    return undefined;
  };

  const isInside = (node: Node, {x, y}: Point) => {
    const {width, height} = boxOf(node);
    const {hitSlop} = node.props;
    const slop = (side: string) => (typeof hitSlop === 'number' ? hitSlop : (hitSlop?.[side] ?? 0));
    return (
      x >= -slop('left') && x < width + slop('right') && y >= -slop('top') && y < height + slop('bottom')
    );
  };

  /** A part of a text, such as a link, gets its own touches. */
  const findTextPart = (text: Node, {x, y}: Point): Node =>
    getBoxes()
      .textPartsOf(text)
      .find(({left, top, width, height}) => x >= left && x < left + width && y >= top && y < top + height)
      ?.owner ?? text;

  /** The view or the part of it that gets a touch at the point, which is relative to the view. */
  function findTouched(node: Node, point: Point, isAlone: boolean): Node | undefined {
    const {opacity, pointerEvents} = node.props;
    // iOS stores the opacity as a 32-bit number.
    if (!isAndroid && Math.fround(opacity ?? 1) < 0.01) return undefined;
    const events = isAndroid && !KNOWS_POINTER_EVENTS_ON_ANDROID.test(node.view) ? 'auto' : pointerEvents;
    if (events === 'none') return undefined;
    const isHit = isInside(node, point);
    if (node.view === 'RCTText') return isHit ? findTextPart(node, point) : undefined;
    if (events !== 'box-only' && !isAlone) {
      if (!isHit && isClipped(node, isAndroid)) return undefined;
      const {x, y} = offsetOf(node);
      const found = findIn(drawnChildren(node), {x: point.x + x, y: point.y + y});
      if (found) return found;
    }
    return isHit && events !== 'box-none' && node.view !== 'RNSFullWindowOverlay' ? node : undefined;
  }

  return {
    /** The view that gets a touch at a point of the window, or nothing if the keyboard gets it. */
    findAt: (point: Point): Node | undefined =>
      point.y < screen.window.height - keyboard.getHeight() ? findIn(getRoots(), point) : undefined,
  };
};

export type TouchTargets = ReturnType<typeof createTouchTargets>;
