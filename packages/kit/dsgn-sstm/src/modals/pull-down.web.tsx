import {type Ref, type RefObject, useRef} from 'react';
import {StyleSheet, View, type ViewProps} from 'react-native';
import {motion} from '../motion/motion';
import {useDragDown} from '../sheets/drag-down.web';
import type {PullDownProps} from './pull-down.types';

const Box = motion.withStyleTransition<ViewProps & {ref?: Ref<View>}>(View, ['transform'], 200);

/** Lets the customer close a card by swiping it down. */
export const PullDown = ({onPulledAway, children}: PullDownProps) => {
  const box = useRef<View>(null);
  useDragDown(box as unknown as RefObject<HTMLElement | null>, onPulledAway);
  return (
    <Box ref={box} style={styles.box}>
      {children}
    </Box>
  );
};

const styles = StyleSheet.create({box: {flexShrink: 1}});
