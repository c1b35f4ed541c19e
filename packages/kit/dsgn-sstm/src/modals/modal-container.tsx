import {combineTestID} from '@lmco/utils-views';
import type {PropsWithChildren} from 'react';
import {Header, type HeaderProps} from '../headers/header';
import {BottomSheetHeader, type BottomSheetHeaderProps} from '../sheets/bottom-sheet-header';
import {ModalFrame} from './modal-frame';

export type ModalHeader =
  (BottomSheetHeaderProps & {type: 'BottomSheetHeader'}) | (HeaderProps & {type: 'Header'});

export interface ModalContainerProps extends PropsWithChildren {
  modalHeader?: ModalHeader;
  onOverlayPress?: () => void;
  /** On other platforms the card always has rounded corners. */
  isRoundedTopAndroid?: boolean;
  /** Shows the card without an animation, because it replaces another card. */
  opensInstantly?: boolean;
  prefixTestID?: string;
}

const renderHeader = (prefixTestID: string | undefined, header: ModalHeader) => {
  const {type, ...props} = header;
  return type === 'Header' ? (
    <Header prefixTestID={prefixTestID} {...(props as HeaderProps)} />
  ) : (
    <BottomSheetHeader prefixTestID={prefixTestID} {...(props as BottomSheetHeaderProps)} />
  );
};

/** The card of a modal screen, with an optional header. */
export const ModalContainer = ({
  modalHeader,
  onOverlayPress,
  isRoundedTopAndroid = true,
  opensInstantly,
  prefixTestID,
  children,
}: ModalContainerProps) => (
  <ModalFrame
    onOverlayPress={onOverlayPress}
    isRounded={isRoundedTopAndroid || process.env.EXPO_OS !== 'android'}
    opensInstantly={opensInstantly}
    testID={combineTestID(prefixTestID, 'ModalContainer')}
    cardTestID={prefixTestID}
  >
    {modalHeader && renderHeader(prefixTestID, modalHeader)}
    {children}
  </ModalFrame>
);
