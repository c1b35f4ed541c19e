import {useFinishCustomTransaction} from '@lmco/smodule-monitoring/views';
import type {ComponentType, ReactNode} from 'react';
import {useCallback, useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {CART_FLOW} from '../../screen/flow';

const SETTLING_MS = 500;

type Props = {
  /** Drawn beneath as soon as it is there; without it the skeleton stays. */
  readonly children?: ReactNode;
  readonly Skeleton: ComponentType;
};

/** Lies over the first content while that finds its place, and leaves to it what isn't pressed in the skeleton. */
export const PostponedSkeleton = ({children, Skeleton}: Props) => {
  const [isReady, setReady] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const settle = useCallback(() => {
    timer.current ??= setTimeout(() => setReady(true), SETTLING_MS);
  }, []);
  useEffect(() => () => clearTimeout(timer.current), []);
  useFinishCustomTransaction({transactionName: CART_FLOW, isReady});
  return (
    <View style={styles.area}>
      {children ? (
        <View style={styles.fill} onLayout={settle}>
          {children}
        </View>
      ) : null}
      {isReady ? null : (
        <View style={styles.over}>
          <Skeleton />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  area: {flex: 1},
  fill: StyleSheet.absoluteFill,
  over: {position: 'absolute', inset: 0, pointerEvents: 'box-none'},
});
