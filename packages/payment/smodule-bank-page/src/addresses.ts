import {parseUrl} from '@lmco/core-utils';
import {mayOpenPage} from '@lmco/smodule-browser';

/**
 * Whether a bank's page that started at `begun` has ended at `path`. The pages of other sites don't count.
 */
export const isBankResultUrl = (url: string, begun: string, path: string): boolean => {
  const [end, start] = [parseUrl(url), parseUrl(begun)];
  return (
    mayOpenPage(url) &&
    end.protocol === start.protocol &&
    end.host === start.host &&
    end.pathname.replace(/\/$/, '').endsWith(path)
  );
};

export const readPageQuery = (url: string): Readonly<Record<string, string | undefined>> =>
  parseUrl(url).query as Readonly<Record<string, string | undefined>>;
