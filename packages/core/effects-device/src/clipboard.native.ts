import type {CopyToClipboard} from './clipboard.types';

export const copyToClipboard: CopyToClipboard = async text => {
  const {setStringAsync} = await import('expo-clipboard');
  await setStringAsync(text);
};
