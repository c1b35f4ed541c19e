import {withTiming} from '@lmco/core-animation/views';
import {swallowClick} from '@lmco/dsgn-sstm/views';
import {useEffect, useRef} from 'react';
import {Dimensions, StyleSheet, View, type ViewStyle} from 'react-native';
import {getFinalPosition} from './final-swipe-position';
import type {PullAreaProps, PullArea as Type} from './pull-area.types';
import {MIN_SWIPE_DISTANCE, REST_ANIMATION} from './pull-area.types';

/** Follows one finger, or the mouse, from the point where it was pressed. */
const trackSwipe = (down: PointerEvent, {distance, openDistance, onBegin, onRemoved}: PullAreaProps) => {
  const startDistance = distance.get();
  let isSwiping = false;

  const handleMove = ({clientX, clientY}: PointerEvent) => {
    const swipedDistance = down.clientX - clientX;
    if (!isSwiping) {
      if (Math.abs(clientY - down.clientY) > MIN_SWIPE_DISTANCE) stop();
      if (Math.abs(swipedDistance) <= MIN_SWIPE_DISTANCE) return;
      isSwiping = true;
      onBegin();
    }
    distance.set(Math.max(0, startDistance + swipedDistance));
  };
  const end = () => {
    stop();
    if (!isSwiping) return;
    swallowClick();
    const screenWidth = Dimensions.get('window').width;
    const rest = getFinalPosition({distance: distance.get(), startDistance, openDistance, screenWidth});
    if (rest !== 'removed') distance.set(withTiming(rest, REST_ANIMATION));
    else distance.set(withTiming(screenWidth, REST_ANIMATION, isOut => isOut && onRemoved()));
  };
  const listeners = {pointermove: handleMove, pointerup: end, pointercancel: end};
  const stop = () => {
    for (const [name, listener] of Object.entries(listeners))
      window.removeEventListener(name, listener as EventListener);
  };
  for (const [name, listener] of Object.entries(listeners))
    window.addEventListener(name, listener as EventListener);
};

/**
 * Works without a gesture detector, because one for each row of a long list would cost more than the row
 * itself.
 */
export const PullArea: Type = props => {
  const area = useRef<View>(null);
  const latest = useRef(props);
  latest.current = props;
  useEffect(() => {
    const node = area.current as unknown as HTMLElement;
    const startSwipe = (event: PointerEvent) => {
      if (event.isPrimary && event.button === 0) trackSwipe(event, latest.current);
    };
    node.addEventListener('pointerdown', startSwipe);
    return () => node.removeEventListener('pointerdown', startSwipe);
  }, []);
  return (
    <View ref={area} style={styles.area}>
      {props.children}
    </View>
  );
};

const styles = StyleSheet.create({
  // The browser handles vertical movements.
  area: {flex: 1, overflow: 'hidden', touchAction: 'pan-y'} as ViewStyle,
});
