import type {Routes} from '../context';
import {notFound} from '../errors';
import {PAGE_FONT_ROUTE, readPageFont} from '../page-font';

export const routes: Routes = app => {
  app.get<{Params: {weight: string}}>(PAGE_FONT_ROUTE, async ({params}, reply) => {
    const font = readPageFont(params.weight);
    if (!font) throw notFound('Такого шрифта нет');
    return reply
      .type('font/woff2')
      .header('cache-control', 'public, max-age=31536000, immutable')
      .send(await font);
  });
};
