import {Animated, type SharedValue, scheduleOnRN, withTiming} from '@lmco/core-animation/views';
import {type PropsWithChildren, useCallback, useMemo, useRef} from 'react';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';

/** In points. A card that is dragged down by more than this closes. */
const CLOSING_DISTANCE = 200;

export interface DragToCloseCardProps extends PropsWithChildren {
  /** How far the card's screen has moved down. The parent must apply it to its style. */
  cardAnimation: SharedValue<number>;
  /** How far the card moves when it closes, in points. */
  height: number;
  handleClose: () => void;
}

/** The content of a screen that closes when it is dragged down. */
export const DragToCloseCard = ({cardAnimation, height, handleClose, children}: DragToCloseCardProps) => {
  const latest = useRef(handleClose);
  latest.current = handleClose;
  const reportClose = useCallback(() => latest.current(), []);
  const pan = useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetY(10)
        .failOffsetX([-10, 10])
        .onUpdate(({translationY}) => {
          cardAnimation.value = Math.max(translationY, 0);
        })
        .onEnd(({translationY}) => {
          if (translationY <= CLOSING_DISTANCE) {
            cardAnimation.value = withTiming(0, {duration: 200});
            return;
          }
          cardAnimation.value = withTiming(height, {duration: 100});
          scheduleOnRN(reportClose);
        }),
    [cardAnimation, height, reportClose],
  );
  return (
    <GestureDetector gesture={pan}>
      <Animated.View>{children}</Animated.View>
    </GestureDetector>
  );
};
