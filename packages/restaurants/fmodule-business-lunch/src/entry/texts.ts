import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {businessLunchEntrypoint: {title: 'Сеты', change: 'Изменить'}}}},
  'businessLunchEntrypoint',
);
