export {
  getIsPersonalManagerExistFromEnv,
  getIsPersonalManagerExistFromStateProvider,
  publicPersonalManagerApi,
} from './src/api';
