import {combineTestID} from '@lmco/utils-views';
import {
  Fragment,
  useCallback,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import type {CartNode} from '../nodes/node';
import type {RowList as Type} from './row-list.types';

/** Less than a row, so that scrolling never renders more than two rows at once. */
const REDRAW_DISTANCE = 50;

/** Height of the tab bar. The list has only the rest of the window. */
const TAB_BAR_HEIGHT = 68;

/** The part of the window's height that the floating button covers. */
const COVERED_HEIGHT = 88;

/**
 * Rows behind the button render only after those above it are on the screen. Together they would take longer.
 */
const useDelayedHeight = (): number => {
  const [missing, setMissing] = useState(COVERED_HEIGHT);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => setMissing(0));
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, []);
  return missing;
};

/** The list keeps its scroll position itself. If the browser did so too, it would be corrected twice. */
const place = {overflowAnchor: 'none'} as ViewStyle;

/** Returns where each row begins, and finally where the last one ends. */
const getRowTops = (nodes: readonly CartNode[]): readonly number[] => {
  const tops = [0];
  for (const {length} of nodes) tops.push(tops.at(-1)! + length);
  return tops;
};

/**
 * The kit's list measures its rows and renders them several times until they fit, which takes a browser
 * longer than the rest of the screen. Here the heights are known, so each row is in its place at the first
 * render.
 */
export const RowList: Type = props => {
  const {nodes, renderItem, drawDistance, list, onScroll, contentContainerStyle, testID} = props;
  const height = useWindowDimensions().height - TAB_BAR_HEIGHT;
  const tops = useMemo(() => getRowTops(nodes), [nodes]);
  const scroller = useRef<ScrollView>(null);
  useImperativeHandle(
    list,
    () => ({scrollToIndex: ({index, animated}) => scroller.current?.scrollTo({y: tops[index], animated})}),
    [tops],
  );

  const offset = useRef(0);
  const [drawnAt, setDrawnAt] = useState(0);
  // All rows are rendered, so scrolling changes nothing.
  const isWholeListRendered = drawDistance >= tops.at(-1)!;
  const handleScroll = useCallback(
    ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
      const {y} = nativeEvent.contentOffset;
      offset.current = y;
      onScroll();
      if (!isWholeListRendered) setDrawnAt(before => (Math.abs(y - before) > REDRAW_DISTANCE ? y : before));
    },
    [isWholeListRendered, onScroll],
  );

  // The visible rows stay in their place when rows above them are added or removed.
  const previousRows = useRef({nodes, tops});
  useLayoutEffect(() => {
    const before = previousRows.current;
    previousRows.current = {nodes, tops};
    if (before.nodes === nodes || offset.current <= 0) return;
    const first = before.tops.findIndex(top => top >= offset.current);
    const now = nodes.findIndex(({uniqId}) => uniqId === before.nodes[first]?.uniqId);
    const scrollCorrection = now < 0 ? 0 : tops[now]! - before.tops[first]!;
    if (scrollCorrection !== 0)
      scroller.current?.scrollTo({y: offset.current + scrollCorrection, animated: false});
  }, [nodes, tops]);

  const from = Math.max(
    0,
    tops.findLastIndex(top => top <= drawnAt - drawDistance),
  );
  const end = drawnAt + height + drawDistance - useDelayedHeight();
  const to = tops.findIndex(top => top >= end);
  return (
    <ScrollView
      ref={scroller}
      onScroll={handleScroll}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      style={place}
      contentContainerStyle={contentContainerStyle}
      testID={combineTestID(testID, 'TabNodesList')}
    >
      <View style={{height: tops.at(-1), paddingTop: tops[from]}}>
        {nodes.slice(from, to < 0 ? undefined : to).map(item => (
          <Fragment key={item.uniqId}>{renderItem({item})}</Fragment>
        ))}
      </View>
    </ScrollView>
  );
};
