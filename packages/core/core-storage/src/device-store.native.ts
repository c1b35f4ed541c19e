import AsyncStorage from '@react-native-async-storage/async-storage';
import type {KeyValueStore} from './device-store.types';

export const deviceStore: KeyValueStore = AsyncStorage;
