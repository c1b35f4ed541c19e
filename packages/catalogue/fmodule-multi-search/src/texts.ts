import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        multiretailerSearch: {
          title: 'Поиск по\u00a0всем магазинам',
          findEverywhere: 'Найти во\u00a0всех магазинах',
          findInPromo: 'Найти в\u00a0этом разделе',
          findInPharmacies: 'Найти в аптеках',
          deliveryPrice: 'доставка {{price}}',
          freeDelivery: 'доставка бесплатно',
          seeAll: 'Ещё {{count}}',
          sort: {
            title: 'Сортировка',
            popularity: 'Сначала подходящие',
            price_asc: 'Сначала дешевле',
            price_desc: 'Сначала дороже',
            unit_price_asc: 'Сначала выгодные за\u00a0кг и\u00a0литр',
          },
          failed: {
            title: 'Не\u00a0получилось поискать',
            description: 'Проверьте интернет и\u00a0попробуйте ещё раз',
          },
          nextPageFailed: 'Не\u00a0получилось показать другие магазины',
          retry: 'Обновить',
          nothingFound: {
            title: 'Ничего не\u00a0нашлось',
            description: 'Попробуйте написать короче или иначе. А\u00a0вот что ищут чаще всего',
            short: 'Попробуйте написать короче или иначе',
            button: 'Посмотреть магазины',
          },
          alcoDrugModal: {
            alco: {
              title: 'Алкоголь можно купить только\nв магазине',
              description: 'Если выбрать доставку, алкоголь исчезнет\nиз заказа',
              toDeliveryButton: 'Продолжить без алкоголя',
            },
            tobacco: {
              title: 'Алкоголь и\u00a0табак можно купить только\nв\u00a0магазине',
              description: 'Если выбрать доставку, они исчезнут\nиз\u00a0заказа',
              toDeliveryButton: 'Продолжить без\u00a0них',
            },
            drug: {
              title: 'Если выбрать доставку, лекарство\nпо рецепту исчезнет из заказа',
              description: 'Его можно забрать только самовывозом\nиз аптеки',
              toDeliveryButton: 'Выбрать доставку',
            },
            cancelButton: 'Отмена',
          },
          accessibility: {
            openStore: 'Открыть магазин {{name}}, {{terms}}',
            seeAll: 'Все найденные товары магазина {{name}}',
            filter: 'Где искать: {{name}}',
            filters: 'Где искать',
            found: 'Нашлось по\u00a0запросу {{query}}',
          },
        },
      },
    },
  },
  'multiretailerSearch',
);
