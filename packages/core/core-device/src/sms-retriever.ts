import {NativePackagesPlatform} from './native-packages';

export type SmsRetriever = {
  readonly initAndGetHash: () => Promise<string>;
  /** Calls back with the code of each message; a new subscriber replaces the one before. */
  readonly subscribe: (callback: (code: string) => void) => void;
  readonly unsubscribe: () => void;
};

/** Reads sign-in codes out of incoming messages, where the phone can. */
export const createSmsRetriever = (): SmsRetriever | undefined => {
  const native = NativePackagesPlatform.smsRetriever?.module;
  if (!native) return undefined;
  let listener: {readonly remove: () => void} | undefined;
  return {
    initAndGetHash: native.initAndGetHash,
    subscribe: callback => {
      listener?.remove();
      listener = native.addListener('receiveSMS', ({otp}) => {
        if (otp) callback(otp);
      });
      native.startListening();
    },
    unsubscribe: () => {
      listener?.remove();
      listener = undefined;
      native.stopListening();
    },
  };
};
