import {FinalConfig} from '@lmco/core-config';
import {isWebUrl, parseUrl} from '@lmco/core-utils';

/** Pages open over https alone. The service that the build itself names may be a local one without it. */
export const mayOpenPage = (url: string): boolean => {
  if (isWebUrl(url)) return true;
  const [page, service] = [parseUrl(url), parseUrl(FinalConfig.get().API_BASE)];
  return page.protocol === service.protocol && page.host === service.host && page.host !== '';
};
