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
  /** A worklet: it gets every movement and every change of the gesture's state. */
  panEvent: (event: PanEvent) => void;
  /** The recogniser, for gestures that run along with it. */
  ref?: RefObject<GestureType | undefined>;
}

/** Moves are taken only after ten points sideways, so that a page can still be closed by a pull downwards. */
const SIDEWAYS = [-10, 10] satisfies [number, number];

export const ImageZoomPanGestureHandler = ({panEvent, children, ref}: ImageZoomPanGestureHandlerProps) => {
  const pan = useMemo(() => {
    const gesture = Gesture.Pan()
      .activeOffsetX(SIDEWAYS)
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
