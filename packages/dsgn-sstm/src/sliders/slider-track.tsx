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
import {adjustable} from '../pressing/adjustable';
import {AnimatedText, formatValue} from '../values/animated-text';
import {EdgeValue} from '../values/edge-value';
import {type SliderSize, sliderSheet} from './styles';
import {moveThumbs, type Thumbs, toFixedXValue} from './thumbs';

type Value = string | number;

export interface SliderLook {
  size?: SliderSize;
  /** Two thumbs; otherwise one. */
  isRangeEnabled?: boolean;
  /** Follows the values: " ₽". */
  additionalPostfixForBoundaryLabels?: string;
  /** The values stand under the outer edges of the thumbs. */
  makeBoundaryBordersSameWithPoints?: boolean;
  /** What the values are of; a reader says it before them. */
  accessibilityLabel?: string;
}

export interface SliderTrackProps extends SliderLook {
  stepsCounts: number;
  leftStep: number;
  rightStep: number;
  /** A worklet: what the thumbs show where they are. */
  getShown: (thumbs: Thumbs, width: number) => {left: Value; right: Value};
  getValue: (step: number) => Value;
  onChange: (leftStep: number, rightStep: number) => void;
}

const SNAP = {duration: 120};

interface ThumbProps {
  position: SharedValue<number>;
  move: SharedValue<Thumbs['move']>;
  name: 'left' | 'right';
  size: SliderSize;
  value: SharedValue<Value>;
  postfix?: string;
  /** For readers: what stands still between two moves. */
  step: number;
  lastStep: number;
  text: string;
  label?: string;
  onStep: (name: 'left' | 'right', direction: 1 | -1) => void;
}

const Thumb = ({
  position,
  move,
  name,
  size,
  value,
  postfix,
  step,
  lastStep,
  text,
  label,
  onStep,
}: ThumbProps) => {
  const {styles} = useStyles(sliderSheet, {size});
  const place = useAnimatedStyle(() => ({transform: [{translateX: position.value}]}));
  const presence = useSharedValue(0);
  useAnimatedReaction(
    () => move.value === name,
    (isHeld, wasHeld) => {
      if (isHeld !== (wasHeld ?? false)) presence.value = withTiming(isHeld ? 1 : 0, SNAP);
    },
  );
  const bubble = useAnimatedStyle(() => ({
    opacity: presence.value,
    transform: [{translateX: position.value}, {translateX: '-50%'}],
  }));
  return (
    <>
      <Animated.View style={[styles.bubble, bubble]} pointerEvents="none" aria-hidden>
        <AnimatedText value={value} postfix={postfix} style={styles.bubbleText} numberOfLines={1} />
      </Animated.View>
      <Animated.View
        {...adjustable(direction => onStep(name, direction))}
        role="slider"
        aria-label={label}
        aria-valuemin={0}
        aria-valuemax={lastStep}
        aria-valuenow={step}
        aria-valuetext={text}
        style={[styles.sliderPoint, place]}
      />
    </>
  );
};

