import NetInfo from '@react-native-community/netinfo';
import type {Connection} from './connection.types';

// Its own search for the internet takes every slow network for none.
NetInfo.configure({reachabilityShouldRun: () => false, useNativeReachability: false});

let isConnected = true;

export const connection: Connection = {
  isConnected: () => isConnected,
  watch: onChange =>
    NetInfo.addEventListener(state => {
      // Nothing is known yet, or only the strength of the signal is another.
      if (state.isConnected === null || state.isConnected === isConnected) return;
      isConnected = state.isConnected;
      onChange();
    }),
};
