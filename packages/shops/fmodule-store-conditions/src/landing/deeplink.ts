import {none} from '@lmco/core-runtime';
import {parseUrl} from '@lmco/core-utils';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {DELIVERY_TERMS_SCREENS, LINK_KIND} from '../ids';

/** Decodes a value of a link. */
const decodeValue = (value: string | undefined): string | undefined =>
  value === undefined ? undefined : parseUrl(`?value=${value}`).query.value;

export const deeplinkHandler: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) =>
    deeplink.pathFragments[0] === LINK_KIND
      ? makeNavigateEffect({
          name: DELIVERY_TERMS_SCREENS.DELIVERY_TERMS_LANDING_SCREEN,
          params: {flags: {anchor: decodeValue(deeplink.query.anchor)}},
        })
      : none(),
};
