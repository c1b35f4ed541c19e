import {Animated} from '@lmco/core-animation/views';
import {type PropsWithChildren, type RefObject, useMemo} from 'react';
import {StyleSheet} from 'react-native';
import {
  Gesture,
  GestureDetector,
  type GestureStateChangeEvent,
  type GestureType,
  type TapGestureHandlerEventPayload,
} from 'react-native-gesture-handler';

export type TapEvent = GestureStateChangeEvent<TapGestureHandlerEventPayload>;
type GestureRef = RefObject<GestureType | undefined>;

export interface ImageZoomTapGestureHandlerProps extends PropsWithChildren {
  /** A worklet that receives every change of the gesture's state. */
  tapGestureHandler: (event: TapEvent) => void;
  /** Gestures that continue while the second tap is awaited, such as pinch and pan. */
  simultaneousHandlers?: readonly GestureRef[];
  ref?: GestureRef;
}

/** Two taps that are further apart don't count as a double tap. */
const MAX_DOUBLE_TAP_DISTANCE = 20;

/** Detects a double tap on a photo. */
export const ImageZoomTapGestureHandler = (props: ImageZoomTapGestureHandlerProps) => {
  const {tapGestureHandler, simultaneousHandlers, children, ref} = props;
  const tap = useMemo(() => {
    const gesture = Gesture.Tap()
      .numberOfTaps(2)
      .maxDeltaX(MAX_DOUBLE_TAP_DISTANCE)
      .maxDeltaY(MAX_DOUBLE_TAP_DISTANCE)
      .simultaneousWithExternalGesture(...(simultaneousHandlers ?? []))
      .onBegin(tapGestureHandler)
      .onStart(tapGestureHandler)
      .onFinalize(tapGestureHandler);
    return ref ? gesture.withRef(ref) : gesture;
  }, [tapGestureHandler, simultaneousHandlers, ref]);
  return (
    <GestureDetector gesture={tap}>
      <Animated.View style={styles.box}>{children}</Animated.View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({box: {flex: 1}});
