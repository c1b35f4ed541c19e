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
  readonly onTurn?: ((by: 1 | -1) => void) | undefined;
  readonly onKey?: (() => void) | undefined;
  readonly children: ReactNode;
};

const SLACK = 12;
/** A pull of this distance, or of this speed, closes the slides. */
const FAR = 120;
const QUICK = 900;
const TURN = 48;
/** In wider windows, the slides look as on a phone. */
const WIDEST = 480;

/** Fills the screen with slides that close when the customer pulls them down. */
export const PullAway = ({onClose, onTurn, onKey, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  const pull = useSharedValue(0);
  const latest = useRef({onClose, onTurn});
  latest.current = {onClose, onTurn};
  const close = useCallback(() => latest.current.onClose(), []);
  const turn = useCallback((by: 1 | -1) => latest.current.onTurn?.(by), []);
  const hasTurns = onTurn !== undefined;
  const pan = useMemo(() => {
    const gesture = Gesture.Pan()
      .activeOffsetY([-SLACK * 4, SLACK])
      .onUpdate(({translationX, translationY}) => {
        pull.value = Math.abs(translationX) > translationY ? 0 : Math.max(translationY, 0);
      })
      .onEnd(({translationX, translationY, velocityY}) => {
        scheduleOnRN(swallowClick);
        if (Math.abs(translationX) > Math.abs(translationY)) {
          if (Math.abs(translationX) > TURN) scheduleOnRN(turn, translationX < 0 ? 1 : -1);
        } else if (translationY > FAR || (translationY > SLACK && velocityY > QUICK)) {
          scheduleOnRN(close);
          return;
        }
        pull.value = withTiming(0, {duration: 200});
      });
    return hasTurns ? gesture.activeOffsetX([-SLACK, SLACK]) : gesture.failOffsetX([-SLACK, SLACK]);
  }, [pull, close, turn, hasTurns]);
  const place = useAnimatedStyle(() => ({transform: [{translateY: pull.value}]}));
  return (
    <GestureDetector gesture={pan} touchAction={hasTurns ? 'none' : 'pan-x'}>
      <View style={styles.screen} collapsable={false} {...{onKeyDown: onKey}}>
        <Animated.View style={[styles.slides, place]}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
};

const stylesheet = createStyleSheet(() => ({
  screen: {flex: 1, alignItems: 'center', backgroundColor: '#000000B3'},
  slides: {flex: 1, width: '100%', maxWidth: WIDEST},
}));
