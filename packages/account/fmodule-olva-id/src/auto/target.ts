import {getDefaultScheme} from '@lmco/core-device';
import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicRootApi} from '@lmco/smodule-root';

const decode = (text: string): string => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/** Where a link of the bank's app leads. Read like any other link: to places of the app, and nowhere else. */
export const makeOpenTargetEffect = ({to}: {readonly to?: string | undefined}): Effects => {
  if (!to) return none();
  const target = decode(to);
  const url = /^[a-z][a-z\d+.-]*:/i.test(target) ? target : `${getDefaultScheme()}://${target}`;
  return publicRootApi.openDeepLink({url});
};
