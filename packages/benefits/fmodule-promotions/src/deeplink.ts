import {none} from '@lmco/core-runtime';
import {parseUrl} from '@lmco/core-utils';
import type {LinkHandler} from '@lmco/smodule-root';
import {makeOpenPageEffect} from '@lmco/smodule-startup';
import {PROMOTIONS_LINK, PROMOTIONS_SCREEN_NAME} from './ids';

/**
 * Handles links like "promotions?shelfCode=…&title=…". Opening the same link twice leads to the same screen.
 */
export const promotionsDeeplinkHandler: LinkHandler = {
  wakeUp: (env, {data: {deeplink: link, isOwn}}) => {
    if (link.pathFragments[0] !== PROMOTIONS_LINK) return none();
    const {deeplink} = link;
    const {shelfCode, title} = parseUrl(deeplink).query;
    return makeOpenPageEffect(env, {
      name: PROMOTIONS_SCREEN_NAME,
      key: deeplink,
      params: {flags: {shelfCode, isCarousel: false, title: isOwn ? title : undefined, deeplink}},
    });
  },
};
