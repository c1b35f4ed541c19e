import {runWhenActive} from '@lmco/core-device';
import {DOUBLE_PRESS_MS} from '@lmco/core-utils';
import {Alert} from 'react-native';
import type {AlertButton, ShowAlert} from './alert.types';
import {getDismissHandler} from './dismissal';

let openedCount = 0;

export const showAlert: ShowAlert = (request, onPress) => {
  const {title, message, buttons, options} = request;
  // On iOS, the Escape key presses the "cancel" button. It must not press "don't save" in a question that can
  // be closed without an answer.
  const getStyle = ({style}: AlertButton) => (style === 'cancel' && options?.onDismiss ? 'default' : style);
  // On Android, the back button, a press outside or another dialog can close this one.
  const onDismiss = getDismissHandler(request, onPress);

  const open = () => {
    openedCount += 1;
    const number = openedCount;
    let isUnread = true;
    setTimeout(() => {
      isUnread = false;
    }, DOUBLE_PRESS_MS);
    // A press this soon was meant for what the dialog has covered. It has closed the dialog, so ask again, unless a
    // newer dialog has closed this one.
    const whenRead = (answer: () => void) => () => (isUnread && number === openedCount ? open() : answer());
    // Without buttons, phones add one. An empty list would leave Android's dialog without any.
    const pressable = buttons?.length
      ? buttons.map(button => ({
          text: button.text,
          style: getStyle(button),
          onPress: whenRead(() => onPress(button)),
        }))
      : undefined;
    Alert.alert(title, message, pressable, {
      cancelable: onDismiss !== undefined,
      onDismiss: onDismiss && whenRead(onDismiss),
    });
  };
  // Phones drop dialogs that are requested in the background. They would never be answered.
  runWhenActive(open);
};
