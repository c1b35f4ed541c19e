import {
  type SharedValue,
  scheduleOnRN,
  useAnimatedReaction,
  useSharedValue,
} from '@lmco/core-animation/views';
import {StyleRuntime} from '@lmco/core-theme';
import {useIsFocused, useIsSheetOnTop} from '@lmco/smodule-navigation/views';
import {type PropsWithChildren, useCallback, useEffect, useLayoutEffect, useRef, useState} from 'react';
import {View} from 'react-native';

type Props = PropsWithChildren<{
  /** Of the page around it: then it also opens once the customer has scrolled away from its place. */
  readonly scrollY?: SharedValue<number> | undefined;
  /** So far its place stays empty. */
  readonly isReady: boolean;
}>;

/** So far the page is scrolled between two looks. */
const STEP = 200;

type WaitingProps = {
  readonly scrollY: SharedValue<number> | undefined;
  /** What stands below it is drawn only now: at the page's upper end nobody has begun to read. */
  readonly isInTime?: boolean;
  readonly onOpen: () => void;
};

/** Stands in a place that is still closed, and says when it may open. */
export const Waiting = ({scrollY, isInTime = false, onOpen}: WaitingProps) => {
  const place = useRef<View>(null);
  const still = useSharedValue(0);
  const offset = scrollY ?? still;
  const isFocused = useIsFocused();
  const isSheetOnTop = useIsSheetOnTop();
  const isCovered = !isFocused && !isSheetOnTop;
  useLayoutEffect(() => {
    if (isInTime && offset.value <= 0) onOpen();
  }, [isInTime, offset, onOpen]);
  const look = useCallback(
    () =>
      place.current?.measureInWindow((_x, y) => {
        if (y >= StyleRuntime.screen.height) onOpen();
      }),
    [onOpen],
  );
  useEffect(() => {
    if (!isCovered) look();
    // Whoever has scrolled comes back to what they were reading, and finds it where it was.
    else if (offset.value <= 0) onOpen();
  }, [isCovered, look, onOpen, offset]);
  useAnimatedReaction(
    () => Math.floor(offset.value / STEP),
    (now, before) => {
      if (before !== null && now !== before) scheduleOnRN(look);
    },
    [offset, look],
  );
  return <View ref={place} collapsable={false} />;
};

/**
 * Takes its room only where nobody sees it: below the screen's edge, or while another page lies over the upper end of this
 * one. Whoever reads on below its place when it comes isn't pushed away.
 */
export const OpensUnseen = ({isReady, scrollY, children}: Props) => {
  const [isOpen, setOpen] = useState(false);
  const open = useCallback(() => setOpen(true), []);
  if (!isReady) return null;
  return isOpen ? children : <Waiting scrollY={scrollY} onOpen={open} />;
};
