import {none} from '@lmco/core-runtime';
import {parseUrl} from '@lmco/core-utils';
import type {LinkHandler} from '@lmco/smodule-root';
import {makeSpawnLandingModuleEffect} from './api';
import {sanitizeStatusBarColor} from './checks';
import {LINK_PATH} from './ids';

/** Decodes a value, because `deeplink.query` contains it as written in the link. */
const decodeLinkValue = (value: string): string | undefined => parseUrl(`?value=${value}`).query.value;

export const handleDeeplinks: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) => {
    const {url = '', noAuth, statusBarColor} = deeplink.query;
    const landingUrl = deeplink.pathFragments[0] === LINK_PATH ? decodeLinkValue(url) : undefined;
    return landingUrl
      ? makeSpawnLandingModuleEffect({
          landingUrl,
          isNoAuthRequired: Boolean(noAuth),
          statusBarColor: sanitizeStatusBarColor(statusBarColor),
        })
      : none();
  },
};
