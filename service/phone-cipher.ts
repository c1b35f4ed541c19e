import {createCipheriv, createDecipheriv, randomBytes} from 'node:crypto';

// AES-256-GCM with the configuration's base64 key. The text is base64 of a 12-byte nonce, the encrypted phone
// number and a 16-byte tag.
const NONCE_BYTES = 12;
const TAG_BYTES = 16;

export const encipherPhone = (phone: string, key: string) => {
  const nonce = randomBytes(NONCE_BYTES);
  const cipher = createCipheriv('aes-256-gcm', Buffer.from(key, 'base64'), nonce);
  return Buffer.concat([nonce, cipher.update(phone, 'utf8'), cipher.final(), cipher.getAuthTag()]).toString(
    'base64',
  );
};

/** Returns the ten digits of a mobile number, or `undefined` if the text wasn't encrypted with this key. */
export const decipherPhone = (text: string, key: string) => {
  const bytes = Buffer.from(text, 'base64');
  if (bytes.length <= NONCE_BYTES + TAG_BYTES) return undefined;
  const decipher = createDecipheriv(
    'aes-256-gcm',
    Buffer.from(key, 'base64'),
    bytes.subarray(0, NONCE_BYTES),
  );
  decipher.setAuthTag(bytes.subarray(-TAG_BYTES));
  try {
    const phone =
      decipher.update(bytes.subarray(NONCE_BYTES, -TAG_BYTES), undefined, 'utf8') + decipher.final('utf8');
    return /^9\d{9}$/.test(phone) ? phone : undefined;
  } catch {
    return undefined;
  }
};
