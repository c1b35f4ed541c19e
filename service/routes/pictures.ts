import type {Routes} from '../context';
import {notFound} from '../errors';
import {drawPicture, hasPicture, type Recipe} from '../picture-maker';
import {type Layout, layouts, PICTURES_PATH, type PictureSize, pictureSizes} from '../world/pictures';

const MAX_CACHED_PICTURES = 3000;
const MAX_EMOJI = 3;

interface Params {
  size: string;
  layout: string;
  ground: string;
  codes: string;
}

const parseRecipe = ({size, layout, ground, codes}: Params): Recipe | null => {
  const [, width, blur] = /^size-(\d+)(-blur)?$/.exec(size) ?? [];
  const list = codes.split('_');
  const known =
    pictureSizes.includes(Number(width) as PictureSize) &&
    layouts.includes(layout as Layout) &&
    /^([\da-f]{6}|clear)$/.test(ground) &&
    list.length <= MAX_EMOJI &&
    list.every(hasPicture);
  return known
    ? {codes: list, ground, layout: layout as Layout, width: Number(width), blurred: blur !== undefined}
    : null;
};

/** Pictures never change, so all instances of the local service in a process share them. */
const drawn = new Map<string, Promise<Buffer>>();

/** Routes for pictures of products, logos and covers. Each is drawn when it is first requested. */
export const routes: Routes = app => {
  app.get<{Params: Params}>(`${PICTURES_PATH}/:size/:layout/:ground/:codes.webp`, async (request, reply) => {
    const recipe = parseRecipe(request.params);
    if (!recipe) throw notFound('Такой картинки нет');
    const key = request.url.split('?', 1)[0]!;
    let picture = drawn.get(key);
    if (!picture) {
      picture = drawPicture(recipe);
      drawn.set(key, picture);
      picture.catch(() => drawn.delete(key));
      const [oldest] = drawn.keys();
      if (drawn.size > MAX_CACHED_PICTURES && oldest !== undefined) drawn.delete(oldest);
    }
    return reply
      .type('image/webp')
      .header('cache-control', 'public, max-age=31536000, immutable')
      .send(await picture);
  });
};
