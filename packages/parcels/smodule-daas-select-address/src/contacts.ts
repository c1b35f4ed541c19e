import type {ContactsAnswer} from '@lmco/core-device';
import type {Effects} from '@lmco/core-runtime';
import {e, none, regEffect} from '@lmco/core-runtime';
import {asyncAlert} from '@lmco/effects-async-alert';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {Linking} from 'react-native';
import {t} from './texts';

const effects = e.effects({offerSettings: e.payload('void')}, 'smodule-daas-select-address');

/** After a refusal, access to the contacts can only be allowed in the system settings. */
regEffect(effects.offerSettings, async () => {
  const answer = await asyncAlert(
    t('checkout.contactsSettingsTitle'),
    '',
    {id: 'cancel', text: t('checkout.cancel'), style: 'cancel'},
    {id: 'settings', text: t('checkout.goToSettings')},
  );
  if (answer === 'settings') await Linking.openSettings();
});

/**
 * Normalizes a Russian mobile number. Returns undefined for other numbers, because a foreign number without
 * its plus could be the Russian number of a stranger.
 */
export const toMobilePhone = (text: string): string | undefined => {
  const [, digits] = /^(?:\+?7|8)?(9\d{9})$/.exec(text.replace(/[^+\d]/g, '')) ?? [];
  return digits && `+7${digits}`;
};

/** Returns the phone number of the chosen contact, or effects that tell the customer what went wrong. */
export const readContactPhone = ({
  result,
}: Pick<ContactsAnswer, 'result'>): readonly [string | undefined, Effects] => {
  if (!result.ok) return [undefined, effects.offerSettings()];
  if (result.success === undefined) return [undefined, none()];
  const phone = toMobilePhone(result.success);
  return [phone, phone ? none() : publicSnackbarApi.showSnackbar({text: t('checkout.notMobile')})];
};
