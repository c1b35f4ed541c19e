import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        newbiesPersonalization: {
          labels: {
            title: 'Отметьте, что\u00a0нравится',
            subtitle: 'Можно выбрать до\u00a0{{count}}\u00a0категорий',
            categories: {
              grocery_survey: 'Продукты',
              rte_survey: 'Рестораны',
              pharmacy_survey: 'Аптеки',
              alcohol_survey: 'Алкоголь',
              electronics_survey: 'Электроника',
              zoo_survey: 'Зоотовары',
              cosmetics_survey: 'Косметика, гигиена',
              for_kids_survey: 'Товары для детей',
              flowers_survey: 'Цветы',
              chancellery_survey: 'Канцелярия',
              adult_survey: 'Товары для взрослых',
              for_home_survey: 'Дом и интерьер',
              hobby_survey: 'Хобби и творчество',
              chemicals_survey: 'Бытовая химия',
              clothes_survey: 'Одежда и обувь',
              jewelry_survey: 'Украшения',
              auto_goods_survey: 'Автотовары',
              sport_survey: 'Спорт и отдых',
              garden_survey: 'Товары для сада, дачи',
              digital_goods_survey: 'Цифровые товары',
            },
          },
          buttons: {continue: 'Готово', varud: 'Супер', skip: 'Пропустить', back: 'Назад'},
          results: {
            title: 'Спасибо, что\u00a0поделились!',
            subtitle:
              'Пока мы\u00a0только учимся подбирать товары и\u00a0блюда по\u00a0интересам. ' +
              'Стараемся скорее настроить сервис под\u00a0вас',
          },
        },
      },
    },
  },
  'newbiesPersonalization',
);
