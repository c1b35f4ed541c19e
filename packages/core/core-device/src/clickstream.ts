import {isOlvaReturn} from './manifest';
import {NativePackagesPlatform} from './native-packages';
import type {ClickstreamModule, ClickstreamProfile} from './native-packages.types';

/** A link that came before the clickstream could take it; its set-up hands it over. */
export const CLICK_STREAM_CACHE: {deepLinkUrl: string | null} = {deepLinkUrl: null};

const findClickstream = async (): Promise<ClickstreamModule | undefined> => {
  const native = NativePackagesPlatform.clickstreamModule?.module;
  return native && (await native.isAvailable()) ? native : undefined;
};

export const clickstreamSetProfile = async (profile: ClickstreamProfile): Promise<void> => {
  try {
    await (await findClickstream())?.setProfile(profile);
  } catch {
    // The next profile says the same and more.
  }
};

/** A link that brings a sign-in from elsewhere carries what opens the account: it stays on the phone. */
const bringsSignIn = (url: string): boolean => isOlvaReturn(url) || /[?&#]code=/i.test(url);

export const clickstreamCollectDeeplink = async (url: string): Promise<void> => {
  if (bringsSignIn(url)) return;
  try {
    const clickstream = await findClickstream();
    if (!clickstream) return;
    await clickstream.collectDeeplink(url);
    CLICK_STREAM_CACHE.deepLinkUrl = null;
  } catch {
    CLICK_STREAM_CACHE.deepLinkUrl = url;
  }
};
