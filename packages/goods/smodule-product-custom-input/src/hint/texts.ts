import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        productCustomInputTooltip: {
          labels: {tooltipOnboardingText: 'Можно менять\nколичество вручную'},
        },
      },
    },
  },
  'productCustomInputTooltip',
);
