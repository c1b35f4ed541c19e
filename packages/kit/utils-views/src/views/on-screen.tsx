import {
  type SharedValue,
  scheduleOnRN,
  useAnimatedReaction,
  useSharedValue,
} from '@lmco/core-animation/views';
import {StyleRuntime} from '@lmco/core-theme';
import {type PropsWithChildren, useCallback, useRef} from 'react';
import {type LayoutChangeEvent, View} from 'react-native';
import {useAutoUpdatedRef} from './small-hooks';

interface Options {
  /** The offset of the content that the view scrolls with. */
  scrollY: SharedValue<number>;
  onChange: (isOnScreen: boolean) => void;
  /** For a view that doesn't stand right in the scrolled content: finds its place by the window. */
  needToMeasureInWindow?: boolean;
}

/** Tells when a view scrolls into the window and out of it. Spread the result into the view. */
export const useIsComponentOnScreenScrollReaction = ({scrollY, onChange, needToMeasureInWindow}: Options) => {
  const box = useRef<View>(null);
  // Its place in the content: measured once a layout, so that a scroll only compares numbers.
  const place = useSharedValue<{top: number; bottom: number} | undefined>(undefined);
  const latest = useAutoUpdatedRef(onChange);
  const tell = useCallback((isOnScreen: boolean) => latest.current(isOnScreen), [latest]);
  const windowHeight = StyleRuntime.screen.height;

  const onLayout = useCallback(
    ({nativeEvent: {layout}}: LayoutChangeEvent) => {
      const put = (top: number, height: number) => {
        place.value = {top, bottom: top + height};
      };
      if (needToMeasureInWindow) {
        box.current?.measureInWindow((_x, y, _width, height) => put(y + scrollY.value, height));
      } else put(layout.y, layout.height);
    },
    [needToMeasureInWindow, place, scrollY],
  );

  useAnimatedReaction(
    () => {
      const {top, bottom} = place.value ?? {top: 0, bottom: 0};
      return bottom > top && bottom > scrollY.value && top < scrollY.value + windowHeight;
    },
    (isOnScreen, previous) => {
      if (isOnScreen !== (previous ?? false)) scheduleOnRN(tell, isOnScreen);
    },
  );
  return {ref: box, onLayout};
};

export interface VisibilitySenderAnalyticsProps
  extends PropsWithChildren,
    Pick<Options, 'scrollY' | 'needToMeasureInWindow'> {
  callback: () => void;
}

/** Reports each time that its content scrolls into sight. */
export const VisibilitySenderAnalytics = ({
  callback,
  scrollY,
  needToMeasureInWindow,
  children,
}: VisibilitySenderAnalyticsProps) => (
  <View
    {...useIsComponentOnScreenScrollReaction({
      scrollY,
      needToMeasureInWindow,
      onChange: isOnScreen => {
        if (isOnScreen) callback();
      },
    })}
  >
    {children}
  </View>
);
