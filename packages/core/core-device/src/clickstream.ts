import {isOlvaReturn} from './manifest';
import {NativePackagesPlatform} from './native-packages';
import type {ClickstreamModule, ClickstreamProfile} from './native-packages.types';

/** A deep link that the clickstream SDK couldn't accept yet. It is sent after the SDK has been set up. */
export const CLICK_STREAM_CACHE: {deepLinkUrl: string | null} = {deepLinkUrl: null};

const findClickstream = async (): Promise<ClickstreamModule | undefined> => {
  const native = NativePackagesPlatform.clickstreamModule?.module;
  return native && (await native.isAvailable()) ? native : undefined;
};

export const clickstreamSetProfile = async (profile: ClickstreamProfile): Promise<void> => {
  try {
    await (await findClickstream())?.setProfile(profile);
  } catch {
    // Ignored, because the next profile contains the same data.
  }
};

/** Sign-in links contain a code that gives access to the account, so they are never sent to analytics. */
const containsSignInCode = (url: string): boolean => isOlvaReturn(url) || /[?&#]code=/i.test(url);

export const clickstreamCollectDeeplink = async (url: string): Promise<void> => {
  if (containsSignInCode(url)) return;
  try {
    const clickstream = await findClickstream();
    if (!clickstream) return;
    await clickstream.collectDeeplink(url);
    CLICK_STREAM_CACHE.deepLinkUrl = null;
  } catch {
    CLICK_STREAM_CACHE.deepLinkUrl = url;
  }
};
