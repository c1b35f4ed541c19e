import {multiModule, singleModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {BlockMsg} from './block/messages';
import type {ChatMsg} from './chat/messages';
import type {ChatState} from './chat/state';
import type {ContactsMsg} from './contacts/messages';
import type {ContactsState} from './contacts/state';

export const SUPPORT_CONTACTS_SCREEN_NAME = 'SUPPORT_CONTACTS_SCREEN_NAME';
export const SUPPORT_CHAT_SCREEN_NAME = 'SUPPORT_CHAT_SCREEN_NAME';

/** The subject of the chat. With both values, the support agent sees the order at once. */
export type ChatFlags = {
  readonly scenario?: string | undefined;
  readonly shipmentNumber?: string | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [SUPPORT_CONTACTS_SCREEN_NAME]: NoParams;
    readonly [SUPPORT_CHAT_SCREEN_NAME]: {readonly flags?: ChatFlags};
  }
}

export const contacts = multiModule<ContactsMsg, ContactsState>('fmodule-support-contacts');
export const {moduleId} = contacts;

export const chat = multiModule<ChatMsg, ChatState, ChatFlags | undefined>('fmodule-support-chat');

export const block = singleModule<BlockMsg, {readonly type: 'Ready'}>('fmodule-support-block', 'smodule');
