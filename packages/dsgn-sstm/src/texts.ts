import {generateTranslation} from '@lmco/core-translation';

const texts = {
  loading: 'загрузка',
  expandAll: 'Смотреть всё',
  collapseAll: 'Свернуть',
  clear: 'Очистить',
  accessibility: {
    smsCode: {
      enterCode: 'Режим редактирования. Введите код из СМС',
      error: 'Режим редактирования. Неверный код',
    },
  },
  smallProductCard: {addToCart: 'Купить'},
  noInternetPage: {
    titleNoInternet: 'Что-то не так с интернетом',
    noInternet: 'Попробуйте проверить подключение\nи обновить страницу',
    refresh: 'Обновить',
  },
  fakeInput: {placeholder: 'Что найти?'},
};

export const {Translation} = generateTranslation({ru: {translation: {'dsgn-sstm': texts}}}, 'dsgn-sstm');
export const t = Translation.translate;
