import {regModuleLoader} from '@lmco/core-runtime';
import {regProfileSection} from '@lmco/fmodule-profile';
import {modalScreenOptions, registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {block, chat, contacts, SUPPORT_CHAT_SCREEN_NAME, SUPPORT_CONTACTS_SCREEN_NAME} from './src/ids';
import {openSupportChat} from './src/open';

regModuleLoader(contacts.moduleId, () => import('./src/contacts/module'));
regModuleLoader(chat.moduleId, () => import('./src/chat/module'));
regModuleLoader(block.moduleId, () => import('./src/block/module'));

registerScreens('RootStack', [
  {
    name: SUPPORT_CONTACTS_SCREEN_NAME,
    isRestoredAfterReload: true,
    options: {...modalScreenOptions, ...whiteScreenOptions},
    load: async () => {
      const {ConnectedSupportContacts, t} = await import('./src/views/contacts-modal');
      return {default: ConnectedSupportContacts, title: t('support.contacts.title')};
    },
  },
  {
    name: SUPPORT_CHAT_SCREEN_NAME,
    // The same address as in deep links. A deep link is handled only after the app's start, but this address
    // opens at once.
    address: {
      path: 'chat',
      read: ({scenario, shipmentNumber, ...more}) =>
        Object.keys(more).length === 0 ? {flags: {scenario, shipmentNumber}} : undefined,
      write: ({flags}) => Object(flags),
    },
    options: whiteScreenOptions,
    initialParams: {screenTestID: SUPPORT_CHAT_SCREEN_NAME},
    load: async () => {
      const {ConnectedSupportChat, t} = await import('./src/views/chat-screen');
      return {default: ConnectedSupportChat, title: t('title')};
    },
  },
]);

regProfileSection('care', {open: () => openSupportChat({source: 'profile'})});
