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

/** A link that ends a sign-in elsewhere carries what opens the account: it stays on the phone. */
const endsSignIn = (url: string): boolean => /[?&#]code=/.test(url) && /[?&#]state=/.test(url);

export const clickstreamCollectDeeplink = async (url: string): Promise<void> => {
  if (endsSignIn(url)) return;
  try {
    const clickstream = await findClickstream();
    if (!clickstream) return;
    await clickstream.collectDeeplink(url);
    CLICK_STREAM_CACHE.deepLinkUrl = null;
  } catch {
    CLICK_STREAM_CACHE.deepLinkUrl = url;
  }
};
