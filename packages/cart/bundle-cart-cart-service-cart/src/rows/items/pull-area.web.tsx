import {withTiming} from '@lmco/core-animation/views';
import {swallowClick} from '@lmco/dsgn-sstm/views';
import {useEffect, useRef} from 'react';
import {Dimensions, StyleSheet, View, type ViewStyle} from 'react-native';
import type {PullAreaProps, PullArea as Type} from './pull-area.types';
import {PULL_START, REST_MS} from './pull-area.types';
import {getRest} from './swipe-rest';

/** Follows one finger, or the mouse, from the point where it was pressed. */
const followPointer = (down: PointerEvent, {distance, openDistance, onBegin, onRemoved}: PullAreaProps) => {
  const startDistance = distance.get();
  let isPulled = false;

  const move = ({clientX, clientY}: PointerEvent) => {
    const pulled = down.clientX - clientX;
    if (!isPulled) {
      if (Math.abs(clientY - down.clientY) > PULL_START) stop();
      if (Math.abs(pulled) <= PULL_START) return;
      isPulled = true;
      onBegin();
    }
    distance.set(Math.max(0, startDistance + pulled));
  };
  const end = () => {
    stop();
    if (!isPulled) return;
    swallowClick();
    const screenWidth = Dimensions.get('window').width;
    const rest = getRest({distance: distance.get(), startDistance, openDistance, screenWidth});
    if (rest !== 'removed') distance.set(withTiming(rest, REST_MS));
    else distance.set(withTiming(screenWidth, REST_MS, isOut => isOut && onRemoved()));
  };
  const listeners = {pointermove: move, pointerup: end, pointercancel: end};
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
    const follow = (event: PointerEvent) => {
      if (event.isPrimary && event.button === 0) followPointer(event, latest.current);
    };
    node.addEventListener('pointerdown', follow);
    return () => node.removeEventListener('pointerdown', follow);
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
