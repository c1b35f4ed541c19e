import type {SheetHandle} from '@lmco/effects-bottom-sheet';
import {useIsScreenFocused} from '@lmco/utils-views/views';
import {NavigationContext} from '@react-navigation/native';
import type {FunctionComponent, ReactNode, Ref} from 'react';
import {useContext, useEffect, useImperativeHandle, useState} from 'react';
import {Portal} from '../portal/portal';
import type {BottomSheetHeaderProps} from './bottom-sheet-header';
import {BottomSheetHeader} from './bottom-sheet-header';
import {Shell} from './shell';
import type {BackdropProps} from './shell.types';

export type BottomSheetProps = Pick<
  BottomSheetHeaderProps,
  'title' | 'hasCloseButton' | 'closeButtonProps' | 'onClosePress'
> & {
  /** The sheet opens when this is true, and closes when it becomes false. */
  readonly isVisible?: boolean;
  /** Called after the sheet has closed, whatever the reason. */
  readonly onCloseCallback?: () => void;
  /** Lets the parent open and close the sheet by method calls. */
  readonly ref?: Ref<SheetHandle>;
  readonly backdropComponent?: FunctionComponent<BackdropProps>;
  readonly testID?: string;
  /**
   * For a long list that fills the sheet. The list needs `useSheetScroll` for its scroll view, and the style
   * `flexShrink: 1`.
   */
  readonly hasOwnScroll?: boolean;
  /** Whether the sheet opens without a press by the customer. */
  readonly isOpenedAutomatically?: boolean;
  readonly children?: ReactNode;
};

/**
 * A bottom sheet above its screen and the tab bar. It closes after a swipe down, a press outside or "back".
 * Its content is rendered in a `Portal`.
 */
export const BottomSheet = ({
  isVisible = false,
  onCloseCallback,
  ref,
  backdropComponent,
  testID,
  hasOwnScroll = false,
  isOpenedAutomatically = false,
  children,
  title,
  hasCloseButton = false,
  closeButtonProps,
  onClosePress,
}: BottomSheetProps) => {
  const [isOpen, setOpen] = useState(isVisible);
  const [isDrawn, setDrawn] = useState(isVisible);
  const isInFront = useIsScreenFocused();
  const isOnScreen = useContext(NavigationContext) !== undefined;
  useEffect(() => setOpen(isVisible), [isVisible]);
  useImperativeHandle(ref, () => ({present: () => setOpen(true), dismiss: () => setOpen(false)}), []);
  if (isOpen && !isDrawn) setDrawn(true);
  if (!isDrawn) return null;

  const finish = () => {
    setOpen(false);
    setDrawn(false);
    onCloseCallback?.();
  };
  const sheet = (
    <Shell
      isInFront={isInFront}
      isOpen={isOpen}
      onClosed={finish}
      label={title}
      backdropComponent={backdropComponent}
      testID={testID}
      hasOwnScroll={hasOwnScroll}
      isOpenedAutomatically={isOpenedAutomatically}
      header={
        <BottomSheetHeader
          swipeHandle
          title={title}
          hasCloseButton={hasCloseButton}
          closeButtonProps={closeButtonProps}
          onClosePress={onClosePress ?? (() => setOpen(false))}
          prefixTestID={testID}
        />
      }
    >
      {children}
    </Shell>
  );
  // A sheet outside any screen is already above all of them, so it needs no portal.
  return isOnScreen ? <Portal>{sheet}</Portal> : sheet;
};
