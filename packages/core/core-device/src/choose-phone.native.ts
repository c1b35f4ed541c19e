import {generateTranslation} from '@lmco/core-translation';
import {Alert, type TurboModule, TurboModuleRegistry} from 'react-native';

const {t} = generateTranslation(
  {ru: {translation: {coreDevice: {choosePhone: 'Какой номер?', cancel: 'Отмена'}}}},
  'coreDevice',
);

interface Dialogs extends TurboModule {
  readonly showAlert: (
    dialog: {readonly title: string; readonly items: readonly string[]; readonly buttonNegative: string},
    onFail: () => void,
    /** An item comes by its place, a button by a number below 0, a touch beside the dialog without any. */
    onAction: (action: string, chosen?: number) => void,
  ) => void;
}

/** Android's alerts have three buttons at most, its lists have any length. */
const ask = (phones: readonly string[]): Promise<string | undefined> =>
  new Promise(resolve => {
    const title = t('choosePhone');
    const cancel = t('cancel');
    const choose = (phone?: string) => () => resolve(phone);
    const dialogs = TurboModuleRegistry.get<Dialogs>('DialogManagerAndroid');
    if (dialogs)
      dialogs.showAlert({title, items: phones, buttonNegative: cancel}, choose(), (_, chosen = -1) =>
        resolve(phones[chosen]),
      );
    else
      Alert.alert(title, undefined, [
        ...phones.map(text => ({text, onPress: choose(text)})),
        {text: cancel, style: 'cancel', onPress: choose()},
      ]);
  });

/** The one of a person's numbers that the customer means; empty where there is none. */
export const choosePhone = async (phones: readonly string[]): Promise<string | undefined> => {
  // Each messenger adds the same number once more.
  const different = new Map(phones.map(phone => [phone.replace(/\D/g, '').slice(-10), phone]));
  return different.size > 1 ? ask([...different.values()]) : (phones[0] ?? '');
};
