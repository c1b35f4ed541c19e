import {gcm} from '@noble/ciphers/aes.js';
import {randomBytes} from './random-bytes';

const NONCE_LENGTH = 12;

const toBytes = (binary: string): Uint8Array => Uint8Array.from(binary, char => char.charCodeAt(0));

/**
 * Encrypts the digits with AES-GCM and the server's key. Returns the nonce, the encrypted digits and the tag
 * as one base64 text.
 */
export const encryptDigits = (digits: string, key: string): string => {
  const nonce = randomBytes(NONCE_LENGTH);
  const enciphered = gcm(toBytes(atob(key)), nonce).encrypt(toBytes(digits));
  return btoa(String.fromCharCode(...nonce, ...enciphered));
};
