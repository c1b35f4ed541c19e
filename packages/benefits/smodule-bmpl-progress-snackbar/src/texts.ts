import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        bmplProgressSnackbar: {
          title: 'Ещё {{moreQuantity}} {{itemsWord}} — будет скидка {{discount}}%',
          fullDiscountTitle: 'Ваша скидка — {{discount}}%',
          itemsQuantity: '{{quantity}} шт',
          discount: '-{{discount}}%',
          itemsWord_0: 'штука',
          itemsWord_1: 'штуки',
          itemsWord_2: 'штук',
          priceTypeUnitShortName: {per_kilo: 'кг', per_item: 'шт', per_pack: 'уп', per_package: 'уп'},
          discountInfoText: '-{{discountPercent}}% за {{targetQuantity}} {{unitName}}',
        },
      },
    },
  },
  'bmplProgressSnackbar',
);
