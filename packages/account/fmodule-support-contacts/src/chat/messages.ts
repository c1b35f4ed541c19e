import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ChatSession} from './server';

export const msgs = m.messages({
  BackPressed: m.payload('void'),
  /** The message from the page, not parsed yet. */
  WebViewEventReceived: m.payload<unknown>(),
  sessionReceived: m.payload<HttpAnswer<ChatSession>>(),
  pageLoaded: m.payload('void'),
  pageFailed: m.payload('void'),
  tapRetry: m.payload('void'),
  tapOtherContacts: m.payload('void'),
});
export type ChatMsg = MessageOf<typeof msgs>;

export const makeBackPressedMsg = msgs.BackPressed;
export const makeWebViewEventReceivedMsg = msgs.WebViewEventReceived;
