import type {SearchPlatform} from './platform.types';

/** Web pages can't add items to the phone's own search. */
export const searchPlatform: SearchPlatform = {
  register: async () => {},
  unregister: async () => {},
  getLaunchItem: () => null,
  onOpen: () => () => {},
};
