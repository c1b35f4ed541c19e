import {appSystemInfo} from './app-system-info';
import {backgroundState} from './background-state';
import {makeBrowserKeychain} from './browser-keychain';
import type {GetEntry} from './entries.types';
import type {NativePackages} from './native-packages.types';

const VERSION = '1.0.0';

/** Browsers give pages no access to contacts. */
export const getContacts: GetEntry<'contacts'> = () => undefined;

export const getShareFileModule: GetEntry<'shareFile'> = (_nativeName, version) =>
  'share' in navigator
    ? {version, module: {share: ({path, message}) => navigator.share({url: path, title: message})}}
    : undefined;

const readFileAsBase64 = async (uri: string): Promise<string> => {
  const answer = await fetch(uri);
  if (!answer.ok) throw new Error('The file no longer exists');
  const file = await answer.blob();
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^[^,]*,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
};

const loadMediaPicker = () => import('./media-picker');

export const entries: NativePackages = {
  appSystemInfo: {version: VERSION, module: appSystemInfo},
  backgroundState: {version: VERSION, module: backgroundState},
  scrollViewCustomRefresh: {version: VERSION},
  keychain: {version: VERSION, module: makeBrowserKeychain()},
  shareFile: getShareFileModule('', VERSION),
  settingsProvider: {
    version: VERSION,
    module: {setParameter: async (name, text) => localStorage.setItem(name, text)},
  },
  mediaPickerModule: {
    version: VERSION,
    module: {
      preload: loadMediaPicker,
      pick: async (...request) => (await loadMediaPicker()).pickMedia(...request),
      read: readFileAsBase64,
    },
  },
};
