import type {SearchPlatform} from './platform.types';

/** Pages have no place in the phone's own search. */
export const searchPlatform: SearchPlatform = {
  register: async () => {},
  unregister: async () => {},
  getLaunchItem: () => null,
  onOpen: () => () => {},
};
