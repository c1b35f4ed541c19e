import type {ContactsAnswer} from '@lmco/core-device';
import type {Effects} from '@lmco/core-runtime';
import {e, none, regEffect} from '@lmco/core-runtime';
import {asyncAlert} from '@lmco/effects-async-alert';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {Linking} from 'react-native';
import {t} from './texts';

const effects = e.effects({offerSettings: e.payload('void')}, 'smodule-daas-select-address');

/** Only there the customer can allow what they have refused. */
regEffect(effects.offerSettings, async () => {
  const answer = await asyncAlert(
    t('checkout.contactsSettingsTitle'),
    '',
    {id: 'cancel', text: t('checkout.cancel'), style: 'cancel'},
    {id: 'settings', text: t('checkout.goToSettings')},
  );
  if (answer === 'settings') await Linking.openSettings();
});

/** A Russian mobile number as the forms keep it. A foreign one must not become a stranger's. */
export const toMobile = (text: string): string | undefined => {
  const [, digits] = /^(?:\+?7|8)?(9\d{9})$/.exec(text.replace(/[^+\d]/g, '')) ?? [];
  return digits && `+7${digits}`;
};

/** What comes of a look into the address book: the number for the form, or what the customer is told instead. */
export const takeContact = ({
  result,
}: Pick<ContactsAnswer, 'result'>): readonly [string | undefined, Effects] => {
  if (!result.ok) return [undefined, effects.offerSettings()];
  if (result.success === undefined) return [undefined, none()];
  const phone = toMobile(result.success);
  return [phone, phone ? none() : publicSnackbarApi.showSnackbar({text: t('checkout.notMobile')})];
};
