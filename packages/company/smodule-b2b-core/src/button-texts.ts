import {generateTranslation} from '@lmco/core-translation';

// Apart from the other texts, because the first screen needs only these.
export const {t: buttonTexts} = generateTranslation(
  {ru: {translation: {b2bProfileButton: {personal: 'Профиль', company: 'Профиль компании'}}}},
  'b2bProfileButton',
);
