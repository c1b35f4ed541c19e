import type {AnswerType, Effect} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

export type BrowserStatus = {readonly status: 'open' | 'closed'};

type Page = {
  readonly url: string;
  /**
   * The page ends with a link into the app. In a browser, it replaces the app and needs no tab of its own.
   */
  readonly returnsToApp?: boolean;
};

export const effectMsgs = e.effects(
  {
    open: e.payload<Page>(),
    openExternal: e.payload<Page>(),
    close: e.payload('void'),
    subscribe: e.payload<{readonly resultMsg: AnswerType<BrowserStatus>}>(),
  },
  'smodule-browser/effects',
);

export const makeOpenUrlInAppBrowserEffect = (page: Page): Effect => effectMsgs.open(page);
export const makeOpenExternalBrowserEffect = (page: Page): Effect => effectMsgs.openExternal(page);
export const makeCloseInAppBrowserEffect = (): Effect => effectMsgs.close();

/** Notifies the requesting module instance when the in-app browser opens or closes. */
export const makeSubscribeInAppBrowserEffect = (data: {
  readonly resultMsg: AnswerType<BrowserStatus>;
}): Effect => effectMsgs.subscribe(data);
