import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {makeOpenUrlEffect} from '@lmco/effects-device';
import {getAppConfigFromEnv} from '@lmco/smodule-app-config';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {contacts} from '../ids';
import type {ContactsMsg} from './messages';
import type {ContactsState} from './state';
import {makeContacts} from './state';

export const moduleDefinition = contacts.define({
  init: env => next({type: 'Ready', data: {contacts: makeContacts(getAppConfigFromEnv(env).contacts)}}),
  update: makeUpdate<ContactsState, ContactsMsg>({
    OpenContact: (state, {url}) => pair(state, makeOpenUrlEffect(url)),
    CloseContactsModalMsg: state => pair(state, makeGoBackEffect()),
  }),
});
