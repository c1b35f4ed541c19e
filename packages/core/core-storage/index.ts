export {deviceStore} from './src/device-store';
export type {KeyValueStore} from './src/device-store.types';
export type {StoredText} from './src/effects';
export {makeDeleteItemEffect, makeGetItemEffect, makeSetItemEffect} from './src/effects';
export {
  createAsyncStorage,
  createSecuredStorage,
  deleteLocalItemConstructor,
  getLocalItemConstructor,
  setLocalItemConstructor,
} from './src/item-storage';
export {createKey, getKeyCreator, STORED_ID} from './src/key';
export {getPersistedAtom, getPersistedAtomAsync, getPersistedChanelAsync} from './src/persisted';
export type {SchemaStorage} from './src/schema-storage';
export {createSchemaStorage} from './src/schema-storage';
export {createStorageSignal} from './src/storage-signal';
