import {useFinishCustomTransaction} from '@lmco/smodule-monitoring/views';
import type {ComponentType, ReactNode} from 'react';
import {useCallback, useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {CART_FLOW} from '../../screen/flow';

const LAYOUT_MS = 500;

type Props = {
  /** Renders below the skeleton as soon as it exists. Without it, the skeleton stays. */
  readonly children?: ReactNode;
  readonly Skeleton: ComponentType;
};

/**
 * Covers the first content during its layout. Presses that don't hit a button of the skeleton reach the
 * content.
 */
export const PostponedSkeleton = ({children, Skeleton}: Props) => {
  const [isReady, setReady] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const hideSkeletonSoon = useCallback(() => {
    timer.current ??= setTimeout(() => setReady(true), LAYOUT_MS);
  }, []);
  useEffect(() => () => clearTimeout(timer.current), []);
  useFinishCustomTransaction({transactionName: CART_FLOW, isReady});
  return (
    <View style={styles.area}>
      {children ? (
        <View style={styles.fill} onLayout={hideSkeletonSoon}>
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
