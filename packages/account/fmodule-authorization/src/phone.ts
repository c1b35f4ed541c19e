import {applyMask, readMask} from '@lmco/dsgn-sstm';
import {phoneInputParams} from './constants';

const mask = readMask(phoneInputParams.mask, phoneInputParams.customNotations);

/** "9161234567" reads "+7 916 123-45-67". */
export const maskPhoneNumber = (text: string): string => applyMask(mask, text, {isTailPrinted: true}).text;

/** The ten digits after "+7" of a mobile number. */
export const checkPhoneValid = (phone: string): boolean => /^9\d{9}$/.test(phone);
