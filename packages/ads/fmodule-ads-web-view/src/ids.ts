import {multiModule} from '@lmco/core-runtime';
import type {State} from './state';
import type {Msg} from './update';

export const ADS_WEB_VIEW_SCREEN = 'ADS_WEB_VIEW_SCREEN';

export type Flags = {readonly url: string; readonly title: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADS_WEB_VIEW_SCREEN]: {readonly flags: Flags};
  }
}

export const adsWebView = multiModule<Msg, State, Flags>('fmodule-ads-web-view');
export const {moduleId} = adsWebView;
