import {asyncAlert} from '@lmco/effects-async-alert';
import {t} from '../texts';

type ConfirmationOptions = {
  readonly alertTitle: string;
  readonly alertMessage: string;
  readonly onConfirmPress: () => void;
};

/** Returns a function that asks for confirmation before an address changes. */
export const useConfirmAddressChanging =
  ({alertTitle, alertMessage, onConfirmPress}: ConfirmationOptions) =>
  async (): Promise<void> => {
    const answer = await asyncAlert(
      alertTitle,
      alertMessage,
      {id: 'no', text: t('buttons.no'), style: 'cancel'},
      {id: 'yes', text: t('buttons.yes')},
    );
    if (answer === 'yes') onConfirmPress();
  };
