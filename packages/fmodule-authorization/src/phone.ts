/** The ten digits after "+7", however the number was typed or pasted. */
export const toNationalPhone = (text: string): string => {
  const digits = text.replace(/\D/g, '');
  return text.trimStart().startsWith('+7') || /^[78]\d{10}$/.test(digits) ? digits.slice(1) : digits;
};

export const checkPhoneValid = (phone: string): boolean => /^9\d{9}$/.test(phone);
