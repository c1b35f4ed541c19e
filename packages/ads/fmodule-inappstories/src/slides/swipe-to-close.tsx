import {
  Animated,
  scheduleOnRN,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {swallowClick} from '@lmco/dsgn-sstm/views';
import {type ReactNode, useCallback, useMemo, useRef} from 'react';
import {View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';

type Props = {
  readonly onClose: () => void;
  /** Without it, the content handles horizontal scrolling itself. */
  readonly onStorySwipe?: ((by: 1 | -1) => void) | undefined;
  readonly onKeyboardUse?: (() => void) | undefined;
  readonly children: ReactNode;
};

const GESTURE_THRESHOLD = 12;
/** A pull of this distance, or of this speed, closes the slides. */
const CLOSE_DISTANCE = 120;
const CLOSE_VELOCITY = 900;
const SWIPE_DISTANCE = 48;
/** In wider windows, the slides look as on a phone. */
const MAX_WIDTH = 480;

/** Fills the screen with slides that close when the customer pulls them down. */
export const SwipeToClose = ({onClose, onStorySwipe, onKeyboardUse, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  const pullDistance = useSharedValue(0);
  const latestCallbacks = useRef({onClose, onStorySwipe});
  latestCallbacks.current = {onClose, onStorySwipe};
  const close = useCallback(() => latestCallbacks.current.onClose(), []);
  const swipeStory = useCallback((by: 1 | -1) => latestCallbacks.current.onStorySwipe?.(by), []);
  const canSwipeStories = onStorySwipe !== undefined;
  const pan = useMemo(() => {
    const gesture = Gesture.Pan()
      .activeOffsetY([-GESTURE_THRESHOLD * 4, GESTURE_THRESHOLD])
      .onUpdate(({translationX, translationY}) => {
        pullDistance.value = Math.abs(translationX) > translationY ? 0 : Math.max(translationY, 0);
      })
      .onEnd(({translationX, translationY, velocityY}) => {
        scheduleOnRN(swallowClick);
        if (Math.abs(translationX) > Math.abs(translationY)) {
          if (Math.abs(translationX) > SWIPE_DISTANCE) scheduleOnRN(swipeStory, translationX < 0 ? 1 : -1);
        } else if (
          translationY > CLOSE_DISTANCE ||
          (translationY > GESTURE_THRESHOLD && velocityY > CLOSE_VELOCITY)
        ) {
          scheduleOnRN(close);
          return;
        }
        pullDistance.value = withTiming(0, {duration: 200});
      });
    return canSwipeStories
      ? gesture.activeOffsetX([-GESTURE_THRESHOLD, GESTURE_THRESHOLD])
      : gesture.failOffsetX([-GESTURE_THRESHOLD, GESTURE_THRESHOLD]);
  }, [pullDistance, close, swipeStory, canSwipeStories]);
  const place = useAnimatedStyle(() => ({transform: [{translateY: pullDistance.value}]}));
  return (
    <GestureDetector gesture={pan} touchAction={canSwipeStories ? 'none' : 'pan-x'}>
      <View style={styles.screen} collapsable={false} {...{onKeyDown: onKeyboardUse}}>
        <Animated.View style={[styles.slides, place]}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
};

const stylesheet = createStyleSheet(() => ({
  screen: {flex: 1, alignItems: 'center', backgroundColor: '#000000B3'},
  slides: {flex: 1, width: '100%', maxWidth: MAX_WIDTH},
}));
