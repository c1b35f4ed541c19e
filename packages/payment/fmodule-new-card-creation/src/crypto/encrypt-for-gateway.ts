import {gcm} from '@noble/ciphers/aes.js';
import {x25519} from '@noble/curves/ed25519.js';
import {hkdf} from '@noble/hashes/hkdf.js';
import {sha256} from '@noble/hashes/sha2.js';
import {randomBytes} from './random-bytes';

const KEY_LENGTH = 32;
const NONCE_LENGTH = 12;

const toBytes = (binary: string): Uint8Array => Uint8Array.from(binary, char => char.charCodeAt(0));

/**
 * Encrypts a text with the gateway's public key, so that only the gateway can read it, not even this app.
 * Returns the one-time public key, the nonce and the encrypted text as one base64 text.
 */
export const encryptForGateway = (text: string, publicKey: string): string => {
  const ephemeralSecret = randomBytes(KEY_LENGTH);
  const ephemeralKey = x25519.getPublicKey(ephemeralSecret);
  const gatewayKey = toBytes(atob(publicKey));
  const key = hkdf(
    sha256,
    x25519.getSharedSecret(ephemeralSecret, gatewayKey),
    ephemeralKey,
    toBytes('card'),
    KEY_LENGTH,
  );
  const nonce = randomBytes(NONCE_LENGTH);
  return btoa(String.fromCharCode(...ephemeralKey, ...nonce, ...gcm(key, nonce).encrypt(toBytes(text))));
};
