import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        shippingTypeSwitcher: {
          onlyCollected: {
            alco: 'Алкоголь можно купить только в\u00a0магазине',
            tobacco: 'Алкоголь и\u00a0табак можно купить только в\u00a0магазине',
            drug: 'Лекарство по\u00a0рецепту можно забрать только в\u00a0аптеке',
          },
          question: {
            title: 'В\u00a0пункте выдачи есть не\u00a0всё',
            message: 'Чего не\u00a0хватит, останется в\u00a0корзине на\u00a0доставку',
            confirm: 'Забрать остальное',
            cancel: 'Оставить доставку',
          },
          nothingThere: 'В\u00a0пункте выдачи нет ничего из\u00a0этого заказа',
          more: 'Теперь в\u00a0заказе больше: {{names}}',
          notChanged: 'Не получилось изменить способ получения. Попробуйте ещё раз',
        },
      },
    },
  },
  'shippingTypeSwitcher',
);
