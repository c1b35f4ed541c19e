/*
 * Holds the feature's Russian texts in two namespaces, each with its own translating function.
 */
import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        prereplacements: {
          lowQuantity: 'Может закончиться',
          selected: 'Если закончится, заменим на\u00a0это',
        },
      },
    },
  },
  'prereplacements',
);

/**
 * The no-break space keeps number and unit on one line.
 */
export const {t: snippet} = generateTranslation(
  {ru: {translation: {snippetProductList: {count: '{{count}}\u00a0шт'}}}},
  'snippetProductList',
);
