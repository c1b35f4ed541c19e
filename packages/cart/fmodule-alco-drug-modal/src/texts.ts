import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        alcoOrDrugModal: {
          alco: {
            title: 'Алкоголь можно купить только в\u00a0магазине',
            description: 'Если выбрать доставку, алкоголь исчезнет из\u00a0заказа',
            toDelivery: 'Продолжить без\u00a0алкоголя',
          },
          tobacco: {
            title: 'Алкоголь и\u00a0табак можно купить только в\u00a0магазине',
            description: 'Если выбрать доставку, они исчезнут из\u00a0заказа',
            toDelivery: 'Продолжить без\u00a0них',
          },
          drug: {
            title: 'Лекарство по\u00a0рецепту привезти нельзя',
            description:
              'Если выбрать доставку, оно исчезнет из\u00a0заказа. Забрать его можно в\u00a0аптеке',
            toDelivery: 'Выбрать доставку',
          },
          cancel: 'Отмена',
        },
      },
    },
  },
  'alcoOrDrugModal',
);
