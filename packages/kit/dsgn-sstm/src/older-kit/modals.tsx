import {EPaddings} from '@lmco/core-theme';
import type {ComponentType, PropsWithChildren} from 'react';
import {StyleSheet} from 'react-native';
import type {OlderIconName} from '../icons/names';
import {tModalCloseBtn} from '../late-texts';
import {ModalFrame} from '../modals/modal-frame';
import {ESpacings} from '../tokens/older-kit';
import {Block} from './boxes';
import {InputGestureBtn} from './input-gesture-btn';

export interface ModalCloseBtnProps {
  onClosePress?: () => void;
  icon?: OlderIconName;
  iconSize?: number;
  color?: string;
  accessibilityLabel?: string;
}

export const ModalCloseBtn = ({
  onClosePress,
  icon = 'crossBig',
  iconSize,
  color,
  accessibilityLabel = tModalCloseBtn('goBack'),
}: ModalCloseBtnProps) => (
  <Block paddingHorizontal={ESpacings.s16}>
    <InputGestureBtn
      testID="closeModalButton"
      icon={icon}
      iconSize={iconSize}
      color={color}
      onPress={onClosePress}
      accessibilityLabel={accessibilityLabel}
    />
  </Block>
);

export interface HeaderModalProps {
  onClosePress?: () => void;
}

/** The close button in the corner of an older modal card. */
export const HeaderModal = ({onClosePress}: HeaderModalProps) => (
  <Block style={styles.corner}>
    <ModalCloseBtn onClosePress={onClosePress} />
  </Block>
);

export interface OlderModalContainerProps extends PropsWithChildren {
  onClose?: () => void;
  HeaderModal?: ComponentType<HeaderModalProps>;
}

/** A card whose header is a component. */
export const OlderModalContainer = ({
  onClose,
  HeaderModal: Header = HeaderModal,
  children,
}: OlderModalContainerProps) => (
  <ModalFrame onOverlayPress={onClose}>
    <Header onClosePress={onClose} />
    <Block paddingTop={EPaddings.x20} style={styles.content}>
      {children}
    </Block>
  </ModalFrame>
);

const styles = StyleSheet.create({
  corner: {position: 'absolute', top: ESpacings.s16, left: 0, zIndex: 1},
  content: {flexShrink: 1},
});
