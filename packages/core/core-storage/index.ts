export {deviceStore} from './src/device-store';
export type {KeyValueStore} from './src/device-store.types';
export type {StoredText} from './src/effects';
export {makeDeleteItemEffect, makeGetItemEffect, makeSetItemEffect} from './src/effects';
export type {
  DeleteLocalItem,
  ErrorReporter,
  GetLocalItem,
  SetLocalItem,
  StoredItem,
} from './src/item-storage';
export {
  createAsyncStorage,
  createSecuredStorage,
  deleteLocalItemConstructor,
  getLocalItemConstructor,
  setLocalItemConstructor,
} from './src/item-storage';
export type {ItemAddress} from './src/key';
export {createKey, getKeyCreator, STORED_ID} from './src/key';
export type {OnStorageError} from './src/persisted';
export {getPersistedAtom, getPersistedAtomAsync, getPersistedChanelAsync} from './src/persisted';
export type {SchemaStorage, ValueSchema} from './src/schema-storage';
export {createSchemaStorage} from './src/schema-storage';
export type {StorageSignal} from './src/storage-signal';
export {createStorageSignal} from './src/storage-signal';
