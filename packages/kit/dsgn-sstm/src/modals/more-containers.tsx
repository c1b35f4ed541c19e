import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo, type PropsWithChildren} from 'react';
import {Keyboard, Pressable} from 'react-native';
import {CloseHeader, type CloseHeaderProps, ModalHeader} from './close-buttons';
import {ModalFrame} from './modal-frame';

/** Not needed in browsers, where it would also take the focus from the input that is being pressed. */
const dismissKeyboard = process.env.EXPO_OS === 'web' ? undefined : Keyboard.dismiss;

export interface FormModalContainerProps extends PropsWithChildren {
  onClose?: () => void;
}

/** A card with inputs. A press outside the inputs closes the keyboard, but not the card. */
export const FormModalContainer = ({onClose, children}: FormModalContainerProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ModalFrame onOverlayPress={onClose}>
      <Pressable style={styles.form} onPress={dismissKeyboard} accessible={false} tabIndex={-1}>
        <ModalHeader onClosePress={onClose} />
        {children}
      </Pressable>
    </ModalFrame>
  );
};

export interface ClosableModalContainerProps extends CloseHeaderProps, PropsWithChildren {
  testID?: string;
}

/** A card with a close button above the content. Closing can be disabled while a request runs. */
export const ClosableModalContainer = memo<ClosableModalContainerProps>(
  ({isCloseButtonDisabled, onClosePress, testID, children}) => (
    <ModalFrame
      onOverlayPress={onClosePress}
      isClosingDisabled={isCloseButtonDisabled}
      testID={combineTestID(testID, 'ModalContainer')}
      cardTestID={testID}
    >
      <CloseHeader isCloseButtonDisabled={isCloseButtonDisabled} onClosePress={onClosePress} />
      {children}
    </ModalFrame>
  ),
);

const stylesheet = createStyleSheet(({paddings}) => ({
  form: {flexShrink: 1, paddingBottom: paddings.x8},
}));
