import {generateTranslation} from '@lmco/core-translation';

// Apart from the others: the first screen has the button, and nothing else of them.
export const {t: buttonTexts} = generateTranslation(
  {ru: {translation: {b2bProfileButton: {personal: 'Профиль', company: 'Профиль компании'}}}},
  'b2bProfileButton',
);
