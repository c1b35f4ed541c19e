import type {Connection} from './connection.types';

export const connection: Connection = {
  isConnected: () => navigator.onLine,
  watch: onChange => {
    const stop = new AbortController();
    for (const event of ['online', 'offline'])
      window.addEventListener(event, onChange, {signal: stop.signal});
    return () => stop.abort();
  },
};
