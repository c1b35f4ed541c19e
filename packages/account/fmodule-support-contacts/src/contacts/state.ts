import type {RemoteConfig} from '@lmco/smodule-app-config';
import call from '../../assets/1icon_call.webp';
import mail from '../../assets/1icon_mail.webp';
import telegram from '../../assets/1icon_telegram.webp';
import whatsapp from '../../assets/1icon_whatsapp.webp';
import {tContacts as t} from '../texts';

const CONTACT_CHANNELS = [
  {key: 'telegram', text: 'support.contacts.methods.telegram', image: telegram},
  {key: 'whatsapp', text: 'support.contacts.methods.whatsapp', image: whatsapp},
  {key: 'email', text: 'support.contacts.methods.mail', image: mail},
  {key: 'phone', text: 'support.contacts.methods.call', image: call},
] as const;

/** Returns the contacts that have a link in the configuration, in a fixed order. */
export const makeContacts = (links: RemoteConfig['contacts']) =>
  CONTACT_CHANNELS.flatMap(({key, text, image}) => {
    const url = links?.[key];
    return url ? [{url, text: t(text), image}] : [];
  });

export type Contact = ReturnType<typeof makeContacts>[number];
export type ContactsState = {
  readonly type: 'Ready';
  readonly data: {readonly contacts: readonly Contact[]};
};
