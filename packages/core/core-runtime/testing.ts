export {makeTestEnv, walkWith} from './src/testing';
