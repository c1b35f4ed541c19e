import {useSharedValue} from '@lmco/core-animation/views';
import {useCallback, useMemo, useRef} from 'react';
import type {View} from 'react-native';

/** Tells a banner's tooltip where its anchor stands, without a new draw. */
export const useBannerTooltipAnchorHandlers = () => {
  const ref = useRef<View>(null);
  const anchorX = useSharedValue(0);
  const anchorWidth = useSharedValue(0);
  const anchorRef = useRef({anchorX, anchorWidth});
  const onLayout = useCallback(() => {
    ref.current?.measureInWindow((x, _, width) => {
      anchorX.set(x);
      anchorWidth.set(width);
    });
  }, [anchorX, anchorWidth]);
  const onRef = useCallback(
    (view: View | null) => {
      ref.current = view;
      onLayout();
    },
    [onLayout],
  );
  return useMemo(() => ({ref, anchorRef, onRef, onLayout}), [onRef, onLayout]);
};
