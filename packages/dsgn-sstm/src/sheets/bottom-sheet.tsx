import type {SheetHandle} from '@lmco/effects-bottom-sheet';
import type {FunctionComponent, ReactNode, Ref} from 'react';
import {useEffect, useImperativeHandle, useState} from 'react';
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
  readonly children?: ReactNode;
};

/** A panel that slides up over the screen it stands in. A swipe, a press beside it or "back" close it. */
export const BottomSheet = ({
  isVisible = false,
  onCloseCallback,
  ref,
  backdropComponent,
  testID,
  children,
  title,
  hasCloseButton = false,
  closeButtonProps,
  onClosePress,
}: BottomSheetProps) => {
  const [isOpen, setOpen] = useState(isVisible);
  const [isDrawn, setDrawn] = useState(isVisible);
  useEffect(() => setOpen(isVisible), [isVisible]);
  useImperativeHandle(ref, () => ({present: () => setOpen(true), dismiss: () => setOpen(false)}), []);
  if (isOpen && !isDrawn) setDrawn(true);
  if (!isDrawn) return null;

  const finish = () => {
    setOpen(false);
    setDrawn(false);
    onCloseCallback?.();
  };
  return (
    <Shell
      isOpen={isOpen}
      onClosed={finish}
      label={title}
      backdropComponent={backdropComponent}
      testID={testID}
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
};
