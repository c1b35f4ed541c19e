import NetInfo from '@react-native-community/netinfo';
import type {Connection} from './connection.types';

// The library's own check mistakes every slow network for a missing one.
NetInfo.configure({reachabilityShouldRun: () => false, useNativeReachability: false});

let isConnected = true;

export const connection: Connection = {
  isConnected: () => isConnected,
  watch: onChange =>
    NetInfo.addEventListener(state => {
      // The state isn't known yet, or only the signal strength has changed.
      if (state.isConnected === null || state.isConnected === isConnected) return;
      isConnected = state.isConnected;
      onChange();
    }),
};
