import {gcm} from '@noble/ciphers/aes.js';
import {x25519} from '@noble/curves/ed25519.js';
import {hkdf} from '@noble/hashes/hkdf.js';
import {sha256} from '@noble/hashes/sha2.js';

const KEY_LENGTH = 32;
const NONCE_LENGTH = 12;

/** Created at each start and never stored. */
const secretKey = x25519.utils.randomSecretKey();

/** The reserve gateway accepts cards that the app has encrypted with its public key. */
export const cardGateway = {
  publicKey: Buffer.from(x25519.getPublicKey(secretKey)).toString('base64'),
  /** Returns `undefined` if the text wasn't encrypted with this key. */
  decryptCard(cryptogram: string): unknown {
    try {
      const bytes = new Uint8Array(Buffer.from(cryptogram, 'base64'));
      const oneTimeKey = bytes.subarray(0, KEY_LENGTH);
      const nonce = bytes.subarray(KEY_LENGTH, KEY_LENGTH + NONCE_LENGTH);
      const key = hkdf(
        sha256,
        x25519.getSharedSecret(secretKey, oneTimeKey),
        oneTimeKey,
        Buffer.from('card'),
        KEY_LENGTH,
      );
      const text = gcm(key, nonce).decrypt(bytes.subarray(KEY_LENGTH + NONCE_LENGTH));
      return JSON.parse(Buffer.from(text).toString());
    } catch {
      return undefined;
    }
  },
};
