import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {GameAnswer} from './server';

export const msgs = m.messages({
  SCREEN_SHOWN: m.payload('void'),
  DATA_LOADED: m.payload<HttpAnswer<GameAnswer>>(),
  GAME_LOADED: m.payload('void'),
  GAME_FAILED: m.payload('void'),
  HANDLE_WEBVIEW_MESSAGE: m.payload<string>(),
  AUTHORIZATION_CHANGED: m.payload<boolean>(),
  CLOSE: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const makeGameLoadedMsg = msgs.GAME_LOADED;
export const makeHandleWebViewMessage = msgs.HANDLE_WEBVIEW_MESSAGE;