/** The track, the thumbs and the values under all sliders. */
export const SliderTrack = ({
  size = 'm',
  isRangeEnabled = false,
  additionalPostfixForBoundaryLabels: postfix,
  makeBoundaryBordersSameWithPoints = false,
  accessibilityLabel,
  stepsCounts,
  leftStep,
  rightStep,
  getShown,
  getValue,
  onChange,
}: SliderTrackProps) => {
  const {styles, theme} = useStyles(sliderSheet, {size, makeBoundaryBordersSameWithPoints});
  const [steps, setSteps] = useState({left: leftStep, right: rightStep});
  const width = useSharedValue(0);
  const sliderLeftPositionX = useSharedValue(0);
  const sliderRightPositionX = useSharedValue(0);
  const sliderMove = useSharedValue<Thumbs['move']>('');

  const place = useCallback(
    (left: number, right: number) => {
      const stepWidth = width.get() / stepsCounts;
      sliderLeftPositionX.set(left * stepWidth);
      sliderRightPositionX.set(right * stepWidth);
    },
    [stepsCounts, width, sliderLeftPositionX, sliderRightPositionX],
  );
  useEffect(() => {
    setSteps({left: leftStep, right: rightStep});
    place(leftStep, rightStep);
  }, [leftStep, rightStep, place]);

  const latest = useRef(onChange);
  latest.current = onChange;
  const settle = useCallback((left: number, right: number) => {
    setSteps({left, right});
    latest.current(left, right);
  }, []);

  const gesture = useMemo(() => {
    const follow = (x: number) => {
      'worklet';
      const next = moveThumbs(
        {left: sliderLeftPositionX.value, right: sliderRightPositionX.value, move: sliderMove.value},
        x,
        {width: width.value, stepWidth: width.value / stepsCounts, isRangeEnabled},
      );
      sliderLeftPositionX.value = next.left;
      sliderRightPositionX.value = next.right;
      sliderMove.value = next.move;
    };
    const release = () => {
      'worklet';
      if (sliderMove.value === '') return;
      sliderMove.value = '';
      const stepWidth = width.value / stepsCounts;
      const left = toFixedXValue(sliderLeftPositionX.value, stepWidth);
      const right = toFixedXValue(sliderRightPositionX.value, stepWidth);
      sliderLeftPositionX.value = withTiming(left, SNAP);
      sliderRightPositionX.value = withTiming(right, SNAP);
      scheduleOnRN(settle, Math.round(left / stepWidth), Math.round(right / stepWidth));
    };
    const reach = {vertical: 12, horizontal: 12};
    return Gesture.Race(
      Gesture.Pan()
        // The page scrolls up and down under a finger that starts here.
        .activeOffsetX([-4, 4])
        .failOffsetY([-12, 12])
        .hitSlop(reach)
        .onUpdate(({x}) => follow(x))
        .onFinalize(release),
      Gesture.Tap()
        .hitSlop(reach)
        .onEnd(({x}) => {
          follow(x);
          release();
        }),
    );
  }, [stepsCounts, isRangeEnabled, width, sliderLeftPositionX, sliderRightPositionX, sliderMove, settle]);

  const shown = useDerivedValue(() =>
    getShown(
      {left: sliderLeftPositionX.value, right: sliderRightPositionX.value, move: sliderMove.value},
      width.value,
    ),
  );
  const sliderTooltipLeftValue = useDerivedValue(() => shown.value.left);
  const sliderTooltipRightValue = useDerivedValue(() => shown.value.right);
  const fill = useAnimatedStyle(() => {
    const start = isRangeEnabled ? sliderLeftPositionX.value : 0;
    const end = isRangeEnabled ? sliderRightPositionX.value : sliderLeftPositionX.value;
    return {left: start, width: Math.max(end - start, 0)};
  });

  const stepThumb = (name: 'left' | 'right', direction: 1 | -1) => {
    const next = {...steps, [name]: steps[name] + direction};
    const isInside = next.left >= 0 && next.right <= stepsCounts;
    if (!isInside || (isRangeEnabled ? next.left >= next.right : next.left > stepsCounts)) return;
    place(next.left, next.right);
    settle(next.left, next.right);
  };
  const lay = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    width.set(layout.width);
    place(steps.left, steps.right);
  };
  const thumb = {
    move: sliderMove,
    size,
    postfix,
    lastStep: stepsCounts,
    label: accessibilityLabel,
    onStep: stepThumb,
  };
  const textOf = (step: number) => `${formatValue(getValue(step))}${postfix ?? ''}`;

  return (
    <View>
      <GestureDetector gesture={gesture} touchAction="pan-y">
        <View style={styles.sliderWrapper} onLayout={lay} collapsable={false}>
          <View
            style={[
              styles.sliderMainBackground,
              styles.backgroundColor(theme.colors.surface.surfaceSolidTertiary),
            ]}
          />
          <Animated.View
            style={[styles.sliderFill, styles.backgroundColor(theme.colors.surface.surfaceAccentBlack), fill]}
          />
          <Thumb
            {...thumb}
            name="left"
            position={sliderLeftPositionX}
            value={sliderTooltipLeftValue}
            step={steps.left}
            text={textOf(steps.left)}
          />
          {isRangeEnabled && (
            <Thumb
              {...thumb}
              name="right"
              position={sliderRightPositionX}
              value={sliderTooltipRightValue}
              step={steps.right}
              text={textOf(steps.right)}
            />
          )}
        </View>
      </GestureDetector>
      <View style={styles.valuesWrapper} aria-hidden>
        <EdgeValue
          size="s"
          value={getValue(leftStep)}
          sharedValue={sliderTooltipLeftValue}
          additionalPostfixForBoundaryLabels={postfix}
        />
        <EdgeValue
          size="s"
          color={isRangeEnabled ? 'primary' : 'secondary'}
          value={getValue(rightStep)}
          sharedValue={sliderTooltipRightValue}
          additionalPostfixForBoundaryLabels={postfix}
        />
      </View>
    </View>
  );
};
