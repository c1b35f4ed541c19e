export {publicB2BRepresentativeApi, spawnB2bRepresentativeModule} from './src/api';
export type {CustomerRole, RequestResult} from './src/messages';
export type {Representative} from './src/server';
