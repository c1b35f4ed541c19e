import {
  Animated,
  scheduleOnRN,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useStableCallback} from '@lmco/utils-views/views';
import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import {
  FINISH_DURATION_AFTER_EARLIER_PROCESSING_END,
  FINISH_DURATION_AFTER_ONE_MINUTE_PROCESSING,
  PROGRESS_BAR_PROCESSING_CONFIG,
} from '../constants';
import type {FlowStep} from '../controller';

const {duration: MINUTE_MS, easing} = PROGRESS_BAR_PROCESSING_CONFIG;

type Props = {readonly flowStep: FlowStep; readonly onAnimationEnd: () => void};

/** Takes a minute, since the duration is unknown, but runs to its end as soon as the order is placed. */
export const ProgressBar = ({flowStep, onAnimationEnd}: Props) => {
  const {styles} = useStyles(stylesheet);
  const share = useSharedValue(0);
  const startedAt = useRef(Date.now());
  const end = useStableCallback(onAnimationEnd);
  const isProcessing = flowStep === 'processing';
  useEffect(() => {
    if (isProcessing) {
      share.value = withTiming(1, PROGRESS_BAR_PROCESSING_CONFIG);
      return;
    }
    const duration =
      Date.now() - startedAt.current < MINUTE_MS
        ? FINISH_DURATION_AFTER_EARLIER_PROCESSING_END
        : FINISH_DURATION_AFTER_ONE_MINUTE_PROCESSING;
    share.value = withTiming(1, {duration, easing}, isArrived => {
      'worklet';
      if (isArrived) scheduleOnRN(end);
    });
  }, [isProcessing, share, end]);
  const barStyle = useAnimatedStyle(() => ({width: `${share.value * 100}%`}));
  return (
    <View style={styles.track}>
      <Animated.View style={[styles.bar, barStyle]} />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  track: {
    height: 4,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  bar: {height: 4, borderRadius: 2, backgroundColor: colors.surface.surfaceAccentBlack},
}));
