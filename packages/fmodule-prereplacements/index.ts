export type {} from './src/ids';
