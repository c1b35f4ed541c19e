import type {ComponentType} from 'react';

export interface Family {
  /** Its address is `?family=<id>`. */
  id: string;
  title: string;
  load: () => Promise<{default: ComponentType}>;
}

export const families: Family[] = [
  {id: 'tokens', title: 'Цвета, отступы, тени', load: () => import('./families/tokens')},
  {id: 'text', title: 'Тексты', load: () => import('./families/text')},
  {id: 'icons', title: 'Иконки', load: () => import('./families/icons')},
  {id: 'images', title: 'Картинки и иллюстрации', load: () => import('./families/images')},
  {id: 'services', title: 'Сообщения, диалоги, шторки', load: () => import('./families/services')},
];
