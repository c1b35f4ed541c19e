import type {Effects, MapEffect, MessageOf} from '@lmco/core-runtime';
import {m, mapWithHttpInvoker} from '@lmco/core-runtime';
import type {ConvertedLink} from '@lmco/smodule-attribution';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {LoadedHandler} from './effects';
import type {OpenedLink} from './state';
import type {DeeplinkEventData} from './types';

/** What travels with a link until its handlers are woken. */
export type LinkOrigin = Pick<DeeplinkEventData, 'isInitial' | 'isOwn'> & {readonly deeplinkExtra?: unknown};

/** What the service says of a link: the app link that it stands for. */
export type ResolvedLink = {readonly deeplink: string};

export const linkMsgs = m.messages({
  INITIAL_LINK_RECEIVED: m.payload<string | null>(),
  RECEIVED_URL: m.payload<string>(),
  OPEN_DEEPLINK: m.payload<OpenedLink>(),
  ADJUST_DEEPLINK_RESOLVED: m.payload<ConvertedLink<LinkOrigin>>(),
  URL_RESOLVED: m.payload<HttpAnswer<ResolvedLink, LinkOrigin & {readonly url: string}>>(),
  HANDLE_INITIAL_DEEPLINK: m.payload('void'),
  HANDLER_LOADED: m.payload<LoadedHandler>(),
  /** The customer sees the first screen, and has no address yet. */
  START_SHOWN: m.payload('void'),
  APP_STARTED: m.payload('void'),
  HOLD_LINKS: m.payload('void'),
  RELEASE_LINKS: m.payload('void'),
  PROCESS_BY_HANDLER_START: m.payload<{readonly id: string}>(),
  PROCESS_BY_HANDLER_END: m.payload<{readonly id: string}>(),
  // Pushes come as they were sent.
  INITIAL_NOTIFICATION_RECEIVED: m.payload<unknown>(),
  MINDBOX_PUSH_OPENED: m.payload<unknown>(),
  MINDBOX_CLIENT_READY: m.payload('void'),
});
export type LinkMsg = MessageOf<typeof linkMsgs>;

export const makeOpenDeeplinkMsg = linkMsgs.OPEN_DEEPLINK;
export const makeHandleInitialDeeplinkMsg = linkMsgs.HANDLE_INITIAL_DEEPLINK;
export const makeProcessByHandlerStartMsg = (id: string) => linkMsgs.PROCESS_BY_HANDLER_START({id});
export const makeProcessByHandlerEndMsg = (id: string) => linkMsgs.PROCESS_BY_HANDLER_END({id});
export const appStartedMsg = linkMsgs.APP_STARTED();

/** Under which the root module hears of links. */
export const DEEPLINK_MSG = 'DeeplinkMsg';

/** Has the answers to effects of this part come back to it through the root module. */
export const answeredHere = (originEffect: Effects): MapEffect =>
  mapWithHttpInvoker({originEffect, mapTo: DEEPLINK_MSG});
