/*
 * Shows the frame rate of the JS thread as a number and a small chart, on a panel that can be
 * dragged about. Animation frames feed a gauge, and its readings go into shared values, from which
 * animated props make the text and the line. The position lives in shared values as well, so
 * neither a reading nor a drag renders the component again.
 */
import {clamp} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Path, Svg} from '@lmco/dsgn-sstm/views';
import {useEffect, useMemo} from 'react';
import {TextInput} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {useAnimatedProps, useAnimatedStyle, useSharedValue} from 'react-native-reanimated';
import {createFrameRateGauge, HISTORY_LENGTH} from '../frame-rate';

const AnimatedText = Animated.createAnimatedComponent(TextInput);
const AnimatedPath = Animated.createAnimatedComponent(Path);

/**
 * `top` is the rate at the chart's upper edge, in frames a second; the other two are its size.
 */
const CHART = {width: 100, height: 24, top: 60};

/** Calls back on every second animation frame until it is stopped. */
const watchFrames = (onFrame: (time: number) => void): (() => void) => {
  // Holds the latest request, whichever of the two functions made it, so one cancel stops the
  // loop.
  let request: number;
  const skip = () => {
    request = requestAnimationFrame(take);
  };
  const take = (time: number) => {
    onFrame(time);
    request = requestAnimationFrame(skip);
  };
  // Called after both functions are defined, since `skip` refers to `take`.
  skip();
  return () => cancelAnimationFrame(request);
};

/** How many frames a second the app's own code keeps up with. A reading draws no view anew. */
export const PerfMonitor = () => {
  const shown = useSharedValue<number | null>(null);
  const history = useSharedValue<readonly number[]>([]);
  // The gauge belongs to this run of the effect, and the returned stop function ends the loop on
  // unmounting.
  useEffect(() => {
    const measure = createFrameRateGauge();
    return watchFrames(time => {
      const rate = measure(time);
      // Until the gauge has a reading, the last number and line stay.
      if (rate === undefined) return;
      shown.set(rate);
      // A new array is set instead of pushing into the old one, as a shared value notices
      // assignment. The oldest readings drop off the front.
      history.set([...history.get(), rate].slice(-HISTORY_LENGTH));
    });
  }, [shown, history]);

  const textProps = useAnimatedProps(() => {
    const text = `JS: ${shown.get() ?? 'N/A'} `;
    // `text` changes the native input directly, which is why the number sits in a TextInput and
    // not in a Text.
    return {text, defaultValue: text};
  });
  const lineProps = useAnimatedProps(() => {
    // There is one gap fewer than there are points, so a full history reaches exactly from 0 to
    // 100.
    const step = CHART.width / (HISTORY_LENGTH - 1);
    // The y axis points down, so the rate is turned over: 60 gives 0, 30 gives 12 and 0 gives 24,
    // the bottom.
    const points = history.get().map((rate, i) => `${i * step} ${CHART.height * (1 - rate / CHART.top)}`);
    return {d: points.length > 0 ? `M${points.join('L')}` : 'M0 0'};
  });

  const {styles, theme} = useStyles(stylesheet);
  const {width, height} = styles.window;
  const left = useSharedValue(0);
  const top = useSharedValue(0);
  const pan = useMemo(() => {
    // A plain variable is enough, because `runOnJS` keeps the callbacks on the JS thread.
    let start = {left: 0, top: 0};
    return Gesture.Pan()
      .runOnJS(true)
      .onStart(() => {
        // Translations count from the start of the gesture: from 20, a shift of 15 leads to 35.
        start = {left: left.get(), top: top.get()};
      })
      .onUpdate(({translationX, translationY}) => {
        // With a width of 400, a drag to 420 stops at 400.
        left.set(clamp(start.left + translationX, -width, width));
        top.set(clamp(start.top + translationY, -height, height));
      });
  }, [left, top, width, height]);
  const place = useAnimatedStyle(() => ({left: left.get(), top: top.get()}));

  return (
    <GestureDetector gesture={pan}>
      <Animated.View style={[styles.monitor, place]} aria-hidden>
        <AnimatedText animatedProps={textProps} editable={false} tabIndex={-1} style={styles.text} />
        <Svg width={CHART.width} height={CHART.height}>
          <AnimatedPath
            animatedProps={lineProps}
            fill="none"
            stroke={theme.colors.text.onDarkTextAccent}
            strokeWidth={1.5}
          />
        </Svg>
      </Animated.View>
    </GestureDetector>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings, typography}, {screen, insets}) => ({
  window: {width: screen.width, height: screen.height},
  monitor: {
    position: 'absolute',
    marginTop: insets.top,
    padding: paddings.x3,
    borderRadius: roundings.x4,
    backgroundColor: colors.surface.surfaceAccentBlack,
    opacity: 0.9,
  },
  text: {
    ...typography.BodyS,
    width: CHART.width,
    padding: 0,
    color: colors.text.onDarkTextPrimary,
    fontVariant: ['tabular-nums'],
    pointerEvents: 'none',
  },
}));
