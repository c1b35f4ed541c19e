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
  /** The sheet shows while it is true and slides away when it turns false. */
  readonly isVisible?: boolean;
  /** Called once the sheet has closed, by whatever means. */
  readonly onCloseCallback?: () => void;
  /** For sheets that are opened and closed by calls. */
  readonly ref?: Ref<SheetHandle>;
  readonly backdropComponent?: FunctionComponent<BackdropProps>;
  readonly testID?: string;
  /** For a long list: it fills the sheet, and takes `useSheetScroll` for its scroll view. */
  readonly hasOwnScroll?: boolean;
  /** Nobody has pressed anything for it. */
  readonly isUnasked?: boolean;
  readonly children?: ReactNode;
};

/**
 * A panel that slides up over the screen it stands in, and over the tab bar. A swipe, a press beside it or "back"
 * close it. Its content stands in a `Portal`.
 */
export const BottomSheet = ({
  isVisible = false,
  onCloseCallback,
  ref,
  backdropComponent,
  testID,
  hasOwnScroll = false,
  isUnasked = false,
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
      isUnasked={isUnasked}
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
  // One that stands above all screens already may stay where it is.
  return isOnScreen ? <Portal>{sheet}</Portal> : sheet;
};
