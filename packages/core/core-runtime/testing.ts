export {makeTestEnv, runMessagesWith} from './src/testing';
