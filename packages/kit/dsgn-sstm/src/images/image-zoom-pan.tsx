import {Animated} from '@lmco/core-animation/views';
import {type PropsWithChildren, type RefObject, useMemo} from 'react';
import {StyleSheet} from 'react-native';
import {
  Gesture,
  GestureDetector,
  type GestureStateChangeEvent,
  type GestureType,
  type GestureUpdateEvent,
  type PanGestureHandlerEventPayload,
} from 'react-native-gesture-handler';

export type PanEvent =
  GestureStateChangeEvent<PanGestureHandlerEventPayload> | GestureUpdateEvent<PanGestureHandlerEventPayload>;

export interface ImageZoomPanGestureHandlerProps extends PropsWithChildren {
  /** A worklet, called for every movement and every change of the gesture's state. */
  panEvent: (event: PanEvent) => void;
  /** A ref for the gesture, so that others can run simultaneously. */
  ref?: RefObject<GestureType | undefined>;
}

/**
 * In points. The gesture starts only after a horizontal movement of ten points, so that the screen can still
 * be closed by a swipe down.
 */
const MIN_HORIZONTAL_PAN = [-10, 10] satisfies [number, number];

export const ImageZoomPanGestureHandler = ({panEvent, children, ref}: ImageZoomPanGestureHandlerProps) => {
  const pan = useMemo(() => {
    const gesture = Gesture.Pan()
      .activeOffsetX(MIN_HORIZONTAL_PAN)
      .averageTouches(true)
      .onBegin(panEvent)
      .onStart(panEvent)
      .onUpdate(panEvent)
      .onFinalize(panEvent);
    return ref ? gesture.withRef(ref) : gesture;
  }, [panEvent, ref]);
  return (
    <GestureDetector gesture={pan}>
      <Animated.View style={styles.box}>{children}</Animated.View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({box: {flex: 1}});
