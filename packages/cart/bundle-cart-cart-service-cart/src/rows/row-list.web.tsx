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
const STEP = 50;

/** Height of the tab bar. The list has only the rest of the window. */
const BAR = 68;

/** The part of the window's height that the floating button covers. */
const COVERED = 88;

/**
 * Rows behind the button render only after those above it are on the screen. Together they would take longer.
 */
const useLowerRows = (): number => {
  const [missing, setMissing] = useState(COVERED);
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
const findTops = (nodes: readonly CartNode[]): readonly number[] => {
  const tops = [0];
  for (const {length} of nodes) tops.push(tops.at(-1)! + length);
  return tops;
};

/**
 * The kit's list measures its rows and renders them several times until they fit, which takes a browser
 * longer than the rest of the screen. Here the heights are known, so each row is in its place at the first
 * render.
 */
export const RowList: Type = ({nodes, renderItem, drawDistance, list, contentContainerStyle, testID}) => {
  const height = useWindowDimensions().height - BAR;
  const tops = useMemo(() => findTops(nodes), [nodes]);
  const scroller = useRef<ScrollView>(null);
  useImperativeHandle(
    list,
    () => ({scrollToIndex: ({index, animated}) => scroller.current?.scrollTo({y: tops[index], animated})}),
    [tops],
  );

  const offset = useRef(0);
  const [drawnAt, setDrawnAt] = useState(0);
  // All rows are rendered, so scrolling changes nothing.
  const isWhole = drawDistance >= tops.at(-1)!;
  const follow = useCallback(
    ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
      const {y} = nativeEvent.contentOffset;
      offset.current = y;
      if (!isWhole) setDrawnAt(before => (Math.abs(y - before) > STEP ? y : before));
    },
    [isWhole],
  );

  // The visible rows stay in their place when rows above them are added or removed.
  const drawn = useRef({nodes, tops});
  useLayoutEffect(() => {
    const before = drawn.current;
    drawn.current = {nodes, tops};
    if (before.nodes === nodes || offset.current <= 0) return;
    const first = before.tops.findIndex(top => top >= offset.current);
    const now = nodes.findIndex(({uniqId}) => uniqId === before.nodes[first]?.uniqId);
    const shift = now < 0 ? 0 : tops[now]! - before.tops[first]!;
    if (shift !== 0) scroller.current?.scrollTo({y: offset.current + shift, animated: false});
  }, [nodes, tops]);

  const from = Math.max(
    0,
    tops.findLastIndex(top => top <= drawnAt - drawDistance),
  );
  const end = drawnAt + height + drawDistance - useLowerRows();
  const to = tops.findIndex(top => top >= end);
  return (
    <ScrollView
      ref={scroller}
      onScroll={follow}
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
