import {drawBonusBackground, drawBonusLogo} from '../bonus-pictures';
import type {Routes} from '../context';
import {notFound} from '../errors';
import {BONUS_PICTURES_PATH} from '../world/loyalties';

/** Routes for the logo and backgrounds of the bonus programme. */
export const routes: Routes = app => {
  app.get<{Params: {name: string}}>(`${BONUS_PICTURES_PATH}/:name.webp`, async (request, reply) => {
    const {name} = request.params;
    const [, colour] = /^ground-([\da-f]{6})$/.exec(name) ?? [];
    if (name !== 'mark' && !colour) throw notFound('Такой картинки нет');
    return reply
      .type('image/webp')
      .header('cache-control', 'public, max-age=31536000, immutable')
      .send(await (colour ? drawBonusBackground(colour) : drawBonusLogo()));
  });
};
