import {scheduleOnRN, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {useMemo} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import type {PullArea as Type} from './pull-area.types';
import {PULL_START, REST_MS} from './pull-area.types';
import {getRest} from './swipe-rest';

export const PullArea: Type = ({distance, openDistance, onBegin, onRemoved, children}) => {
  const startDistance = useSharedValue(0);
  const {width: screenWidth} = useWindowDimensions();
  const gesture = useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetX([-PULL_START, PULL_START])
        .failOffsetY([-PULL_START, PULL_START])
        .onStart(() => {
          startDistance.value = distance.value;
          scheduleOnRN(onBegin);
        })
        .onUpdate(({translationX}) => {
          distance.value = Math.max(0, startDistance.value - translationX);
        })
        .onEnd(() => {
          const rest = getRest({
            distance: distance.value,
            startDistance: startDistance.value,
            openDistance,
            screenWidth,
          });
          distance.value =
            rest === 'removed'
              ? withTiming(screenWidth, REST_MS, isOut => {
                  if (isOut) scheduleOnRN(onRemoved);
                })
              : withTiming(rest, REST_MS);
        }),
    [openDistance, screenWidth, distance, startDistance, onBegin, onRemoved],
  );
  return (
    <GestureDetector gesture={gesture}>
      <View style={styles.area} collapsable={false}>
        {children}
      </View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({area: {flex: 1, overflow: 'hidden'}});
