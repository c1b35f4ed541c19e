import type {WithTabLock} from './alone.types';

export const withTabLock: WithTabLock = async (name, work) => {
  // Older browsers don't support the Web Locks API.
  const {locks} = navigator as Partial<Navigator>;
  return await (locks ? locks.request(name, work) : work());
};
