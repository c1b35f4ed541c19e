import {requireOptionalNativeModule} from 'expo';
import type {SearchItem} from './items';
import type {SearchPlatform} from './platform.types';

type NativeIndex = {
  readonly register: (items: readonly SearchItem[]) => Promise<void>;
  readonly unregister: (ids: readonly string[]) => Promise<void>;
  readonly getLaunchItem: () => string | null;
  readonly addListener: (
    event: 'openItem',
    listener: (item: {readonly id: string}) => void,
  ) => {readonly remove: () => void};
};

/** Missing on Android, which has no such search for apps. */
const native = requireOptionalNativeModule<NativeIndex>('SearchIndex');

export const searchPlatform: SearchPlatform = {
  register: async items => native?.register(items),
  unregister: async ids => native?.unregister(ids),
  getLaunchItem: () => native?.getLaunchItem() ?? null,
  onOpen: listener => {
    const subscription = native?.addListener('openItem', ({id}) => listener(id));
    return () => subscription?.remove();
  },
};
