import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {LinkHandler} from '../events';
import type {DeeplinkEventData} from './types';

export type LoadedHandler = {readonly link: DeeplinkEventData; readonly handler?: LinkHandler};

type Answer<Data> = {readonly resultMsg: AnswerType<Data>};
type WithLinkHost = {readonly linkHost: string};

export const linkEffects = e.effects(
  {
    /** Returns the link that started the app, or `null`. */
    getStartLink: e.payload<Answer<string | null> & WithLinkHost>(),
    /** Returns each link that the system opens while the app runs. */
    watchLinks: e.payload<Answer<string> & WithLinkHost>(),
    /** Reports an opened link to the clickstream. */
    clickstreamCollectDeepLink: e.payload<string>(),
    /** Loads the handler of a link. The response has no handler if its code can't be loaded. */
    loadHandler: e.payload<
      Answer<LoadedHandler> & {readonly load: () => Promise<LinkHandler>; readonly link: DeeplinkEventData}
    >(),
  },
  '@smodule-root',
);

export const makeClickstreamCollectDeepLinkEffect = linkEffects.clickstreamCollectDeepLink;
