import {
  Animated,
  type SharedValue,
  scheduleOnRN,
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from '@lmco/core-animation/views';
import {useStyles} from '@lmco/core-theme';
import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {type LayoutChangeEvent, View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import {getAdjustableProps} from '../pressing/adjustable';
import {useIsFormSaving} from '../pressing/lock-while-saving';
import {AnimatedText, formatValue} from '../values/animated-text';
import {EdgeValue} from '../values/edge-value';
import {type SliderSize, sliderSheet, TOUCH_MARGIN} from './styles';
import {
  getNeighbour,
  getPosition,
  getValues,
  type Limits,
  moveThumbs,
  type Thumbs,
  type Values,
} from './thumbs';

type Value = string | number;

export interface SliderLook {
  size?: SliderSize;
  /** Shows two thumbs instead of one. */
  isRangeEnabled?: boolean;
  /** Added after the values, for example " ₽". */
  additionalPostfixForBoundaryLabels?: string;
  /** Aligns the labels with the outer edges of the thumbs. */
  makeBoundaryBordersSameWithPoints?: boolean;
  /** Describes the values. Screen readers announce it before them. */
  accessibilityLabel?: string;
}

export interface SliderTrackProps extends SliderLook, Limits {
  leftValue: number;
  rightValue: number;
  /** A worklet that returns the label of a value. By default the label is the value itself. */
  getLabel?: (value: number) => Value;
  onChange: (leftValue: number, rightValue: number) => void;
}

const SNAP_TIMING = {duration: 120};

interface ThumbProps {
  position: SharedValue<number>;
  move: SharedValue<Thumbs['move']>;
  name: 'left' | 'right';
  size: SliderSize;
  label: SharedValue<Value>;
  postfix?: string;
  /** For screen readers. Changes only after a movement has ended. */
  value: number;
  limits: Limits;
  text: string;
  description?: string;
  onStep: (name: 'left' | 'right', direction: 1 | -1) => void;
}

const Thumb = ({
  position,
  move,
  name,
  size,
  label,
  postfix,
  value,
  limits,
  text,
  description,
  onStep,
}: ThumbProps) => {
  const {styles} = useStyles(sliderSheet, {size});
  const place = useAnimatedStyle(() => ({transform: [{translateX: position.value}]}));
  const bubbleScale = useSharedValue(0);
  useAnimatedReaction(
    () => move.value === name,
    (isHeld, wasHeld) => {
      if (isHeld !== (wasHeld ?? false)) bubbleScale.value = withTiming(isHeld ? 1 : 0, SNAP_TIMING);
    },
  );
  const bubble = useAnimatedStyle(() => ({
    opacity: bubbleScale.value,
    transform: [{translateX: position.value}, {translateX: '-50%'}],
  }));
  return (
    <>
      <Animated.View style={[styles.bubble, bubble]} pointerEvents="none" aria-hidden>
        <AnimatedText value={label} postfix={postfix} style={styles.bubbleText} numberOfLines={1} />
      </Animated.View>
      <Animated.View
        {...getAdjustableProps(direction => onStep(name, direction))}
        aria-label={description}
        aria-valuemin={limits.minLimit}
        aria-valuemax={limits.maxLimit}
        aria-valuenow={value}
        aria-valuetext={text}
        style={[styles.sliderPoint, place]}
      />
    </>
  );
};

const getValueItself = (value: number): Value => {
  'worklet';
  return value;
};

/** The track, the thumbs and the value labels. All sliders use it. */
export const SliderTrack = ({
  size = 'm',
  isRangeEnabled = false,
  additionalPostfixForBoundaryLabels: postfix,
  makeBoundaryBordersSameWithPoints = false,
  accessibilityLabel,
  minLimit,
  maxLimit,
  step,
  leftValue,
  rightValue,
  getLabel = getValueItself,
  onChange,
}: SliderTrackProps) => {
  const {styles, theme} = useStyles(sliderSheet, {size, makeBoundaryBordersSameWithPoints});
  const limits = useMemo(() => ({minLimit, maxLimit, step}), [minLimit, maxLimit, step]);
  /** False if a filter has only a single value. */
  const hasChoice = maxLimit > minLimit;
  const isFormSaving = useIsFormSaving();
  const canMove = hasChoice && !isFormSaving;
  const [values, setValues] = useState({left: leftValue, right: rightValue});
  /** The same values for the UI thread. */
  const chosen = useSharedValue(values);
  const width = useSharedValue(0);
  /** The same width for this thread. On phones, `width` still has its previous value right after `set`. */
  const measuredWidth = useRef(0);
  const sliderLeftPositionX = useSharedValue(0);
  const sliderRightPositionX = useSharedValue(0);
  const sliderMove = useSharedValue<Thumbs['move']>('');

  const place = useCallback(
    (next: Values) => {
      setValues(next);
      chosen.set(next);
      const trackWidth = measuredWidth.current;
      sliderLeftPositionX.set(hasChoice ? getPosition(next.left, limits) * trackWidth : 0);
      sliderRightPositionX.set(hasChoice ? getPosition(next.right, limits) * trackWidth : trackWidth);
    },
    [limits, hasChoice, chosen, sliderLeftPositionX, sliderRightPositionX],
  );
  useEffect(() => place({left: leftValue, right: rightValue}), [leftValue, rightValue, place]);

  const latest = useRef(onChange);
  latest.current = onChange;
  const reportValues = useCallback((next: Values) => {
    setValues(next);
    latest.current(next.left, next.right);
  }, []);

  const shown = useDerivedValue(() =>
    getValues(
      chosen.value,
      {left: sliderLeftPositionX.value, right: sliderRightPositionX.value, move: sliderMove.value},
      {width: width.value, isRangeEnabled},
      limits,
    ),
  );
  const sliderTooltipLeftValue = useDerivedValue(() => getLabel(shown.value.left));
  const sliderTooltipRightValue = useDerivedValue(() => getLabel(shown.value.right));
  // A slider with one thumb shows its lower limit here.
  const firstValue = useDerivedValue(() => getLabel(isRangeEnabled ? shown.value.left : limits.minLimit));
  const edgeColor = isRangeEnabled ? 'primary' : 'secondary';

  const gesture = useMemo(() => {
    const moveThumb = (x: number) => {
      'worklet';
      const stepWidth = Math.min(limits.step / (limits.maxLimit - limits.minLimit), 1) * width.value;
      const next = moveThumbs(
        {left: sliderLeftPositionX.value, right: sliderRightPositionX.value, move: sliderMove.value},
        x,
        {width: width.value, stepWidth, isRangeEnabled},
      );
      sliderLeftPositionX.value = next.left;
      sliderRightPositionX.value = next.right;
      sliderMove.value = next.move;
    };
    const release = () => {
      'worklet';
      if (sliderMove.value === '') return;
      const next = getValues(
        chosen.value,
        {left: sliderLeftPositionX.value, right: sliderRightPositionX.value, move: sliderMove.value},
        {width: width.value, isRangeEnabled},
        limits,
      );
      chosen.value = next;
      sliderMove.value = '';
      sliderLeftPositionX.value = withTiming(getPosition(next.left, limits) * width.value, SNAP_TIMING);
      sliderRightPositionX.value = withTiming(getPosition(next.right, limits) * width.value, SNAP_TIMING);
      scheduleOnRN(reportValues, next);
    };
    return Gesture.Race(
      Gesture.Pan()
        .enabled(canMove)
        // A vertical movement that starts here scrolls the page instead.
        .activeOffsetX([-4, 4])
        .failOffsetY([-12, 12])
        .onUpdate(({x}) => moveThumb(x - TOUCH_MARGIN))
        .onFinalize(release),
      Gesture.Tap()
        .enabled(canMove)
        .onEnd(({x}) => {
          moveThumb(x - TOUCH_MARGIN);
          release();
        }),
    );
  }, [
    limits,
    canMove,
    isRangeEnabled,
    width,
    chosen,
    sliderLeftPositionX,
    sliderRightPositionX,
    sliderMove,
    reportValues,
  ]);

  const fill = useAnimatedStyle(() => {
    const start = isRangeEnabled ? sliderLeftPositionX.value : 0;
    const end = isRangeEnabled ? sliderRightPositionX.value : sliderLeftPositionX.value;
    return {left: start, width: Math.max(end - start, 0)};
  });

  const stepThumb = (name: 'left' | 'right', direction: 1 | -1) => {
    const next = {...values, [name]: getNeighbour(values[name], direction, limits)};
    if (isFormSaving || next[name] === values[name] || (isRangeEnabled && next.left >= next.right)) return;
    place(next);
    reportValues(next);
  };
  const measureTrack = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    measuredWidth.current = layout.width;
    width.set(layout.width);
    place(values);
  };
  const thumb = {
    move: sliderMove,
    size,
    postfix,
    limits,
    description: accessibilityLabel,
    onStep: stepThumb,
  };
  const getValueText = (value: number) => `${formatValue(getLabel(value))}${postfix ?? ''}`;

  return (
    <View>
      <GestureDetector gesture={gesture} touchAction="pan-y">
        <View style={styles.reach} collapsable={false}>
          <View style={styles.sliderWrapper} onLayout={measureTrack}>
            <View
              style={[
                styles.sliderMainBackground,
                styles.backgroundColor(theme.colors.surface.surfaceSolidTertiary),
              ]}
            />
            <Animated.View
              style={[
                styles.sliderFill,
                styles.backgroundColor(theme.colors.surface.surfaceAccentBlack),
                fill,
              ]}
            />
            <Thumb
              {...thumb}
              name="left"
              position={sliderLeftPositionX}
              label={sliderTooltipLeftValue}
              value={values.left}
              text={getValueText(values.left)}
            />
            {isRangeEnabled && (
              <Thumb
                {...thumb}
                name="right"
                position={sliderRightPositionX}
                label={sliderTooltipRightValue}
                value={values.right}
                text={getValueText(values.right)}
              />
            )}
          </View>
        </View>
      </GestureDetector>
      <View style={styles.valuesWrapper} aria-hidden>
        <EdgeValue
          size="s"
          color={edgeColor}
          value={getLabel(isRangeEnabled ? leftValue : minLimit)}
          sharedValue={firstValue}
          additionalPostfixForBoundaryLabels={postfix}
        />
        <EdgeValue
          size="s"
          color={edgeColor}
          value={getLabel(rightValue)}
          sharedValue={sliderTooltipRightValue}
          additionalPostfixForBoundaryLabels={postfix}
        />
      </View>
    </View>
  );
};
