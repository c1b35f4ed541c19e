import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages({
  LANDING_LOADING: m.payload('void'),
  LANDING_LOADED: m.payload('void'),
  LANDING_LOAD_ERROR: m.payload('void'),
  HANDLE_WEB_VIEW_MESSAGE: m.payload<string>(),
  HANDLE_WEB_VIEW_LINK_OPEN: m.payload<string>(),
  GO_BACK: m.payload('void'),
  /** The landing page is only for customers, and the guest has signed in now. */
  SIGNED_IN: m.payload<unknown>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeLandingLoading = msgs.LANDING_LOADING;
export const makeLandingLoaded = msgs.LANDING_LOADED;
export const makeLandingLoadError = msgs.LANDING_LOAD_ERROR;
export const makeHandleWebViewMessage = msgs.HANDLE_WEB_VIEW_MESSAGE;
export const makeHandleWebViewLinkOpen = msgs.HANDLE_WEB_VIEW_LINK_OPEN;
export const makeGoBack = msgs.GO_BACK;
