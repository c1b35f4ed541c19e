import {multiModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const EMERGENCY_WEBVIEW_SCREEN = 'EMERGENCY_WEBVIEW_SCREEN';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [EMERGENCY_WEBVIEW_SCREEN]: NoParams;
  }
}

export const webView = multiModule<Msg, State>('fmodule-web-view');
export const definitionId = webView.moduleId;
