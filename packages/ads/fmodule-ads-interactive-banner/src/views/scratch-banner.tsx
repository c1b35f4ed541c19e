import {scheduleOnRN, useAnimatedProps, useSharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {SvgMask} from '@lmco/dsgn-sstm/views';
import {useCallback, useMemo, useRef, useState} from 'react';
import {View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import {msgs} from '../messages';
import {
  BACKGROUND_COLOR,
  BANNER_HEIGHT,
  findCoveredCells,
  isScratched,
  makeGrid,
  STROKE_WIDTH,
} from '../scratching';
import {t} from '../texts';
import {CoverTexts} from './cover';
import {Gift} from './gift';
import type {BannerProps} from './props';

type Point = {readonly x: number; readonly y: number};

/** The customer scratches the cover away with a finger. */
export const ScratchBanner = ({state, dispatch, onCopy}: BannerProps) => {
  const {styles} = useStyles(stylesheet);
  const {promocode, bannerDescription, isCracked} = state.data;
  const width = useRef(0);
  const last = useRef<Point>(undefined);
  const scratchedCells = useRef(new Set<number>());
  const [hasStarted, setHasStarted] = useState(false);
  // The stroke is drawn on the UI thread, so it never waits for JavaScript.
  const stroke = useSharedValue('');
  const animatedProps = useAnimatedProps(() => ({d: stroke.value}));

  const startStroke = useCallback(
    (x: number, y: number) => {
      if (!last.current) dispatch(msgs.BANNER_INTERACTED());
      last.current = {x, y};
      setHasStarted(true);
    },
    [dispatch],
  );
  const scratch = useCallback(
    (x: number, y: number) => {
      const grid = makeGrid(width.current);
      const {size} = scratchedCells.current;
      const to = {x, y};
      for (const place of findCoveredCells(grid, last.current ?? to, to)) scratchedCells.current.add(place);
      last.current = to;
      // Sent only once, even if the customer goes on scratching.
      if (!isScratched(size, grid.length) && isScratched(scratchedCells.current.size, grid.length))
        dispatch(msgs.BANNER_CRACKED());
    },
    [dispatch],
  );
  const pan = useMemo(
    () =>
      Gesture.Pan()
        .minDistance(1)
        .onStart(({x, y}) => {
          stroke.value = `${stroke.value}M${x} ${y}`;
          scheduleOnRN(startStroke, x, y);
        })
        .onUpdate(({x, y}) => {
          stroke.value = `${stroke.value}L${x} ${y}`;
          scheduleOnRN(scratch, x, y);
        }),
    [stroke, startStroke, scratch],
  );

  if (isCracked) return <Gift promocode={promocode} onCopy={onCopy} />;
  return (
    <View style={styles.banner} testID="ScratchBanner">
      <View aria-hidden importantForAccessibility="no-hide-descendants">
        <Gift promocode={promocode} />
      </View>
      <GestureDetector gesture={pan} touchAction="none">
        <View
          collapsable={false}
          style={styles.cover}
          onLayout={({nativeEvent}) => {
            width.current = nativeEvent.layout.width;
          }}
        >
          <SvgMask
            paths={NO_PATHS}
            animatedProps={animatedProps}
            strokeWidth={STROKE_WIDTH}
            color={BACKGROUND_COLOR}
          />
        </View>
      </GestureDetector>
      {hasStarted ? null : (
        <CoverTexts
          description={bannerDescription}
          hint={t('scratchDescription')}
          onOpen={() => dispatch(msgs.BANNER_CRACKED())}
        />
      )}
    </View>
  );
};

const NO_PATHS: readonly string[] = [];

const stylesheet = createStyleSheet(({components, roundings}) => ({
  banner: {...components.hidden, height: BANNER_HEIGHT, borderRadius: roundings.x10},
  cover: {position: 'absolute', inset: 0},
}));
