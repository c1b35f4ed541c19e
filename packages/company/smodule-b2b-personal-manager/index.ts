export {
  getIsPersonalManagerExistFromEnv,
  getIsPersonalManagerExistFromStateProvider,
  publicPersonalManagerApi,
} from './src/api';
export type {PersonalManager} from './src/server';
