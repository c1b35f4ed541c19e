import {useSharedValue} from '@lmco/core-animation/views';
import {useCallback, useMemo, useRef} from 'react';
import type {View} from 'react-native';

/** Stores the anchor's position for a banner's tooltip, without re-rendering. */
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
