import {Linking} from 'react-native';

/** Addresses that would run as code or open files of the phone. */
const UNSAFE = /^\s*(javascript|data|vbscript|blob|file|content|intent):/i;

export const openUrl = async (url: string): Promise<void> => {
  if (UNSAFE.test(url)) throw new Error('Such an address is not handed to the system');
  await Linking.openURL(url);
};
