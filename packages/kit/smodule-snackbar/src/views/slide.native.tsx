import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {
  FadeInDown,
  FadeOutDown,
  LinearTransition,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {type SlideProps, SWIPE_DISTANCE} from './slide.types';

/** In points per second. A swipe this fast closes the snackbar at any distance. */
const MIN_SWIPE_SPEED = 600;
const OFF_SCREEN_DISTANCE = 430;

/** Slides in from the bottom, follows a horizontal swipe, and fades out. */
export const Slide = ({isPressable, onSwipe, swipeDistance = SWIPE_DISTANCE, children}: SlideProps) => {
  const shift = useSharedValue(0);
  const pan = Gesture.Pan()
    .activeOffsetX([-8, 8])
    .onUpdate(event => {
      shift.set(event.translationX);
    })
    .onEnd(event => {
      const isSwiped =
        Math.abs(event.translationX) > swipeDistance || Math.abs(event.velocityX) > MIN_SWIPE_SPEED;
      shift.set(
        withTiming(
          isSwiped ? Math.sign(event.translationX) * OFF_SCREEN_DISTANCE : 0,
          {duration: 160},
          isFinished => {
            if (isFinished && isSwiped) scheduleOnRN(onSwipe);
          },
        ),
      );
    });
  const style = useAnimatedStyle(() => ({
    opacity: 1 - Math.min(Math.abs(shift.get()) / 300, 0.8),
    transform: [{translateX: shift.get()}],
  }));
  return (
    <Animated.View
      entering={FadeInDown}
      exiting={FadeOutDown}
      layout={LinearTransition}
      pointerEvents={isPressable ? 'auto' : 'none'}
    >
      <GestureDetector gesture={pan}>
        <Animated.View style={style}>{children}</Animated.View>
      </GestureDetector>
    </Animated.View>
  );
};
