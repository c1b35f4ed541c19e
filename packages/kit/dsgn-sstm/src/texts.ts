import {generateTranslation} from '@lmco/core-translation';

const texts = {
  loading: 'загрузка',
  inProgress: 'идёт',
  expandAll: 'Смотреть всё',
  collapseAll: 'Свернуть',
  accessibility: {
    back: 'Назад',
    close: 'Закрыть',
    search: 'Поиск',
    location: 'Показать, где я',
  },
  noInternetPage: {
    titleNoInternet: 'Что-то не так с интернетом',
    noInternet: 'Попробуйте проверить подключение\nи обновить страницу',
    refresh: 'Обновить',
  },
  blockNotice: {failed: 'Не загрузилось', retry: 'Обновить'},
  fakeInput: {placeholder: 'Что найти?'},
};

export const {Translation} = generateTranslation({ru: {translation: {'dsgn-sstm': texts}}}, 'dsgn-sstm');
export const t = Translation.translate;
