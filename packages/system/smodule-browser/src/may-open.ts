import {FinalConfig} from '@lmco/core-config';
import {isWebUrl, parseUrl} from '@lmco/core-utils';

/**
 * Only HTTPS pages may open. The server in the build's configuration is an exception, because it may be a
 * local one without HTTPS.
 */
export const mayOpenPage = (url: string): boolean => {
  if (isWebUrl(url)) return true;
  const [page, service] = [parseUrl(url), parseUrl(FinalConfig.get().API_BASE)];
  return page.protocol === service.protocol && page.host === service.host && page.host !== '';
};
